namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Threading;

/// <summary>Runs timers of streams and tasks on the main thread, in real time, once a frame.</summary>
public sealed class StageTimeProvider : TimeProvider
{
    private readonly Lock gate = new();
    private readonly List<StageTimer> timers = [];
    private readonly List<StageTimer> due = [];
    private readonly DateTimeOffset start = System.GetUtcNow();
    private long now;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Interlocked.Read(ref now);

    public override DateTimeOffset GetUtcNow() => start.AddTicks(GetTimestamp());

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new StageTimer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    internal void Advance(double seconds)
    {
        var time = Interlocked.Add(ref now, (long)(seconds * TimeSpan.TicksPerSecond));
        lock (gate)
        {
            foreach (var timer in timers)
                if (timer.Due <= time)
                    due.Add(timer);
        }

        if (due.Count == 0)
            return;

        due.Sort(static (a, b) => a.Due.CompareTo(b.Due));
        foreach (var timer in due)
            timer.Fire();
        due.Clear();
    }

    private sealed class StageTimer(StageTimeProvider owner, TimerCallback callback, object? state) : ITimer
    {
        private long period;

        public long Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            lock (owner.gate)
            {
                owner.timers.Remove(this);
                period = newPeriod > TimeSpan.Zero ? newPeriod.Ticks : 0;
                Due = owner.GetTimestamp() + dueTime.Ticks;
                if (dueTime >= TimeSpan.Zero)
                    owner.timers.Add(this);
            }

            return true;
        }

        public void Fire()
        {
            lock (owner.gate)
            {
                if (!owner.timers.Contains(this))
                    return;

                if (period > 0)
                    Due += period;
                else
                    owner.timers.Remove(this);
            }

            callback(state);
        }

        public void Dispose()
        {
            lock (owner.gate)
                owner.timers.Remove(this);
        }

        public global::System.Threading.Tasks.ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
