namespace Vorn.Tiel.Host.Lockstep;

using System.Diagnostics;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>
/// Plays a battle three times: with clients that run ahead, as players have them; again with clients level with the host and one
/// who joins later; and from its replay file on a host alone. It must be the same battle each time.
/// </summary>
public static class BattleRun
{
    /// <summary>A battle that lasts an hour never ends.</summary>
    public const int MaxTick = 3_600_000;

    private const int Lead = 2 * GameData.StepTick;
    private const int Spectator = 1000;

    /// <param name="plan">What is played.</param>
    /// <param name="untilTick">Where to stop; none for the end of the battle.</param>
    /// <param name="act">Plays in place of the bots.</param>
    /// <param name="coverage">Counts what happens in a series of battles.</param>
    public static BattleReport Play(BattlePlan plan, int? untilTick = null, Action<LockstepBattle>? act = null, Coverage? coverage = null)
    {
        using var log = new BattleLog();
        var faults = new List<string>();
        var outcome = "";
        var trace = new List<string>();
        try
        {
            outcome = Play(plan, untilTick, act, coverage, faults, trace);
        }
        catch (System.Exception e)
        {
            faults.Add(e.ToString());
        }

        return new BattleReport(plan)
        {
            Outcome = outcome,
            Refusals = log.Refusals,
            Faults = [.. faults, .. log.Faults],
            Trace = trace,
        };
    }

    private static string Play(
        BattlePlan plan,
        int? untilTick,
        Action<LockstepBattle>? act,
        Coverage? coverage,
        List<string> faults,
        List<string> trace
    )
    {
        var state = plan.CreateState();
        // Of many battles, each is looked at less closely.
        var stepsPerComparison = coverage == null ? 1 : 10;
        var first = new LockstepBattle(state, Lead) { StepsPerComparison = stepsPerComparison };
        using var mechanisms = coverage == null ? null : new MechanismWatch(coverage, first);
        first.AddBots(plan.Bots, plan.Seed);
        var host = first.Host;
        first.Play(untilTick ?? MaxTick, () => act?.Invoke(first));
        faults.AddRange(first.Breaches);
        if (host.Result == null && untilTick == null)
            faults.Add("The battle never ended.");

        var second = new LockstepBattle(state, 0, first.Diary) { StepsPerComparison = stepsPerComparison };
        second.Play(host.LastLogicTick / 2);
        if (second.Host.Result == null)
            second.Join(Spectator);
        second.Play(host.LastLogicTick);
        faults.AddRange(second.Breaches);
        trace.AddRange((first.Breaches.Count > 0 ? first : second).Trace);
        if (FindDifference(second.Host.Result, second.Outcome) is { } changed)
            faults.Add($"Clients that run ahead, or one who came later, changed the battle: {changed}");

        var diary = host.Result == null ? first.Diary : SaveAndLoad(first.Diary, plan.Seed);
        var watch = Stopwatch.StartNew();
        var (replayed, replayHash, replayedOutcome) = LockstepBattle.Replay(diary, host.LastLogicTick);
        var stepsPerSecond = replayed.LastLogicTick / GameData.StepTick / watch.Elapsed.TotalSeconds;
        if (FindDifference(replayed.Result, replayedOutcome) is { } other)
            faults.Add($"The replay gave another battle: {other}");
        else if (replayHash != first.Hash)
            faults.Add("The replay went another way to the same end.");

        return FormattableString.Invariant(
            $"wave {host.GetGameData().Wave}, {host.LastLogicTick / 1000.0} s, winner {host.Result?.WinnerIdUser}, {first.Requests} requests, {first.Refusals} refused, {first.Hash}, {stepsPerSecond:N0} steps/s"
        );

        string? FindDifference(HostResult? result, GameSyncData outcome) =>
            result != host.Result ? $"{result} in place of {host.Result}"
            : outcome.Equals(first.Outcome) ? null
            : SyncDataUtils.GetDiff(first.Outcome, outcome)?.ToString() ?? "in what clients are not told";
    }

    /// <summary>Each seed takes another of the four formats.</summary>
    private static HostReplayData SaveAndLoad(HostReplayData diary, int seed)
    {
        var format = (BaseReplayData.SaveFormatType)(1 + (seed & 3));
        var path = diary.Save($"{Environment.ProcessId}_{Environment.CurrentManagedThreadId}", format)!;
        var loaded = HostReplayData.Load(path, BaseReplayData.SaveFormatType.Default)!;
        File.Delete(path);
        return loaded;
    }
}
