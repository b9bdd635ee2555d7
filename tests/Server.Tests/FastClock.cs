namespace Vorn.Tiel.Server;

using System;
using System.Threading;
using System.Threading.Tasks;

/// <summary>A clock on which time passes many times as fast, so that whole battles fit into a test.</summary>
public sealed class FastClock(int speed) : TimeProvider
{
    private readonly long start = System.GetTimestamp();
    private readonly DateTimeOffset begin = System.GetUtcNow();

    public override long TimestampFrequency => System.TimestampFrequency;

    public override long GetTimestamp() => (System.GetTimestamp() - start) * speed;

    public override DateTimeOffset GetUtcNow() => begin + GetElapsedTime(0);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        new Timer(System.CreateTimer(callback, state, Shorten(dueTime), Shorten(period)), Shorten);

    private TimeSpan Shorten(TimeSpan time) => time > TimeSpan.Zero ? time / speed : time;

    private sealed class Timer(ITimer timer, Func<TimeSpan, TimeSpan> shorten) : ITimer
    {
        public bool Change(TimeSpan dueTime, TimeSpan period) => timer.Change(shorten(dueTime), shorten(period));

        public void Dispose() => timer.Dispose();

        public ValueTask DisposeAsync() => timer.DisposeAsync();
    }
}
