namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Some units save up time, ten blocks a second, up to what their card holds. Each second makes them stronger, and a full glass changes how
/// they attack. The blocks go on with a unit that changes its stars.
/// </summary>
internal static class TimeBlocks
{
    private const int TimeBlockPerSec = 10;
    private const int TimeBlockDeltaTick = 100;

    public static void Update(UnitData unit, int tick)
    {
        if (unit.ConstCard is not { TimeBlockMax: not 0 } card || card.TimeBlockUseType == TimeBlockUseType.None)
            return;

        if (unit.LastTimeBlockTick == 0)
            unit.LastTimeBlockTick = tick;
        while (unit.LastTimeBlockTick + TimeBlockDeltaTick < tick)
        {
            unit.TimeBlock = Math.Min(unit.TimeBlock + 1, card.TimeBlockMax);
            unit.LastTimeBlockTick += TimeBlockDeltaTick;
        }
    }

    /// <summary>Once a step, while the unit's numbers are made.</summary>
    public static void Strengthen(UnitData unit, ConstCard card)
    {
        if ((card.TimeBlockUseType & TimeBlockUseType.DamageUp) != 0)
            unit.ChangeAttackDamage(GetTimeBlockValue(unit, card.TimeBlockDamageUp));
        if (IsFullFor(TimeBlockUseType.DamageUpAtMax, unit, card))
            unit.ChangeAttackDamage(card.TimeBlockDamageUpAtMax);
    }

    /// <summary>Whether the unit's glass is full, and its card has a use for that.</summary>
    public static bool IsFullFor(TimeBlockUseType use, UnitData unit, ConstCard card) =>
        (card.TimeBlockUseType & use) != 0 && unit.TimeBlock >= card.TimeBlockMax;

    /// <summary>What a unit hands on to one of other stars. With fewer of them, a card may hold fewer blocks.</summary>
    public static int GetTimeBlock(UnitData unit, int star) =>
        unit.TimeBlock == 0 || ConstLookup.Card(unit.RuleType, unit.IdCard, unit.Lv, star, unit.Power) is not { } card
            ? 0
            : Math.Min(card.TimeBlockMax, unit.TimeBlock);

    private static int GetTimeBlockValue(UnitData unit, int valuePerSecond) =>
        (int)((long)valuePerSecond * unit.TimeBlock / TimeBlockPerSec);
}
