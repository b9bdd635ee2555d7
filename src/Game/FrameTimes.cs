namespace Vorn.Tiel;

using System;
using System.Diagnostics;

/// <summary>How long frames took and what they left to the collector. The first second is warming up and doesn't count.</summary>
internal sealed class FrameTimes(int count)
{
    private const int WarmUp = 60;

    private readonly double[] times = new double[count];
    private int taken = -WarmUp;
    private long before;
    private long allocatedBefore;

    public bool IsComplete => taken >= count;

    public void Begin()
    {
        if (taken == 0)
            allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        before = Stopwatch.GetTimestamp();
    }

    public void End()
    {
        double time = Stopwatch.GetElapsedTime(before).TotalMilliseconds;
        if (taken >= 0 && taken < count)
            times[taken] = time;
        taken++;
    }

    public override string ToString()
    {
        long allocated = (GC.GetAllocatedBytesForCurrentThread() - allocatedBefore) / count;
        Array.Sort(times);
        return $"{count} frames: median {times[count / 2]:F2} ms, 95 % {times[(int)(count * 0.95)]:F2} ms, longest {times[^1]:F2} ms; "
            + $"{allocated} bytes a frame; {Environment.WorkingSet >> 20} MB";
    }
}
