namespace Vorn.Tiel.Host.GameData;

/// <summary>What the units of the boards give each other. Both boards are refreshed before either looks at the other's.</summary>
public sealed partial class BoardData
{
    /// <summary>Two summaries take turns, so that a refresh allocates none and the last one stays readable.</summary>
    private BoardSummary summary = new();
    private BoardSummary spareSummary = new();

    /// <summary>Of the critical damage that some cards lend the whole board.</summary>
    public int BuffCriticalDmgRateUpAossiRate { get; private set; }

    /// <summary>Clears all enchants, sums the board up and lets every unit draw its own buffs from the summary.</summary>
    public BoardSummary RefreshUnitBuff()
    {
        (summary, spareSummary) = (spareSummary, summary);
        summary.Clear();
        foreach (var unit in cells.Values)
            unit.ClearEnchant();

        foreach (var unit in cells.Values)
            unit.RefreshSelfEnchant(summary);
        OnBoardSummaryCreate?.Invoke(summary);
        return summary;
    }

    /// <summary>The second pass: what depends on the opponent's board, and the tower's passive buffs.</summary>
    public void DoUpdateBattleSummary(int idPlayer, BattleSummary battleSummary)
    {
        foreach (var unit in cells.Values)
            unit.OnUpdateBattleSummary(idPlayer, battleSummary);
    }
}
