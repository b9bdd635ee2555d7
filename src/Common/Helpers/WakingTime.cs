namespace Vorn.CommonData;

using System;
using System.Threading;

/// <summary>
/// A clock that stands while the machine sleeps, as players do then: they find a battle where they left it. The systems' own clocks differ in
/// that. Its date and its timers are the machine's.
/// </summary>
public sealed class WakingTime : TimeProvider
{
    /// <summary>Nothing else keeps a whole program from looking at a clock for so long.</summary>
    private static readonly TimeSpan Asleep = TimeSpan.FromSeconds(5);

    private readonly TimeProvider machine;
    private readonly ITimer watch;
    private readonly Lock gate = new();
    private long last;
    private long slept;

    public WakingTime(TimeProvider machine)
    {
        this.machine = machine;
        last = machine.GetTimestamp();
        watch = machine.CreateTimer(_ => GetTimestamp(), null, Asleep / 5, Asleep / 5); // nobody else may look while nothing is played
    }

    /// <summary>For all that goes on in this program: battles and the lines to them.</summary>
    public static WakingTime Shared { get; } = new(System);

    public override long TimestampFrequency => machine.TimestampFrequency;

    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;

    public override DateTimeOffset GetUtcNow() => machine.GetUtcNow();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        machine.CreateTimer(callback, state, dueTime, period);

    public override long GetTimestamp()
    {
        lock (gate)
        {
            var now = machine.GetTimestamp();
            if (machine.GetElapsedTime(last, now) > Asleep)
                slept += now - last;
            last = now;
            return now - slept;
        }
    }
}
