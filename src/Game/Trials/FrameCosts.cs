namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>What the frames of a battle cost in processor time and garbage.</summary>
internal sealed class FrameCosts
{
    private readonly List<double> times = new(100_000);
    private readonly List<long> garbage = new(100_000);
    private TimeSpan begin;
    private long allocated;

    public void Begin() => (begin, allocated) = (ThreadTime.Now, GC.GetAllocatedBytesForCurrentThread());

    public void End()
    {
        times.Add((ThreadTime.Now - begin).TotalMilliseconds);
        garbage.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
    }

    public override string ToString()
    {
        if (times.Count == 0)
            return "no frames";

        int slow = times.Count(static time => time > 33);
        times.Sort();
        garbage.Sort();
        return $"frames {times[times.Count / 2]:F1} ms, 99 % {times[times.Count * 99 / 100]:F1} ms, longest {times[^1]:F0} ms, {slow} over 33 ms; "
            + $"garbage {garbage[garbage.Count / 2]} bytes, {(long)garbage.Average()} on average; "
            + $"{Environment.WorkingSet >> 20} MB, {GC.GetTotalMemory(true) >> 20} MB of them objects";
    }
}
