namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;

/// <summary>
/// A clock that goes on with each frame of a run that nobody watches: fast on a machine that has nothing else to do, and slower on a busy one.
/// Its timers ring on other threads, as a server's do.
/// </summary>
/// <param name="begin">Now and here, if it isn't said.</param>
public sealed class FrameClock(DateTimeOffset? begin = null) : TimeProvider
{
    private readonly DateTimeOffset begin = (begin ?? System.GetUtcNow()).ToUniversalTime();
    private readonly Lock gate = new();
    private readonly List<Timer> timers = [];
    private long now;

    public override TimeZoneInfo LocalTimeZone { get; } =
        begin is { Offset: var offset } ? TimeZoneInfo.CreateCustomTimeZone("here", offset, "here", "here") : TimeZoneInfo.Local;

    public override long TimestampFrequency => 1000;

    public override long GetTimestamp() => Interlocked.Read(ref now);

    public override DateTimeOffset GetUtcNow() => begin.AddMilliseconds(GetTimestamp());

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    public void Advance(int milliseconds)
    {
        var time = Interlocked.Add(ref now, milliseconds);
        lock (gate)
            for (var i = timers.Count - 1; i >= 0; i--)
                if (timers[i] is var timer && timer.Due <= time)
                {
                    timer.Restart(time);
                    ThreadPool.UnsafeQueueUserWorkItem(timer, preferLocal: false);
                }
    }

    private sealed class Timer(FrameClock clock, TimerCallback callback, object? state) : ITimer, IThreadPoolWorkItem
    {
        private long period;

        public long Due { get; private set; }

        public void Execute() => callback(state);

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            lock (clock.gate)
            {
                clock.timers.Remove(this);
                (period, Due) = ((long)newPeriod.TotalMilliseconds, clock.GetTimestamp() + (long)dueTime.TotalMilliseconds);
                if (dueTime >= TimeSpan.Zero)
                    clock.timers.Add(this);
            }

            return true;
        }

        public void Restart(long time)
        {
            Due = time + period;
            if (period <= 0)
                clock.timers.Remove(this);
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
