namespace Vorn.Tiel.Host.Lockstep;

using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Service;

/// <summary>A service without a thread: its owner calls each pass.</summary>
public sealed class SteppedService(Host host, TimeProvider time) : BaseService(1, host, 10, time)
{
    public override string GetServiceName() => "Lockstep";

    public void Begin() => StartPlaying();
}

/// <summary>A clock that stands where the battle stands.</summary>
public sealed class SteppedTime : TimeProvider
{
    public int Tick { get; set; }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => 1000;

    public override long GetTimestamp() => Tick;

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddMilliseconds(Tick);
}
