namespace Vorn.Tiel.Host.AI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;

/// <summary>
/// The opponent that tries things out. It values units where they stand, learns from what it sees on its board, and puts other
/// cards on a copy of the board before it decides.
/// </summary>
public sealed partial class BetaD : AbstractAi
{
    /// <summary>The side keeps up so well that only more units are missing.</summary>
    private const float EasyBalance = 90;

    /// <summary>Percent by which an action must raise the board's worth: to be taken at once, and on a nearly full board.</summary>
    private const float GoodGain = 5;
    private const float FairGain = 2;

    private bool unitDirtyFlag = true;
    private int emptyCellCnt;
    private float powerBalance;
    private float opPowerBalance;

    /// <summary>What the opponent's units do on average; merges may weaken them.</summary>
    private float opUnitAvgValue;
    private float currentCombatValue;

    public BetaD(GameData gameData, int idUser)
        : base(gameData, idUser)
    {
        RefreshData();
        gameData.OnRefreshUnit += OnRefreshUnit;
    }

    protected override HostPacket? Decide()
    {
        RefreshData();
        var cost = World.NextCardCost;
        var canSummon = World.Mana >= cost;
        if (powerBalance > EasyBalance && emptyCellCnt > 2)
            return canSummon ? GetSummonPacket() : null;

        var (cells, gain) = GetBestCardAction();
        if (cells.Exists && IsWorthwhile(gain, canSummon))
            return GetCardActionPacket(cells);

        var summonEfficiency = GetSummonEfficiency();
        var powerUp = GetBestPowerUpCard();
        if (powerUp.Efficiency < summonEfficiency || World.Mana < powerUp.Cost && IsDry)
        {
            if (canSummon && emptyCellCnt > 0)
                return GetSummonRequest(summonEfficiency);
        }
        else if (
            powerUp.Efficiency > 0
            && World.Mana >= powerUp.Cost
            && (powerUp.Efficiency > 5 || powerUp.Efficiency * World.Mana / Math.Max(1, cost) > 5)
        )
        {
            return GetPowerUpPacket(powerUp.IdCard);
        }

        return GetSkillRequest();
    }

    protected override (float Value, int Argument) GetBestTowerAction()
    {
        var skill = World.Tower.ConstCard!.TowerSkill;
        switch (TowerSkillType)
        {
            case TowerSkillType.SummonUnit:
                if (emptyCellCnt < skill.UnitCnt)
                    return default;

                var units = Math.Min(skill.ExtraUnitBp / 10000f + skill.UnitCnt, emptyCellCnt);
                return (units * GetSummonEfficiency() / Math.Max(1, World.Tower.NextTowerSkillCost), 0);
            case TowerSkillType.TransformUnit:
                return BestTransformCard();
            default:
                return GetPlainTowerAction();
        }
    }

    /// <summary>A small gain is worth a unit only where a new one can follow at once, none at all only where the cell is needed.</summary>
    private bool IsWorthwhile(float gain, bool canSummon) =>
        gain switch
        {
            > GoodGain => true,
            > FairGain => emptyCellCnt < 2,
            _ => emptyCellCnt == 0 && (gain > 0 && canSummon || powerBalance > 80 && World.Mana >= World.NextCardCost * 2),
        };

    /// <summary>A tower that summons several units at once may be the better way.</summary>
    private HostPacket? GetSummonRequest(float summonEfficiency)
    {
        if (!EnableTowerSkill || TowerSkillType != TowerSkillType.SummonUnit || GetBestTowerAction().Value <= summonEfficiency)
            return GetSummonPacket();

        return CanUseTowerSkill() ? GetTowerSkillPacket(0) : null;
    }

    private float GetSummonEfficiency() => emptyCellCnt * 5;

    /// <summary>The power-up that raises the board's worth most, in percent for 100 mana.</summary>
    private (int IdCard, float Efficiency, int Cost) GetBestPowerUpCard()
    {
        var best = (IdCard: 0, Efficiency: 0f, Cost: 0);
        if (currentCombatValue <= 0)
            return best;

        foreach (var (idCard, (_, power)) in Stats)
        {
            if (power >= PowerUpLimit || Player.Deck.GetSlotByCard(CardStats.GetOriginIdCard(idCard)) == null)
                continue;

            var cost = ConstTableHelper.GetPowerUpCost(power + 1);
            var efficiency = (SimulatePowerUpCombatValue(idCard) / currentCombatValue - 1) * 100 / cost * 100;
            if (efficiency > best.Efficiency)
                best = (idCard, efficiency, cost);
        }

        return best;
    }

    private float SimulatePowerUpCombatValue(int idCard)
    {
        var sum = 1f;
        foreach (var unit in World.Board.GetUnitEnumerable())
            sum += GetValue(unit, 0) * (unit.IdCard == idCard ? GetPowerUpIncreaseRatio(unit.ConstCard!) : 1);
        return sum;
    }

    /// <summary>The unit whose change into a random card is expected to gain most.</summary>
    private (float Value, int Argument) BestTransformCard()
    {
        var best = 0f;
        var usn = 0;
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (!IsTransformable(unit))
                continue;

            var gain = GetAvgUnitValue(unit.Star, unit.IdCard, 0) - GetValue(unit.IdCard, unit.Star, 0);
            if (gain > best)
                (best, usn) = (gain, unit.Usn);
        }

        return (best / (World.Tower.NextTowerSkillCost + 100), usn);
    }

    private void OnRefreshUnit(GameData refreshed) => unitDirtyFlag = true;

    private void RefreshData()
    {
        if (unitDirtyFlag)
            SummariseBoards();
        unitDirtyFlag = false;
        cloneBoardSyncData = null;
        UpdateExpValue();
        currentCombatValue = GetCombatValue();
    }

    private void SummariseBoards()
    {
        RefreshStats();
        ClearValues();
        (powerBalance, _) = World.Road.GetBalance();
        emptyCellCnt = 0;
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (unit.IdCard != 0)
                CardTypeCount[unit.IdCard] = CardTypeCount.GetValueOrDefault(unit.IdCard) + 1;
            else if (unit.IsEmpty())
                emptyCellCnt++;
        }

        if (OpPlayer == null)
            return;

        (opPowerBalance, _) = OpPlayer.World.Road.GetBalance();
        var units = 0;
        var sum = 0f;
        foreach (var unit in OpPlayer.World.Board.GetUnitEnumerable())
        {
            if (unit.IdCard == 0)
                continue;

            units++;
            sum += GetRealDps(unit);
        }

        if (units > 0)
            opUnitAvgValue = sum / units;
    }
}
