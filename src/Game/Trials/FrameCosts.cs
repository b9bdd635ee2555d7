namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>What the frames of a battle cost in processor time and garbage, and why some took long.</summary>
internal sealed class FrameCosts
{
    /// <summary>In milliseconds; players see it when a frame takes longer.</summary>
    private const double Slow = 33;

    private readonly List<double> times = new(100_000);
    private readonly List<long> garbage = new(100_000);
    private readonly List<string> slow = [];
    private TimeSpan begin;
    private TimeSpan compiled;
    private TimeSpan collected;
    private TimeSpan drawn;
    private long allocated;

    public void Begin() =>
        (begin, allocated, compiled, collected, drawn) = (
            ThreadTime.Now,
            GC.GetAllocatedBytesForCurrentThread(),
            JitInfo.GetCompilationTime(currentThread: true),
            GC.GetTotalPauseDuration(),
            PartCache.MakingTime
        );

    public void End(int frame)
    {
        var time = (ThreadTime.Now - begin).TotalMilliseconds;
        var left = GC.GetAllocatedBytesForCurrentThread() - allocated;
        times.Add(time);
        garbage.Add(left);
        if (time <= Slow)
            return;

        var compiling = (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds;
        var collecting = (GC.GetTotalPauseDuration() - collected).TotalMilliseconds;
        var drawing = (PartCache.MakingTime - drawn).TotalMilliseconds;
        slow.Add(
            $"{time:F0} ms at {frame / 60.0:F1} s (new pictures {drawing:F0}, compiler {compiling:F0}, collector {collecting:F0}, {left >> 10} KB)"
        );
    }

    public override string ToString()
    {
        if (times.Count == 0)
            return "no frames";

        times.Sort();
        garbage.Sort();
        return $"frames {times[times.Count / 2]:F1} ms, 99 % {times[times.Count * 99 / 100]:F1} ms, longest {times[^1]:F0} ms; "
            + $"garbage {garbage[garbage.Count / 2]} bytes, {(long)garbage.Average()} on average; "
            + $"{Environment.WorkingSet >> 20} MB, {GC.GetTotalMemory(true) >> 20} MB of them objects"
            + string.Concat(slow.Select(static frame => $"{Environment.NewLine}   slow frame: {frame}"));
    }
}
