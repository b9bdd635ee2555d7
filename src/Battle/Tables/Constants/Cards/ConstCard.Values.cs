namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>The numbers of attribute rows: a basis that grows with level, power and star, and rows that stand for a buff.</summary>
public sealed partial class ConstCard
{
    private static readonly FrozenDictionary<string, BuffType> BuffKeywords = new Dictionary<string, BuffType>
    {
        ["buff_dmg_up"] = BuffType.BuffDmgUp,
        ["buff_dmg_up_tower"] = BuffType.BuffDmgUpTower,
        ["buff_dmg_add"] = BuffType.BuffDmgAdd,
        ["buff_spd_atk_up"] = BuffType.BuffSpeedUp,
        ["buff_spd_atk_up_ex"] = BuffType.BuffSpeedUpEx,
        ["buff_spd_atk_up_tower"] = BuffType.BuffSpeedUpTower,
        ["buff_critical_rate_up"] = BuffType.BuffCriticalRateUp,
        ["buff_critical_rate_up_tower"] = BuffType.BuffCriticalRateUpTower,
        ["buff_shield_immune"] = BuffType.ShieldImmune,
        ["buff_strong"] = BuffType.BuffStrong,
        ["debuff_slow"] = BuffType.DebuffSlow,
        ["debuff_slow_ex"] = BuffType.DebuffSlowEx,
        ["debuff_poison"] = BuffType.DebuffPoison,
        ["debuff_fire"] = BuffType.DebuffFire,
        ["debuff_bomb"] = BuffType.DebuffBomb,
        ["debuff_weak"] = BuffType.DebuffWeak,
        ["debuff_brittle"] = BuffType.DebuffBrittle,
        ["debuff_dmg_down"] = BuffType.DebuffDmgDown,
        ["debuff_critical_rate_down"] = BuffType.DebuffCriticalRateDown,
        ["debuff_instant_death"] = BuffType.DebuffInstantDeath,
        ["debuff_mob_heal"] = BuffType.DebuffMobHeal,
        ["debuff_mana_burn"] = BuffType.DebuffManaBurn,
    }.ToFrozenDictionary();

    /// <summary>The words of rows that stand for a buff.</summary>
    internal static IEnumerable<string> BuffNames => BuffKeywords.Keys;

    /// <summary>A row's basis at a level, star and power. Levels count from the one at which cards of the grade start.</summary>
    public static int ModifyBasisValue(int lv, int star, int power, tc_card_attr attr, int startLv)
    {
        var value = Grow(attr.basis, attr.lv_type, attr.lv_amt, lv - startLv);
        value = Grow(value, attr.power_type, attr.power_amt, power - 1);
        return Grow(value, attr.star_type, attr.star_amt, star - 1);
    }

    /// <summary>The same for a card or its action.</summary>
    public static int GetValue(ConstBaseAction action, tc_card_attr attr, int startLv)
    {
        action.GrowsWithPower |= attr.power_type != 0;
        return ModifyBasisValue(action.Lv, action.Star, action.Power, attr, startLv);
    }

    /// <summary>The same for the row of an id; 0 without one.</summary>
    public static int GetBasisValue(ConstBaseAction action, int idCardAttr, int startLv) =>
        idCardAttr == 0 ? 0 : GetValue(action, Tables.CardAttr[idCardAttr], startLv);

    /// <summary>Reads a row as a buff; none without an id.</summary>
    public static (BuffType BuffType, int Value) GetBuffAttr(ConstBaseAction action, int idCardAttr, int startLv) =>
        idCardAttr == 0 ? default : GetBuffAttr(action, Tables.CardAttr[idCardAttr], startLv);

    public static (BuffType BuffType, int Value) GetBuffAttr(ConstBaseAction action, tc_card_attr attr, int startLv) =>
        BuffKeywords.TryGetValue(attr.type, out var buffType)
            ? (buffType, GetValue(action, attr, startLv))
            : throw new HostException($"invalid buff type : {attr.type}", -75287);

    /// <summary>Reads two rows as a buff and its duration. Only instant death names the kinds of mobs that it reaches.</summary>
    public static (BuffType BuffType, int Value, int Duration, int MobTypes) GetBuffAttr(
        ConstBaseAction action,
        int idValue,
        int idDuration,
        int startLv
    )
    {
        if (idValue == 0)
            return default;

        var attr = Tables.CardAttr[idValue];
        var (buffType, value) = GetBuffAttr(action, attr, startLv);
        var mobTypes = buffType == BuffType.DebuffInstantDeath ? CreateMobTarget(attr) : 0;
        return (buffType, value, idDuration < 1 ? 0 : GetBasisValue(action, idDuration, startLv), mobTypes);
    }

    /// <summary>The kinds of mobs that a row's first four columns switch on, one bit for each.</summary>
    public static int CreateMobTarget(tc_card_attr attr) =>
        Bit(attr.x1, MobType.Normal) | Bit(attr.x2, MobType.Big) | Bit(attr.x3, MobType.Boss) | Bit(attr.x4, MobType.RaidBoss);

    private static int Bit(int column, MobType mobType) => column > 0 ? 1 << (int)mobType : 0;

    /// <summary>
    /// Host and clients cut the fraction off after every step, so the last bit counts: keep the order of the operations and
    /// their double precision.
    /// </summary>
    private static int Grow(int value, int type, int amount, int steps) =>
        type switch
        {
            1 => (int)(value * (1 + amount / 10000.0 * steps)),
            2 => (int)(Math.Pow(1 + amount / 10000.0, steps) * value),
            3 => value + steps * amount,
            4 => value - steps * amount,
            5 => (int)(value / (1 + (double)steps * amount / 10000.0)),
            _ => value,
        };
}
