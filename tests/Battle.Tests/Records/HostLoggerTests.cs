namespace Vorn.Tiel.Host.Tests.Records;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.Utils;

/// <summary>Tests that set the one log of the battle code run by themselves.</summary>
[CollectionDefinition(nameof(HostLogger), DisableParallelization = true)]
public sealed class HostLoggerCollection;

[Collection(nameof(HostLogger))]
public sealed class HostLoggerTests : IDisposable
{
    private readonly List<(int Code, string Message)> lines = [];
    private readonly Clock clock = new();

    public HostLoggerTests()
    {
        HostLogger.Clock = clock;
        HostLogger.SetLogger((_, message) => lines.Add((0, message)), (_, code, message) => lines.Add((code, message)));
    }

    [Fact]
    public void Of_warnings_and_worse_ten_a_minute_pass_for_each_code()
    {
        for (var i = 0; i < 12; i++)
        {
            HostLogger.LogError(LogLevel.Warning, -1, "frequent");
            HostLogger.LogError(LogLevel.Info, -1, "harmless");
            HostLogger.LogException(new LogicException("not logged", -2), "other", LogLevel.Error);
        }

        clock.Now += TimeSpan.FromSeconds(61);
        HostLogger.LogError(LogLevel.Warning, -1, "frequent");

        Assert.Equal(11, lines.Count(line => line == (-1, "frequent")));
        Assert.Equal(12, lines.Count(line => line == (-1, "harmless")));
        Assert.Equal(10, lines.Count(line => line == (-2, "[-2] other")));
    }

    public void Dispose()
    {
        HostLogger.SetLogger(null, null);
        HostLogger.Clock = TimeProvider.System;
    }

    private sealed class Clock : TimeProvider
    {
        public TimeSpan Now { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => Now.Ticks;
    }
}
