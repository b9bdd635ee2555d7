namespace Vorn.Tiel.Platform;

using System;
using System.Diagnostics;
using System.Runtime.InteropServices;

/// <summary>
/// The processor time of this thread: what its work costs, however busy the machine is. Where the system doesn't tell it finely
/// enough, time as it passes. Only differences mean something.
/// </summary>
public static class ThreadTime
{
    private const int LinuxThreadClock = 3;
    private const int AppleThreadClock = 16;

    public static TimeSpan Now
    {
        get
        {
            var clock =
                OperatingSystem.IsLinux() ? LinuxThreadClock
                : OperatingSystem.IsMacOS() ? AppleThreadClock
                : -1;
            return clock >= 0 && ReadClock(clock, out var time) == 0
                ? TimeSpan.FromTicks(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick)
                : Stopwatch.GetElapsedTime(0);
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out TimeOfClock time);

    private readonly struct TimeOfClock
    {
        public readonly long Seconds;
        public readonly long Nanoseconds;
    }
}
