namespace Vorn.Tiel.Host.AI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;

/// <summary>
/// The usual opponent. It counts its units by card and star and knows what each is worth, now and later; nothing is tried out,
/// so a decision is cheap.
/// </summary>
public sealed partial class AlphaD : AbstractAi
{
    /// <summary>A power-up gains less when the side keeps up anyway.</summary>
    private const float EasyBalance = 95;

    /// <summary>A unit that came this lately is not combined away at once.</summary>
    private const int FreshTick = 500;

    /// <summary>Units by card and star.</summary>
    private readonly Dictionary<int, int> cardCount = [];
    private readonly Dictionary<int, int> freezeUnitCnt = [];
    private readonly int[] starUnitCnt = new int[UnitData.MaxStar];

    /// <summary>Stars of the units that become faster by the sum of their stars.</summary>
    private int speedUpStarCnt;
    private int totalUnitCnt;

    /// <summary>100 when the side keeps up with its mobs, 0 when it is lost.</summary>
    private float powerBalance;

    /// <summary>What one summon is expected to be worth.</summary>
    private int avgSummonValue;

    public AlphaD(GameData gameData, int idUser)
        : base(gameData, idUser) => RefreshData();

    protected override HostPacket? Decide()
    {
        RefreshData();
        var combatValue = GetCombatValue();
        var cost = World.NextCardCost;
        var canSummon = World.Mana >= cost;
        if (combatValue < 1 && totalUnitCnt < BoardData.CellCount && canSummon)
            return GetSummonPacket();

        if (GetSuperBestCopy() is { Exists: true } copy)
            return GetCardActionPacket(copy);
        if (GetSuperBestIncreaseStar() is { Exists: true } increaseStar)
            return GetCardActionPacket(increaseStar);
        if (GetSuperBestCombine() is { Exists: true } combine)
            return IsFreshUnit(combine.Source) || IsFreshUnit(combine.Target) ? null : GetCardActionPacket(combine);

        // What a power-up and a summon bring for the same mana.
        var ratio = (float)avgSummonValue / Math.Max(1, cost);
        var powerUp = GetBestPowerUpCard(combatValue);
        var gain = powerBalance > EasyBalance ? powerUp.Gain * 0.4f : powerUp.Gain;
        var canPowerUp = gain > 0 && World.Mana >= powerUp.Cost;
        if ((gain < ratio || !canPowerUp && IsDry) && canSummon)
            return totalUnitCnt < BoardData.CellCount ? GetSummonRequest(ratio) : GetFullBoardRequest(powerUp.IdCard, canPowerUp);
        if (gain >= ratio && canPowerUp)
            return GetPowerUpPacket(powerUp.IdCard);

        return GetSkillRequest();
    }

    /// <summary>A tower that summons several units at once may be the better way.</summary>
    private HostPacket? GetSummonRequest(float ratio)
    {
        if (!EnableTowerSkill || TowerSkillType != TowerSkillType.SummonUnit || GetBestTowerAction().Value <= ratio)
            return GetSummonPacket();

        return CanUseTowerSkill() ? GetTowerSkillPacket(0) : null;
    }

    private HostPacket? GetFullBoardRequest(int idPowerUpCard, bool canPowerUp)
    {
        var rich = World.NextCardCost * 2 < World.Mana;
        var action = GetBestCardAction();
        if (action.Cells.Exists && (action.Score > 0 || rich))
            return GetCardActionPacket(action.Cells);

        return canPowerUp && rich ? GetPowerUpPacket(idPowerUpCard) : GetSkillRequest();
    }

    private bool IsFreshUnit(int cellIndex) => World.Board.GetUnit(cellIndex) is { } unit && CurrentTick - FreshTick < unit.ActiveTick;

    protected override (float Value, int Argument) GetBestTowerAction()
    {
        var skill = World.Tower.ConstCard!.TowerSkill;
        switch (TowerSkillType)
        {
            case TowerSkillType.SummonUnit:
                var free = BoardData.CellCount - totalUnitCnt;
                return free < skill.UnitCnt
                    ? default
                    : (
                        Math.Min(skill.ExtraUnitBp / 10000f + skill.UnitCnt, free)
                            * avgSummonValue
                            / Math.Max(1, World.Tower.NextTowerSkillCost),
                        0
                    );
            case TowerSkillType.TransformUnit:
                return BestTransformCard();
            default:
                return GetPlainTowerAction();
        }
    }

    /// <summary>The unit whose change into a random card is expected to gain most.</summary>
    private (float Value, int Argument) BestTransformCard()
    {
        var best = 0;
        var usn = 0;
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (!IsTransformable(unit))
                continue;

            var gain = GetAvgUnitValue(unit.Star, unit.IdCard, 0) - GetValue(ToKey(unit.IdCard, unit.Star), 0);
            if (gain > best)
                (best, usn) = (gain, unit.Usn);
        }

        return ((float)best / (World.Tower.NextTowerSkillCost + 100), usn);
    }

    private void RefreshData()
    {
        RefreshStats();
        ClearValues();
        cardCount.Clear();
        freezeUnitCnt.Clear();
        Array.Clear(starUnitCnt);
        speedUpStarCnt = 0;
        totalUnitCnt = 0;
        (powerBalance, _) = World.Road.GetBalance();
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (!unit.IsEmpty())
                totalUnitCnt++;
            if (unit.IsActive() && unit.ConstCard is { } card)
                Count(unit, card.UnitBuffType);
        }

        avgSummonValue = GetAvgUnitValue(1, 0, 0);
    }

    private void Count(UnitData unit, UnitBuffType unitBuffType)
    {
        var key = ToKey(unit.IdCard, unit.Star);
        if (unitBuffType == UnitBuffType.SpeedUpByStarSum)
            speedUpStarCnt += unit.Star;
        starUnitCnt[unit.Star - 1]++;
        CardTypeCount[unit.IdCard] = CardTypeCount.GetValueOrDefault(unit.IdCard) + 1;
        cardCount[key] = cardCount.GetValueOrDefault(key) + 1;
        if (unit.HasBuffType(BuffType.Freeze))
            freezeUnitCnt[key] = freezeUnitCnt.GetValueOrDefault(key) + 1;
    }
}
