namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameRule;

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
        {
            if (unit.IdCard >= 1 && unit.ConstCard is { } card)
                SumUp(unit, card);
        }

        CheckConnectedUnits();
        CheckBingos();
        Chains.Check(this, summary);
        Faces.Check(this, summary);
        var hasBelialBuff = BelialBuffType != BuffType.None && !IsTowerSilence(shared.Tick);
        foreach (var unit in cells.Values)
        {
            unit.RefreshSelfEnchant(summary);
            if (unit.SelfEnchantInfo is { ColumnBingo: true, RowBingo: true })
                unit.AddEnchant(BuffType.ShieldImmune, 0);
            if (hasBelialBuff)
                unit.AddEnchant(BelialBuffType, BelialBuffValue);
        }

        BuffCriticalDmgRateUpAossiRate = summary.CriticalDmgRateUpAossi;
        OnBoardSummaryCreate?.Invoke(summary);
        return summary;
    }

    /// <summary>The second pass: what depends on the opponent's board, and the tower's passive buffs.</summary>
    public void DoUpdateBattleSummary(int idPlayer, BattleSummary battleSummary)
    {
        var silenced = IsTowerSilence(shared.Tick);
        foreach (var unit in cells.Values)
        {
            unit.OnUpdateBattleSummary(idPlayer, battleSummary);
            unit.TargetTower = false;
            if (silenced)
                continue;

            foreach (var passiveBuff in boardPassiveBuffs)
                ApplyPassiveBuff(unit, passiveBuff, idPlayer, battleSummary);
        }
    }

    private void SumUp(UnitData unit, ConstCard card)
    {
        summary.AddUnit(unit);
        switch (card.UnitBuffType)
        {
            case UnitBuffType.BoardBuff:
                var buffType = (BuffType)(byte)card.UnitBuffArg1;
                summary.AddBoardBuff(unit.IdCard, card.UnitBuffArg3, buffType, card.UnitBuffArg2, card.UnitBuffArg5);
                summary.AddBoardBuff(unit.IdCard, card.UnitBuffArg4, buffType, card.UnitBuffArg2, card.UnitBuffArg5);
                break;
            case UnitBuffType.BoardBuffModifier:
                summary.AddBoardBuffModifier(card.UnitBuffArg2, card.UnitBuffArg1, card.UnitBuffArg4);
                summary.AddBoardBuffModifier(card.UnitBuffArg3, card.UnitBuffArg1, card.UnitBuffArg4);
                break;
        }

        EnchantNeighbours(unit);
        if (card.EnchantProjOp)
            summary.AddEnchantProjOp(unit.CellIndex, card);
        else
            EnchantNeighboursProjectiles(unit, card);
        if (card.LogicReferenceType != LogicReferenceType.None)
            summary.AddLogicReferenceParam(card);
    }

    private void ApplyPassiveBuff(UnitData unit, BoardPassiveBuff passiveBuff, int idPlayer, BattleSummary battleSummary)
    {
        switch (passiveBuff.Param)
        {
            case MaxIdCardCountOnBoardParam param:
                var count = battleSummary.GetUnitGroupCnt(idPlayer, ConstSummary.GetOriginIdCard(unit.IdCard));
                if (count != battleSummary.MaxUnitGroupCntOnBoard(idPlayer))
                    return;

                foreach (var step in param.CardCountToBuff)
                {
                    if (count < step.Count)
                        continue;

                    unit.AddEnchant(step.BuffType, step.Value);
                    unit.TargetTower = true;
                    return;
                }

                break;
            case CardGradeKindOnBoardParam param:
                if (param.BuffValueOnGradeKind.TryGetValue(CardStats.GradeKinds, out var value))
                    unit.AddEnchant(param.BuffType, value);
                break;
            default:
                throw new LogicException("Not Implemented Yet", -75030);
        }
    }
}
