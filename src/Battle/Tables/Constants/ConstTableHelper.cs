namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.Utils;

/// <summary>Small rules over tables that host, bots and card windows share.</summary>
public static class ConstTableHelper
{
    private static readonly ConstCache<int, IReadOnlyList<int>> CacheListIdBoss = new();
    private static readonly ConstCache<int, IReadOnlyList<int>> cacheListIdBossInf = new();

    /// <summary>Mana to raise a deck slot to this power.</summary>
    public static int GetPowerUpCost(int cardPower) =>
        cardPower switch
        {
            2 => ConstCommon.mana_power_up_2,
            3 => ConstCommon.mana_power_up_3,
            4 => ConstCommon.mana_power_up_4,
            _ => ConstCommon.mana_power_up_5,
        };

    /// <summary>The level at which players get cards of this grade, and from which their attributes grow.</summary>
    public static int GetStartCardLvByGrade(int grade) =>
        grade switch
        {
            1 => 1,
            2 => 3,
            3 => 6,
            4 => 9,
            5 => 11,
            _ => throw new HostException($"Invalid grade. ({grade})", -75073),
        };

    /// <summary>Bosses that may come in a band and round, in table order.</summary>
    public static IReadOnlyList<int> GetListIdBoss(int idBand, int round)
    {
        var key = ToKey(idBand, round);
        return CacheListIdBoss.TryGetValue(key, out var cached)
            ? cached
            : CacheListIdBoss.GetOrAdd(key, ListBosses(idBand, round, static mob => mob.round_min));
    }

    /// <summary>The same for co-op and race track, which have their bosses earlier or later.</summary>
    public static IReadOnlyList<int> GetListIdBossInf(int idBand, int round)
    {
        var key = ToKey(idBand, round);
        return cacheListIdBossInf.TryGetValue(key, out var cached)
            ? cached
            : cacheListIdBossInf.GetOrAdd(key, ListBosses(idBand, round, static mob => mob.inf_min));
    }

    /// <summary>Sums the runes of a card by what they improve. Those of other cards are skipped, unless the card is 0.</summary>
    public static Dictionary<RuneBuffKey, int>? SummaryRune(IEnumerable<(int IdRune, int Lv)>? runes, int idCard)
    {
        if (runes is null)
            return null;

        Dictionary<RuneBuffKey, int> sums = [];
        foreach (var (idRune, lv) in runes)
        {
            if (lv == 0)
                continue;

            var (owner, buffKey, value) = ConstRune.Get(idRune, lv);
            if (idCard != 0 && owner != idCard)
                HostLogger.Log(LogLevel.Warning, $"장착 할 수 없는 Rune. (id_card: {idCard}, id_rune: {idRune})");
            else
                sums[buffKey] = sums.GetValueOrDefault(buffKey) + value;
        }

        return sums;
    }

    /// <summary>A card attribute as the player has it, runes included.</summary>
    public static int RefineBasisValue(
        int lv,
        int star,
        int power,
        tc_card_attr attr,
        int startLv,
        IEnumerable<(int IdRune, int Lv)>? runes
    ) => ApplyRunes(ConstCard.ModifyBasisValue(lv, star, power, attr, startLv), attr.type, runes);

    public static int ApplyRunes(int value, string attrType, IEnumerable<(int IdRune, int Lv)>? runes)
    {
        foreach (var (buffKey, sum) in SummaryRune(runes, 0) ?? [])
            value = ApplyRune(value, attrType, buffKey, sum);

        return value;
    }

    /// <summary>What a rune's value makes of an attribute: itself, where the rune improves something else.</summary>
    public static int ApplyRune(int originValue, string attrType, RuneBuffKey buffKey, int buffValue)
    {
        var percent = (int)((long)originValue * buffValue / 10000);
        switch (buffKey, attrType)
        {
            case (
                RuneBuffKey.rune_dmg_up,
                "atk_proj"
                    or "atk_rnd_proj"
                    or "atk_dmg_up"
                    or "unique_cleopatra"
                    or "debuff_fire"
                    or "debuff_poison"
                    or "mine_normal"
            ):
            case (RuneBuffKey.rune_near_dmg_add, "buff_dmg_add"):
                return originValue + percent;

            case (RuneBuffKey.rune_interval_down, "interval"):
            case (
                RuneBuffKey.rune_transform_time_down,
                "unique_moa"
                    or "unique_liron"
                    or "unique_daron"
                    or "unique_charonn"
                    or "unique_firon"
                    or "unique_rita"
            ):
            case (RuneBuffKey.rune_skill_mana_down, "unique_laura"):
            case (RuneBuffKey.rune_cooltime_down, "skill_cooltime"):
            case (RuneBuffKey.rune_sp_debuff_decrease, "debuff_dmg_down"):
                return originValue - percent;

            case (RuneBuffKey.rune_critical_rate_add, "critical_rate"):
            case (RuneBuffKey.rune_critical_dmg_add, "critical_dmg"):
            case (RuneBuffKey.rune_interval_mana_add, "produce_mana"):
            case (RuneBuffKey.rune_combine_mana_add or RuneBuffKey.rune_combine_mana_produce, "expire_produce_mana"):
            case (RuneBuffKey.rune_near_spd_atk, "buff_spd_atk_up"):
            case (RuneBuffKey.rune_near_critical_rate, "buff_critical_rate_up"):
            case (RuneBuffKey.rune_near_slow, "debuff_slow"):
            case (RuneBuffKey.rune_near_instant_death, "debuff_instant_death"):
            case (RuneBuffKey.rune_sp_proj_add, "unique_mafdet"):
            case (RuneBuffKey.rune_sp_atk_multi_target, "atk_multi_target"):
            case (RuneBuffKey.rune_sp_atk_critical_rate_up, "critical_rate"):
                return originValue + buffValue;

            case (RuneBuffKey.rune_sp_proj_add, "dummy_bp_i"): // counts in basis points
                return originValue + buffValue * 10000;

            // One of the card's outcomes gets likelier, and all share what is then more than 100 %.
            case (RuneBuffKey.rune_sp_summon_transform_rate, "summon_transform"):
                return (int)((originValue + buffValue) * 10000L / (10000 + buffValue));
            case (RuneBuffKey.rune_sp_summon_transform_rate, "summon_transform_2"):
                return (int)(originValue * 10000L / (10000 + buffValue));

            case (< RuneBuffKey.rune_dmg_up or > RuneBuffKey.rune_sp_charge_skill_cost, _):
                HostLogger.Log(LogLevel.Error, $"invalid RuneBuffKey. ({buffKey})");
                return originValue;

            default:
                return originValue;
        }
    }

    private static int ToKey(int idBand, int round) => (idBand << 16) + round;

    private static int[] ListBosses(int idBand, int round, Func<tc_mob, int> firstRound) =>
        [
            .. Tables
                .Mob.Where(mob => mob.type == (int)MobType.Boss && firstRound(mob) <= round)
                .Where(mob => mob.id_band_min <= idBand && (mob.id_band_max == 0 || mob.id_band_max >= idBand))
                .Select(mob => mob.id_mob),
        ];
}
