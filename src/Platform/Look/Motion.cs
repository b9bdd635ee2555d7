namespace Vorn.Tiel.Platform.Look;

using System;

/// <summary>
/// Movements over t from 0 to 1; Theme holds their durations. Everything starts at full speed and settles like a spring.
/// </summary>
public static class Motion
{
    /// <summary>Reaches 1 after a third of the time, overshoots by a tenth, comes to rest.</summary>
    public static float Spring(float t) => t >= 1 ? 1 : 1 - MathF.Exp(-6.5f * t) * MathF.Cos(9.5f * t);

    /// <summary>Fast at first, then slower and slower: for amounts that count up.</summary>
    public static float Settle(float t) => 1 - MathF.Pow(1 - Math.Clamp(t, 0, 1), 3);

    /// <summary>Slapped on like a sticker.</summary>
    public static Moment Enter(float t)
    {
        float s = Spring(t);
        return new Moment(0.5f + 0.5f * s, 1, -14 * (1 - s), 0, Math.Clamp(t * 6, 0, 1));
    }

    /// <summary>Peeled off: no spring, it is gone before you miss it.</summary>
    public static Moment Leave(float t) => new(1 - 0.2f * t * t, 1, 16 * t * t, 70 * t * t, 1 - t * t * t);

    /// <summary>After the finger lets go: a short stretch.</summary>
    public static Moment Release(float t) => new(1, 1 + 0.09f * (1 - Spring(t)));

    /// <summary>Jumps out of its box, stretched on the way up, squashed when it lands.</summary>
    public static Moment Reward(float t)
    {
        const float landing = 0.6f;
        if (t >= landing)
            return new Moment(1, 1 + 0.16f * (1 - Spring((t - landing) / (1 - landing))));

        float jump = t / landing;
        return new Moment(
            0.25f + 0.75f * jump,
            0.86f + 0.14f * jump * jump,
            10 * MathF.Sin(jump * MathF.PI),
            -190 + 230 * MathF.Sin(jump * 2.2f)
        );
    }

    /// <summary>Waits for a tap: a small hop every two seconds.</summary>
    public static Moment Wait(float seconds)
    {
        float t = seconds % 2 / 0.4f;
        return t < 1 ? new Moment(1, 1 + 0.06f * MathF.Cos(t * MathF.Tau), 0, 14 * MathF.Sin(t * MathF.PI)) : Moment.Still;
    }
}
