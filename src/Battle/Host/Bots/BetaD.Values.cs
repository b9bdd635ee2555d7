namespace Vorn.Tiel.Host.AI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// What a unit is worth on its cell, and a card that is not on the board: learned from its like, or reckoned from the star below.
/// </summary>
public sealed partial class BetaD
{
    private const int MaxDepth = 3;

    private readonly Dictionary<long, float> unitCurrentValues = [];
    private readonly Dictionary<long, float> unitFutureValues = [];
    private readonly Dictionary<int, float> cardCurrentValues = [];

    /// <summary>Kept for the whole battle: the first estimate serves.</summary>
    private readonly Dictionary<int, float> cardFutureValues = [];

    /// <summary>What units on the board were worth, smoothed over the decisions.</summary>
    private readonly Dictionary<int, float> expValue = [];
    private readonly Dictionary<int, float> predValue = [];
    private readonly Dictionary<int, (float Sum, int Count)> seenValues = [];

    /// <summary>How likely a summon gives each card, by star.</summary>
    private readonly Dictionary<int, Dictionary<int, float>> cardRatios = [];

    private static int ToCardKey(int idCard, int star) => (idCard << 16) + (star << 8);

    private static long ToUnitKey(int idCard, int cellIndex, int star, int power, int depth) =>
        ((long)idCard << 32) + (cellIndex << 24) + (star << 16) + (power << 8) + depth;

    private static long ToUnitKey(UnitData unit, int depth) => ToUnitKey(unit.IdCard, unit.CellIndex, unit.Star, unit.Power, depth);

    private void ClearValues()
    {
        cardRatios.Clear();
        unitCurrentValues.Clear();
        unitFutureValues.Clear();
        cardCurrentValues.Clear();
    }

    private float GetCombatValue()
    {
        var sum = 1f;
        foreach (var unit in World.Board.GetUnitEnumerable())
            sum += GetValue(unit, 0);
        return sum;
    }

    private float GetValue(UnitData unit, int depth) =>
        unit.IsActive() && unit.ConstCard != null ? Mix(GetCurrentValue(unit), GetFutureValue(unit, depth + 1)) : 0;

    private float GetValue(int idCard, int star, int depth) => Mix(GetCurrentValue(idCard, star), GetFutureValue(idCard, star, depth + 1));

    private float Mix(float current, float future) => ((100 - powerBalance) * current + powerBalance * future) / 100;

    private float GetCurrentValue(UnitData unit)
    {
        var key = ToUnitKey(unit, 0);
        if (!unitCurrentValues.TryGetValue(key, out var value))
            unitCurrentValues[key] = value = CalculateCurrentValue(unit, unit.ConstCard!);
        return value;
    }

    private float CalculateCurrentValue(UnitData unit, ConstCard card)
    {
        var reach = GetReach(unit, card);
        if (reach == 0 || unit.HasBuffType(BuffType.Freeze))
            return 0;

        var value = GetRealDps(unit) * reach;
        if (card.Projectile.DamageAreaType is DamageAreaType.PosArea or DamageAreaType.MobArea)
            value *= 2;
        return Math.Max(0, WeighDebuff(value, card));
    }

    private float GetCurrentValue(int idCard, int star)
    {
        var key = ToCardKey(idCard, star);
        if (cardCurrentValues.TryGetValue(key, out var value))
            return value;

        var card = GetCard(idCard, star);
        value = Math.Max(0, WeighDebuff(WeighArea(GetExpValue(idCard, star), card.Projectile), card));
        return cardCurrentValues[key] = value;
    }

    private float GetFutureValue(UnitData unit, int depth)
    {
        var key = ToUnitKey(unit, depth);
        if (!unitFutureValues.TryGetValue(key, out var value))
            unitFutureValues[key] = value = CalculateFutureValue(unit, unit.ConstCard!, depth);
        return value;
    }

    private float CalculateFutureValue(UnitData unit, ConstCard card, int depth)
    {
        if (unit.HasBuffType(BuffType.Freeze))
            return 0;
        if (depth > MaxDepth)
            return GetCurrentValue(unit);
        if (card.ActionType == CardActionType.Copy)
            return GetBestValue(unit, unit.Star, card.IdCard, depth);

        return card.SummonActionType switch
        {
            SummonActionType.GrowUpUnit when unit.Star < UnitData.MaxStar => GetAvgUnitValue(unit, unit.Star + 1, 0, depth),
            SummonActionType.Decay => unit.Star > 1 ? GetAvgUnitValue(unit, unit.Star - 1, 0, depth) : 0,
            _ => GetCurrentValue(unit),
        };
    }

    private float GetFutureValue(int idCard, int star, int depth)
    {
        var key = ToCardKey(idCard, star);
        if (cardFutureValues.TryGetValue(key, out var value))
            return value;

        var card = GetCard(idCard, star);
        value =
            depth > MaxDepth ? GetCurrentValue(idCard, star)
            : card.ActionType == CardActionType.Copy ? GetBestValue(star, idCard, depth)
            : card.SummonActionType == SummonActionType.GrowUpUnit && star < UnitData.MaxStar ? GetAvgUnitValue(star + 1, 0, depth)
            : GetCurrentValue(idCard, star);
        return cardFutureValues[key] = value;
    }

    /// <summary>The mean over what a summon may give.</summary>
    private float GetAvgUnitValue(int star, int excludeIdCard, int depth)
    {
        if (star > UnitData.MaxStar)
            return 0;

        var sum = 0f;
        var ratios = 0f;
        foreach (var (idCard, ratio) in GetCardRatio(star))
        {
            if (idCard == excludeIdCard)
                continue;

            sum += GetValue(idCard, star, depth) * ratio;
            ratios += ratio;
        }

        return ratios > 0 ? sum / ratios : 0;
    }

    private float GetBestValue(int star, int excludeIdCard, int depth)
    {
        var best = 0f;
        foreach (var idCard in IdCards)
        {
            if (star <= UnitData.MaxStar && idCard != excludeIdCard)
                best = Math.Max(best, GetValue(idCard, star, depth));
        }

        return best;
    }

    /// <summary>Units that reach only their neighbourhood do little far from the road.</summary>
    private static float GetReach(UnitData unit, ConstCard card) =>
        card.AttackRangeType != AttackRangeType.Cell3X3
            ? 1
            : unit.CellIndex switch
            {
                6 or 7 or 8 or 11 or 12 or 13 => 0,
                9 or 14 => 0.3f,
                _ => 1,
            };

    private Dictionary<int, float> GetCardRatio(int star)
    {
        if (cardRatios.TryGetValue(star, out var ratios))
            return ratios;

        const float slotRatio = 0.2f;
        cardRatios[star] = ratios = [];
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (Player.Deck.GetSlotByIndex(i) is not { } slot || !IdCards.Contains(slot.IdCard))
                continue;

            var card = GetCard(slot.IdCard, star);
            var transformBp = card.SummonActionType == SummonActionType.Transform ? card.SummonActionArg1 : 0;
            ratios[slot.IdCard] = (10000 - transformBp) * slotRatio / 10000;
            if (transformBp > 0 && IdCards.Contains(card.SummonActionArg2))
                ratios[card.SummonActionArg2] = transformBp * slotRatio / 10000;
        }

        return ratios;
    }

    private void UpdateExpValue()
    {
        seenValues.Clear();
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (unit.IsEmpty() || unit.ConstCard == null || unit.HasBuffType(BuffType.Freeze))
                continue;

            var key = ToCardKey(unit.IdCard, unit.Star);
            var (sum, count) = seenValues.GetValueOrDefault(key);
            seenValues[key] = (sum + GetCurrentValue(unit), count + 1);
        }

        foreach (var (key, (sum, count)) in seenValues)
            expValue[key] = expValue.TryGetValue(key, out var old) ? (sum / count + old) / 2 : sum / count;
        predValue.Clear();
    }

    /// <summary>What units of a card did so far; those never seen are reckoned from the star below.</summary>
    private float GetExpValue(int idCard, int star)
    {
        var key = ToCardKey(idCard, star);
        if (expValue.TryGetValue(key, out var value) || predValue.TryGetValue(key, out value))
            return value;

        value =
            star < 2
                ? GetConstDps(GetCard(idCard, star))
                : GetExpValue(idCard, star - 1) * GetStarUpIncreaseRatio(GetCard(idCard, star - 1));
        return predValue[key] = value;
    }

    private float GetStarUpIncreaseRatio(ConstCard card) =>
        card.Star < UnitData.MaxStar ? GetIncreaseRatio(card, card.Star + 1, card.Power) : 1;

    private float GetPowerUpIncreaseRatio(ConstCard card) =>
        card.Power < PowerUpLimit ? GetIncreaseRatio(card, card.Star, card.Power + 1) : 1;

    private float GetIncreaseRatio(ConstCard card, int star, int power) =>
        GetConstDps(card) is > 0 and var value ? GetConstDps(this.GetConstCard(card.IdCard, card.Lv, star, power)!) / value : 1;
}
