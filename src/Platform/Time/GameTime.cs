namespace Vorn.Tiel.Platform;

using System;

/// <summary>The frame's time in seconds. Game time runs at <see cref="Scale"/> and never leaps; real time does neither.</summary>
public sealed class GameTime
{
    /// <summary>Length of a fixed step in game time.</summary>
    public const float FixedDelta = 0.02f;

    /// <summary>The longest frame that game time takes over; after a pause the game goes on where it was.</summary>
    public const float LongestFrame = 0.1f;

    private float scale = 1;

    public float Delta { get; private set; }

    public float UnscaledDelta { get; private set; }

    /// <summary>Game time since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Real time since the start, as of this frame.</summary>
    public double RealNow { get; private set; }

    public long FrameCount { get; private set; }

    /// <summary>Speed of game time: 0 stands still, 1 is real speed.</summary>
    public float Scale
    {
        get => scale;
        set => scale = Math.Max(0, value);
    }

    internal void Advance(double realSeconds)
    {
        RealNow += realSeconds;
        UnscaledDelta = (float)Math.Min(realSeconds, LongestFrame);
        Delta = UnscaledDelta * scale;
        Now += Delta;
        FrameCount++;
    }
}
