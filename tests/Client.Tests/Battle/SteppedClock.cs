namespace Vorn.Tiel.HostRender;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading;

/// <summary>
/// A clock that stands until it is moved, and then waits for those who sleep by it: each works until it sleeps again. So a
/// battle's service, which has a thread of its own, keeps step with the test.
/// </summary>
public sealed class SteppedClock : TimeProvider
{
    private readonly Lock gate = new();
    private readonly List<Sleeper> sleepers = [];
    private long now;

    /// <summary>How many sleep by it: the services that run.</summary>
    public int Services { get; set; }

    public override long TimestampFrequency => 1000;

    public override long GetTimestamp() => Interlocked.Read(ref now);

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddMilliseconds(GetTimestamp());

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var sleeper = new Sleeper(this, () => callback(state));
        sleeper.Change(dueTime, period);
        return sleeper;
    }

    public void Advance(int milliseconds)
    {
        AwaitSleepers();
        var time = Interlocked.Add(ref now, milliseconds);
        List<Sleeper> due;
        lock (gate)
        {
            due = sleepers.FindAll(s => s.Due <= time);
            sleepers.RemoveAll(s => s.Due <= time);
        }

        foreach (var sleeper in due)
            sleeper.Wake();
        AwaitSleepers();
    }

    private void AwaitSleepers() => Patience.WaitUntil(() => CountSleepers() >= Services);

    private int CountSleepers()
    {
        lock (gate)
            return sleepers.Count;
    }

    private sealed class Sleeper(SteppedClock clock, Action wake) : ITimer
    {
        public long Due { get; private set; }

        public Action Wake { get; } = wake;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.gate)
            {
                clock.sleepers.Remove(this);
                Due = clock.GetTimestamp() + (long)dueTime.TotalMilliseconds;
                if (dueTime >= TimeSpan.Zero)
                    clock.sleepers.Add(this);
            }

            return true;
        }

        public void Dispose()
        {
            lock (clock.gate)
                clock.sleepers.Remove(this);
        }

        public global::System.Threading.Tasks.ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
