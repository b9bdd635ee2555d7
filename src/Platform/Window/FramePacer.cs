namespace Vorn.Tiel.Platform;

using System;
using System.Diagnostics;

/// <summary>Says how long to wait until the next frame is due.</summary>
internal sealed class FramePacer
{
    private static readonly TimeSpan Tolerance = TimeSpan.FromMilliseconds(1);

    private long due;

    /// <summary>
    /// A display that sets the pace itself ends its frames on time or a little early. Waiting for that little would sooner or later
    /// miss one of its refreshes, so only what is clearly early waits.
    /// </summary>
    public TimeSpan NextDelay(int framesPerSecond)
    {
        long now = Stopwatch.GetTimestamp(),
            frame = Stopwatch.Frequency / framesPerSecond;
        var early = due == 0 ? TimeSpan.Zero : Stopwatch.GetElapsedTime(now, due);
        var waits = early > Tolerance;
        due = (waits ? due : now) + frame;
        return waits ? early : TimeSpan.Zero;
    }
}
