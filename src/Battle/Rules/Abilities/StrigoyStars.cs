namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// A Strigoy drinks as many stars of a unit as it has itself, and leaves them there as strength. They go on with every merge, up to what
/// its card counts.
/// </summary>
public static class StrigoyStars
{
    /// <summary>In every refresh of the boards.</summary>
    public static void Strengthen(UnitData unit)
    {
        if (unit.StrigoyStarCnt >= 1)
            unit.AddSelfEnchant(BuffType.BuffDmgUpStrigoy, unit.StrigoyStarCnt * GetConstCard(unit.StrigoyCardKey).GetStrigoyBuffValue());
    }

    /// <summary>Whether a unit has so much of this strength that no more would count.</summary>
    public static bool IsFull(UnitData strigoy, UnitData target) => target.StrigoyStarCnt >= strigoy.ConstCard!.ActionTypeArg02;

    /// <summary>The stars that the Strigoy drinks, and all that either unit had got before, stay with what is left of the target.</summary>
    public static void Drink(UnitData strigoy, UnitData target)
    {
        var (record, card) = (target.GetSyncData(), strigoy.ConstCard!);
        record.NextStrigoyStarCnt = Math.Min(strigoy.Star + target.StrigoyStarCnt + strigoy.StrigoyStarCnt, card.ActionTypeArg02);
        record.StrigoyCardKey = ConstCard.ToKey(card.IdCard, card.Lv, 1, 1, card.RuleType);
    }

    /// <summary>Those of two merged units go on with the target.</summary>
    public static void Join(UnitData source, UnitData target)
    {
        var record = target.GetSyncData();
        record.NextStrigoyStarCnt = AddStrigoyCount(source, target);
        record.StrigoyCardKey = GetStrigoyCardKey(source, target);
    }

    /// <summary>Some arrive at a unit that stays.</summary>
    public static void AddStrigoyStar(UnitData unit, int stars) =>
        unit.StrigoyStarCnt = Math.Min(unit.StrigoyStarCnt + stars, GetConstCard(unit.StrigoyCardKey).GetStrigoyMaxStarCount());

    /// <summary>The card that counts for both units from now on.</summary>
    public static long GetStrigoyCardKey(UnitData source, UnitData target) =>
        source.StrigoyCardKey != 0 ? source.StrigoyCardKey : target.StrigoyCardKey;

    private static int AddStrigoyCount(UnitData source, UnitData target)
    {
        if (source.StrigoyStarCnt < 1 && target.StrigoyStarCnt < 1)
            return 0;

        var card = GetConstCard(target.StrigoyCardKey != 0 ? target.StrigoyCardKey : source.StrigoyCardKey);
        return Math.Min(target.StrigoyStarCnt + source.StrigoyStarCnt, card.GetStrigoyMaxStarCount());
    }

    /// <summary>Its numbers say how many stars count, and what each is worth.</summary>
    private static ConstCard GetConstCard(long cardKey)
    {
        if (cardKey == 0)
            throw new LogicException("StrigoyCardKey is 0", -75454);
        if (ConstCard.GetData(cardKey) is { } card)
            return card;

        var (idCard, lv, star, power, ruleType) = ConstCard.FromKey(cardKey);
        throw new LogicException(
            $"strigoy const card not found. (id_card:{idCard}, lv:{lv}, star:{star}, power:{power}, rule_type:{(int)ruleType})",
            -75453
        );
    }
}
