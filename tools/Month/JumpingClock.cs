namespace Vorn.Tiel.Month;

/// <summary>A clock that jumps. Its timers ring one after the other, each at its own time, before the jump is over.</summary>
internal sealed class JumpingClock(DateTimeOffset begin) : TimeProvider
{
    /// <summary>Watches of lines, of which there are none, needn't look more often. In milliseconds.</summary>
    private const long ShortestPeriod = 600_000;

    private readonly Lock gate = new();
    private readonly List<Bell> bells = [];
    private long now;

    public override long TimestampFrequency => 1000;

    public override long GetTimestamp() => Interlocked.Read(ref now);

    public override DateTimeOffset GetUtcNow() => begin.AddMilliseconds(GetTimestamp());

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var bell = new Bell(this, callback, state);
        bell.Change(dueTime, period);
        return bell;
    }

    public void Advance(double seconds)
    {
        var end = now + (long)(seconds * 1000);
        while (TakeNext(end) is { } next)
            next.Ring();
        Interlocked.Exchange(ref now, end);
    }

    private Bell? TakeNext(long end)
    {
        lock (gate)
        {
            if (bells.Where(bell => bell.Due <= end).MinBy(bell => bell.Due) is not { } next)
                return null;

            Interlocked.Exchange(ref now, Math.Max(now, next.Due));
            if (next.Period > 0)
                next.Due += Math.Max(next.Period, ShortestPeriod);
            else
                bells.Remove(next);
            return next;
        }
    }

    private sealed class Bell(JumpingClock clock, TimerCallback callback, object? state) : ITimer
    {
        public long Due { get; set; }
        public long Period { get; private set; }

        public void Ring() => callback(state);

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.gate)
            {
                clock.bells.Remove(this);
                (Due, Period) = (clock.GetTimestamp() + (long)dueTime.TotalMilliseconds, (long)period.TotalMilliseconds);
                if (dueTime >= TimeSpan.Zero)
                    clock.bells.Add(this);
            }

            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
