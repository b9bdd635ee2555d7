namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Platform;

/// <summary>
/// How much processor time frames took and what they left to the collector. The first second is warming up and doesn't count.
/// </summary>
internal sealed class FrameTimes(int count)
{
    private const int WarmUp = 60;

    private readonly double[] times = new double[count];
    private int taken = -WarmUp;
    private TimeSpan before;
    private long allocated;
    private long allocatedByAll;

    public bool IsComplete => taken >= count;

    public void Begin()
    {
        if (taken == 0)
            (allocated, allocatedByAll) = (GC.GetAllocatedBytesForCurrentThread(), GC.GetTotalAllocatedBytes());
        before = ThreadTime.Now;
    }

    public void End()
    {
        var time = (ThreadTime.Now - before).TotalMilliseconds;
        if (taken >= 0 && taken < count)
            times[taken] = time;
        if (++taken == count)
            (allocated, allocatedByAll) = (
                GC.GetAllocatedBytesForCurrentThread() - allocated,
                GC.GetTotalAllocatedBytes() - allocatedByAll
            );
    }

    public override string ToString()
    {
        Array.Sort(times);
        return $"{count} frames: median {times[count / 2]:F2} ms, 95 % {times[(int)(count * 0.95)]:F2} ms, longest {times[^1]:F2} ms; "
            + $"{allocated / count} bytes a frame, {allocatedByAll / count} with all threads; {Environment.WorkingSet >> 20} MB";
    }
}
