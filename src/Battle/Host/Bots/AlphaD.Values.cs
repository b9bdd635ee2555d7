namespace Vorn.Tiel.Host.AI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// What a card at a star is worth, in damage per second: now, and what it is expected to become. The better the side keeps up,
/// the more the future counts.
/// </summary>
public sealed partial class AlphaD
{
    /// <summary>The future of a future is looked at, but not for ever.</summary>
    private const int MaxDepth = 3;

    private readonly Dictionary<int, int> cardCurrentValues = [];
    private readonly Dictionary<int, int> cardFutureValues = [];

    /// <summary>By star. The first answer of a decision serves all who ask, whatever they exclude.</summary>
    private readonly int[] bestValues = new int[UnitData.MaxStar];

    private static int ToKey(int idCard, int star) => (idCard << 16) + star;

    private static (int IdCard, int Star) FromKey(int key) => (key >> 16, key & 0xFF);

    /// <summary>Too short for all cards: some share an entry, which blurs the bot's judgement a little.</summary>
    private static int ToFutureValueKey(int key, int depth) => key << (depth + 8);

    private ConstCard GetCard(int key) => GetCard(key >> 16, key & 0xFF);

    private void ClearValues()
    {
        cardCurrentValues.Clear();
        cardFutureValues.Clear();
        Array.Clear(bestValues);
    }

    private int GetValue(int key, int depth) => Mix(GetCurrentValue(key), GetFutureValue(key, depth + 1));

    /// <summary>The value of a card that is not in the deck as it is, but could be.</summary>
    private int GetValue(ConstCard card) => Mix(CalculateCurrentValue(card), CalculateFutureValue(card, 1));

    private int Mix(int current, int future) => (int)(((100 - powerBalance) * current + powerBalance * future) / 100);

    private int GetCurrentValue(int key)
    {
        if (!cardCurrentValues.TryGetValue(key, out var value))
            cardCurrentValues[key] = value = CalculateCurrentValue(GetCard(key));
        return value;
    }

    /// <summary>Every step of looking ahead makes it less certain.</summary>
    private int GetFutureValue(int key, int depth)
    {
        var futureKey = ToFutureValueKey(key, depth);
        if (cardFutureValues.TryGetValue(futureKey, out var value))
            return value;

        value = CalculateFutureValue(GetCard(key), depth);
        value = Math.Max(0, value - (int)(depth * 0.2f * value));
        return cardFutureValues[futureKey] = value;
    }

    private int CalculateCurrentValue(ConstCard card)
    {
        if (card.Star is < 1 or > UnitData.MaxStar)
            return 0;

        var value = GetConstDps(card);
        switch (card.UnitBuffType)
        {
            case UnitBuffType.SameStarCountDmgBuff:
                value += value * (starUnitCnt[card.Star - 1] - 1) * card.UnitBuffArg1 / 10000;
                break;
            case UnitBuffType.SpeedUpByStarSum:
                var speedUp = card.UnitBuffArg3 == 0 ? 0 : speedUpStarCnt * card.UnitBuffArg1 / card.UnitBuffArg3;
                value *= speedUp / 10000f + 1;
                if (speedUpStarCnt >= card.UnitBuffArg4)
                    value *= card.UnitBuffArg2 / 10000f + 1;
                break;
        }

        return (int)WeighDebuff(WeighArea(value, card.Projectile), card);
    }

    private int CalculateFutureValue(ConstCard card, int depth)
    {
        if (depth > MaxDepth)
            return CalculateCurrentValue(card);
        if (card.ActionType == CardActionType.Copy)
            return GetBestValue(card.Star, card.IdCard, depth);

        return card switch
        {
            { SummonActionType: SummonActionType.GrowUpUnit, GrowUpType: GrowUpType.Normal, Star: < UnitData.MaxStar } => GetAvgUnitValue(
                card.Star + 1,
                0,
                depth
            ),
            { SummonActionType: SummonActionType.GrowUpUnit, GrowUpType: GrowUpType.RandomButNotSameStar } => GetOtherStarsValue(
                card,
                depth
            ),
            { SummonActionType: SummonActionType.Decay } => card.Star > 1 ? GetAvgUnitValue(card.Star - 1, 0, depth) : 0,
            _ => CalculateCurrentValue(card),
        };
    }

    private int GetOtherStarsValue(ConstCard card, int depth)
    {
        var sum = 0;
        for (var star = 1; star <= UnitData.MaxStar; star++)
        {
            if (star != card.Star)
                sum += GetAvgUnitValue(star, card.IdCard, depth);
        }

        return sum / (UnitData.MaxStar - 1);
    }

    private int GetAvgUnitValue(int star, int excludeIdCard, int depth)
    {
        var sum = 0;
        var count = 0;
        foreach (var idCard in IdCards)
        {
            if (idCard == excludeIdCard)
                continue;

            sum += GetValue(ToKey(idCard, star), depth);
            count++;
        }

        return count == 0 ? 0 : sum / count;
    }

    private int GetBestValue(int star, int excludeIdCard, int depth)
    {
        if (star is < 1 or > UnitData.MaxStar)
            return 0;
        if (bestValues[star - 1] != 0)
            return bestValues[star - 1];

        var best = 0;
        foreach (var idCard in IdCards)
        {
            if (idCard != excludeIdCard)
                best = Math.Max(best, GetValue(ToKey(idCard, star), depth));
        }

        return bestValues[star - 1] = best;
    }

    private int GetCombatValue()
    {
        var sum = 0;
        foreach (var (key, count) in cardCount)
            sum += count * GetValue(key, 0);
        return sum;
    }

    /// <summary>What the board would be worth if a card were one power stronger.</summary>
    private int SimulatePowerUpCombatValue(int idCard)
    {
        var idOrigin = CardStats.GetOriginIdCard(idCard);
        var sum = 0;
        foreach (var (key, count) in cardCount)
        {
            var (id, star) = FromKey(key);
            if (id != idCard && id != idOrigin)
            {
                sum += count * GetValue(key, 0);
                continue;
            }

            var (level, power) = Stats[id];
            sum += count * GetValue(this.GetConstCard(id, level, star, power + 1)!);
        }

        return sum;
    }

    /// <summary>The power-up that gains most for its mana.</summary>
    private (int IdCard, float Gain, int Cost) GetBestPowerUpCard(int currentValue)
    {
        var best = (IdCard: 0, Gain: 0f, Cost: 0);
        foreach (var (idCard, (_, power)) in Stats)
        {
            if (power >= PowerUpLimit || Player.Deck.GetSlotByCard(CardStats.GetOriginIdCard(idCard)) == null)
                continue;

            var cost = ConstTableHelper.GetPowerUpCost(power + 1);
            var gain = (float)(SimulatePowerUpCombatValue(idCard) - currentValue) / cost;
            if (gain > best.Gain)
                best = (idCard, gain, cost);
        }

        return best;
    }
}
