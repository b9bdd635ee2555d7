namespace Vorn.Tiel.Platform;

using System;

/// <summary>How a change spreads over its time: In starts slowly, Out ends slowly, InOut does both. The last ones are this game's own.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,

    /// <summary>Like a sticker: there after a third of the time, a little too far, then at rest.</summary>
    SlapOn,

    /// <summary>Swings out and ends where it began.</summary>
    Punch,

    /// <summary>Nothing until the end, then all at once.</summary>
    Hold,

    /// <summary>Gone before one misses it.</summary>
    PeelOff = InQuad,

    /// <summary>Sinks at once, as a button under a finger.</summary>
    Press = OutQuad,

    /// <summary>Fast at first, then slower and slower: amounts that count up.</summary>
    Settle = OutCubic,
}

public static class Eases
{
    /// <summary>How much of the change is done after this part of the time; 0 at 0 and, except for a punch, 1 at 1.</summary>
    public static float At(this Ease ease, float t)
    {
        t = Math.Clamp(t, 0, 1);
        switch (ease)
        {
            case Ease.Linear:
                return t;
            case Ease.SlapOn:
                return t >= 1 ? 1 : 1 - MathF.Exp(-6.5f * t) * MathF.Cos(9.5f * t);
            case Ease.Punch:
                return MathF.Sin(t * 2 * MathF.Tau) * (1 - t) * (1 - t);
            case Ease.Hold:
                return t < 1 ? 0 : 1;
        }

        var family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(int family, float t) =>
        family switch
        {
            0 => 1 - MathF.Cos(t * MathF.PI / 2),
            1 => t * t,
            2 => t * t * t,
            3 => t * t * t * t,
            4 => t * t * t * t * t,
            5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
            6 => 1 - MathF.Sqrt(1 - t * t),
            7 => t * t * (2.70158f * t - 1.70158f),
            8 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
            _ => 1 - Bounce(1 - t),
        };

    private static float Bounce(float t)
    {
        const float height = 7.5625f;
        (var middle, var floor) = t switch
        {
            < 1 / 2.75f => (0, 0),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return height * (t - middle) * (t - middle) + floor;
    }
}
