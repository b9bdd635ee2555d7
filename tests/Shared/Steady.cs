namespace Vorn.Tiel;

using System;
using System.Threading;

/// <summary>
/// Measurements on a machine that does other things as well. What disturbs them only adds, so they are repeated until one run keeps the
/// bound; a fault shows in every run.
/// </summary>
internal static class Steady
{
    private const int Limit = 60_000;

    /// <summary>
    /// The least that a run leaves to the collector, in bytes. Code is compiled for good some time after it has run for the first time, and
    /// makes more until then.
    /// </summary>
    public static long Garbage(Action run, long most = 0) =>
        Least(
            most,
            () =>
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                run();
                return GC.GetAllocatedBytesForCurrentThread() - before;
            }
        );

    /// <summary>The least of several measurements, the last of them the first that keeps the bound.</summary>
    public static long Least(long most, Func<long> measure)
    {
        var least = measure();
        for (var end = Environment.TickCount64 + Limit; least > most && Environment.TickCount64 < end; Thread.Sleep(10))
            least = Math.Min(least, measure());
        return least;
    }
}
