namespace Vorn.Tiel.Host.Lockstep;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What the battles of a thread log. Exceptions end only the request or event that they come from, so a battle that seems to run
/// well may have failed all the time.
/// </summary>
public sealed class BattleLog : IDisposable
{
    /// <summary>The host writes down who cheats.</summary>
    private const int CheatUsed = -75256;

    private static readonly LeapingTime Time = new();

    [ThreadStatic]
    private static BattleLog? current;

    /// <summary>Collects what this thread logs until it is disposed of.</summary>
    public BattleLog()
    {
        current = this;
        HostLogger.Clock = Time;
        HostLogger.SetLogger((level, line) => Collect(level, 0, line), Collect);
    }

    /// <summary>Lines at a warning or worse.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Refused requests and skipped events by their code.</summary>
    public SortedDictionary<int, int> Refusals { get; } = [];

    public void Dispose() => current = null;

    private static void Collect(LogLevel level, int code, string line)
    {
        if (current is not { } log)
            return;

        if (level >= LogLevel.Warning && code != CheatUsed)
            log.Faults.Add(code == 0 ? line : $"[{code}] {line}");
        else if (code != 0)
            log.Refusals[code] = log.Refusals.GetValueOrDefault(code) + 1;
    }

    /// <summary>The log lets only so many faults a minute pass. Here every line comes an hour after the one before.</summary>
    private sealed class LeapingTime : TimeProvider
    {
        private long hours;

        public override long TimestampFrequency => 1;

        public override long GetTimestamp() => Interlocked.Increment(ref hours) * 3600;
    }
}
