namespace Vorn.Tiel.Host.Lockstep;

/// <summary>How a battle went, seen from all sides.</summary>
public sealed record BattleReport(BattlePlan Plan)
{
    public string Outcome { get; init; } = "";
    public IReadOnlyDictionary<int, int> Refusals { get; init; } = new Dictionary<int, int>();
    public IReadOnlyList<string> Faults { get; init; } = [];

    /// <summary>What the host said before host and clients went apart.</summary>
    public IReadOnlyList<string> Trace { get; init; } = [];

    public bool IsSound => Faults.Count == 0;

    public override string ToString() =>
        $"{(IsSound ? "ok" : "FAULTY")}  {Plan.Mode} {string.Join('/', Plan.Bots)} seed {Plan.Seed}: {Outcome}";
}
