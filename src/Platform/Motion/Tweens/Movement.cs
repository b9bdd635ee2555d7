namespace Vorn.Tiel.Platform;

using System;

/// <summary>
/// How a piece stands at one moment of a movement: its size, its width against its height, its turn in degrees, its height
/// above its place, its opacity.
/// </summary>
public readonly record struct Moment(float Size = 1, float Wide = 1, float Turn = 0, float Up = 0, float Alpha = 1)
{
    public static readonly Moment Still = new(1);
}

/// <summary>One of the ways in which pieces of the game come, go and answer; everything moves in one of these.</summary>
/// <param name="At">The moment at a part of the time, 0 to 1.</param>
public sealed record Movement(float Seconds, Func<float, Moment> At)
{
    /// <summary>Time in which what is pressed sinks onto its lip; see <see cref="Ease.Press"/>.</summary>
    public const float PressSeconds = 0.07f;

    /// <summary>Time in which amounts count up; see <see cref="Ease.Settle"/>.</summary>
    public const float CountSeconds = 0.6f;

    /// <summary>Time between neighbours that enter one after the other.</summary>
    public const float Stagger = 0.035f;

    /// <summary>Slapped on like a sticker: from half its size and a little turned, past its size and back.</summary>
    public static readonly Movement Enter = new(0.32f, SlapOn);

    /// <summary>The same for large sheets, which make less of it.</summary>
    public static readonly Movement Open = new(0.28f, SlapOnGently);

    /// <summary>Peeled off upwards.</summary>
    public static readonly Movement Leave = new(0.14f, PeelOff);

    /// <summary>A whole page that is there at once.</summary>
    public static readonly Movement Appear = new(
        0.16f,
        static t => new Moment(1.06f - 0.06f * Ease.OutQuad.At(t), Alpha: Math.Min(1, t * 4))
    );

    /// <summary>The same page as it goes.</summary>
    public static readonly Movement Vanish = new(0.14f, static t => new Moment(1 + 0.05f * t, Alpha: 1 - t));

    /// <summary>After the finger lets go: one short stretch.</summary>
    public static readonly Movement Release = new(0.22f, static t => new Moment(1, 1 + 0.09f * (1 - Ease.SlapOn.At(t))));

    /// <summary>Jumps out of its box, stretched on the way up, squashed when it lands.</summary>
    public static readonly Movement Reward = new(0.7f, JumpOut);

    /// <summary>Waits for a tap: a small hop, then nothing, two seconds in all. Repeat it.</summary>
    public static readonly Movement Hop = new(2, HopOnce);

    /// <summary>Makes itself heard among its neighbours: one short jump.</summary>
    public static readonly Movement Jump = new(
        0.26f,
        static t => new Moment(1 + 0.12f * MathF.Sin(t * MathF.PI), Up: 24 * MathF.Sin(t * MathF.PI))
    );

    /// <summary>Has grown: gathers itself, leaps up and lands squashed.</summary>
    public static readonly Movement Triumph = new(0.8f, Leap);

    private static Moment SlapOn(float t)
    {
        var there = Ease.SlapOn.At(t);
        return new Moment(0.5f + 0.5f * there, 1, -14 * (1 - there), 0, Math.Min(1, t * 6));
    }

    private static Moment SlapOnGently(float t)
    {
        var there = Ease.SlapOn.At(t);
        return new Moment(0.84f + 0.16f * there, 1, -2.5f * (1 - there), 0, Math.Min(1, t * 6));
    }

    private static Moment PeelOff(float t)
    {
        var gone = Ease.PeelOff.At(t);
        return new Moment(1 - 0.2f * gone, 1, 16 * gone, 70 * gone, 1 - gone * t);
    }

    private static Moment HopOnce(float t)
    {
        var hop = t * 5;
        return hop < 1 ? new Moment(1, 1 + 0.06f * MathF.Cos(hop * MathF.Tau), 0, 14 * MathF.Sin(hop * MathF.PI)) : Moment.Still;
    }

    private static Moment Leap(float t)
    {
        const float crouched = 0.3f;
        const float landing = 0.72f;
        if (t < crouched)
            return new Moment(1, 1 + 0.12f * MathF.Sin(t / crouched * MathF.PI / 2));
        if (t >= landing)
            return new Moment(1, 1 + 0.1f * (1 - Ease.SlapOn.At((t - landing) / (1 - landing))));

        var air = MathF.Sin((t - crouched) / (landing - crouched) * MathF.PI);
        return new Moment(1, 1 - 0.09f * air, 0, 130 * air);
    }

    private static Moment JumpOut(float t)
    {
        const float landing = 0.6f;
        if (t >= landing)
            return new Moment(1, 1 + 0.16f * (1 - Ease.SlapOn.At((t - landing) / (1 - landing))));

        var jump = t / landing;
        return new Moment(
            0.25f + 0.75f * jump,
            0.86f + 0.14f * jump * jump,
            10 * MathF.Sin(jump * MathF.PI),
            -190 + 230 * MathF.Sin(jump * 2.2f)
        );
    }
}
