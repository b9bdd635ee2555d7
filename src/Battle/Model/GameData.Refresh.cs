namespace Vorn.Tiel.Host.GameData;

/// <summary>The passes that bring units and buffs up to date, in the steps in which somebody asked for them.</summary>
public sealed partial class GameData
{
    private readonly BattleSummary battleSummary = new();

    /// <summary>Units, their buffs and the card enhancements are up to date again.</summary>
    public event GameDelegate? OnRefreshUnit;

    /// <summary>The roads' buffs are cleared; the handler puts those of this player back.</summary>
    public event PlayerDelegate? OnRefreshRoadBuff;

    /// <summary>The boards' buffs are cleared; the handler puts those of this player back.</summary>
    public event PlayerDelegate? OnRefreshBoardBuff;

    private void RefreshDirty()
    {
        if (shared.DirtyUnit || shared.DirtyPower)
        {
            RefreshUnits();
            shared.DirtyUnit = false;
            shared.DirtyPower = false;
        }

        if (shared.DirtyRoadBuff)
        {
            RefreshRoadBuffs();
            shared.DirtyRoadBuff = false;
        }

        if (shared.DirtyBoardBuff)
        {
            RefreshBoardBuffs();
            shared.DirtyBoardBuff = false;
        }
    }

    private void RefreshUnits()
    {
        foreach (var player in players)
        {
            foreach (var unit in player.World.Board.GetUnitEnumerable())
            {
                if (unit.IdCard == 0)
                    continue;

                var (level, power) = player.Deck.CardStats.GetStat(unit.IdCard);
                unit.SetStat(level, power);
            }
        }

        // Both boards are summed up before either looks at the other's.
        battleSummary.Clear();
        foreach (var player in players)
            battleSummary.Summary(player.IdUser, player.World.Board.RefreshUnitBuff());
        foreach (var player in players)
            player.World.Board.DoUpdateBattleSummary(player.IdUser, battleSummary);

        foreach (var player in players)
        {
            foreach (var unit in player.World.Board.GetUnitEnumerable())
                unit.OnRefresh();
        }

        foreach (var player in players)
        {
            foreach (var enhancement in player.World.Board.CardEnhancementDataEnumerable)
                enhancement.OnRefreshUnit();
        }

        OnRefreshUnit?.Invoke(this);
    }

    private void RefreshRoadBuffs()
    {
        foreach (var player in players)
            player.World.Road.ClearBuff();
        foreach (var player in players)
            OnRefreshRoadBuff?.Invoke(player.IdUser);
        foreach (var player in players)
            player.World.Road.DoBuffSummary();
    }

    private void RefreshBoardBuffs()
    {
        foreach (var player in players)
            player.World.Board.DoBuffClear();
        foreach (var player in players)
            OnRefreshBoardBuff?.Invoke(player.IdUser);
        foreach (var player in players)
            player.World.Board.DoBuffSummary();
    }
}
