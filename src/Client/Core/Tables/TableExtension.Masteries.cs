using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Texts;

/// <content>Masteries: what each one does, and what its line costs.</content>
public static partial class TableExtension
{
    public const int MaxMasteryCount = 27;

    /// <summary>Up to here each line has a price.</summary>
    public const int MaxMasteryFiniteLine = 8;

    /// <summary>Takes all points that are left.</summary>
    public const int MaxMasteryInfiniteLine = 9;

    /// <summary>What the first lines cost, each in turn.</summary>
    public static readonly IReadOnlyList<int> MaxMasteryPointsForLine = PresetSync.PointsForMasteryLine;

    public enum EMasteryBuffType
    {
        undefined = 0,
        stat = 1,
        ability = 2,
    }

    /// <summary>The effect of a mastery. The table holds the member's name; battles number them differently.</summary>
    public enum EMasteryBuffKey
    {
        undefined = 0,
        add_atk_proj = 1,
        add_spd_atk = 2,
        add_critical_rate = 3,
        add_critical_dmg = 4,
        add_mana_on_start = 5,
        spawn_star2_on_first = 6,
        spawn_star3_on_first = 7,
        free_skill_on_first = 8,
        rate_add_mana_on_combine = 9,
        add_mana_on_kill_by_critical = 10,
        add_atk_proj_star4_or_under = 11,
        add_atk_proj_star5_or_over = 12,
        add_10_mana_per_n_sec = 13,
        add_damage_mob_type_all = 14,
        add_damage_mob_type_3 = 15,
        add_n_mana_on_combine = 16,
        reduce_summon_mana = 17,
        reduce_skill_mana = 18,
        add_n_mana_per_5_sec = 19,
        reduce_skill_cooltime = 20,
        add_damage_mob_type_4 = 21,
        spawn_mob_hp_down = 22,
    }

    public static EMasteryBuffKey GetBuffKey(this tc_mastery row) =>
        Enum.TryParse<EMasteryBuffKey>(row.buff_key, out var key) ? key : default;

    public static EMasteryBuffType GetBuffType(this tc_mastery row) =>
        row.buff_type switch
        {
            "stat" => EMasteryBuffType.stat,
            "ability" => EMasteryBuffType.ability,
            _ => EMasteryBuffType.undefined,
        };

    public static string GetBuffIconByBuffKey(this TableMastery? container, EMasteryBuffKey key) =>
        container?.FirstOrDefault(row => row.buff_key == key.ToString())?.rid_icon ?? "";

    /// <summary>The text id that names the value which a mastery raises; empty for abilities.</summary>
    public static string GetStatDescriptionByBuffKey(this TableMastery _, EMasteryBuffKey key) =>
        key switch
        {
            EMasteryBuffKey.add_atk_proj => "stat_atk_proj",
            EMasteryBuffKey.add_spd_atk => "stat_spd_atk",
            EMasteryBuffKey.add_critical_rate => "stat_critical_rate",
            EMasteryBuffKey.add_critical_dmg => "stat_critical_dmg",
            EMasteryBuffKey.add_n_mana_on_combine => "stat_mana_on_combine",
            EMasteryBuffKey.reduce_summon_mana => "stat_reduce_summon_mana",
            EMasteryBuffKey.reduce_skill_mana => "stat_reduce_skill_mana",
            EMasteryBuffKey.add_n_mana_per_5_sec => "stat_mana_per_5_sec",
            _ => "",
        };

    /// <summary>What a mastery does, with its amount.</summary>
    public static TextSetter.Setter GetDescription(this tc_mastery row) =>
        TableMasteryUtility.GetValueText(row.GetBuffKey(), row.amt) is { Length: > 0 } value
            ? TextSetter.FromFormat(row.sid_info, value)
            : TextSetter.FromSid(row.sid_info);

    /// <summary>Spends points from the first line on, on a random mastery of each.</summary>
    public static List<(int Slot, int Points)> GetRandomMasteries(this TableMastery container, int points)
    {
        var random = new RandomEngine();
        var chosen = new List<(int, int)>();
        foreach (var line in container.GroupBy(static row => row.line).OrderBy(static rows => rows.Key))
        {
            var cost = line.Key > MaxMasteryFiniteLine ? int.MaxValue : MaxMasteryPointsForLine.ElementAtOrDefault(line.Key - 1);
            var spent = Math.Min(cost, points);
            chosen.Add((random.GetRandomElement(line)!.slot, spent));
            if (spent < cost)
                break;

            points -= spent;
        }

        return chosen;
    }

    public static class TableMasteryUtility
    {
        /// <summary>The amount as the mastery's text shows it: a number, a share, or nothing where the text says it all.</summary>
        public static string GetValueText(EMasteryBuffKey key, int value) =>
            key switch
            {
                EMasteryBuffKey.spawn_star2_on_first or EMasteryBuffKey.spawn_star3_on_first or EMasteryBuffKey.free_skill_on_first => "",
                EMasteryBuffKey.add_10_mana_per_n_sec => Numerals.Write(value / 1000.0, 2),
                EMasteryBuffKey.undefined
                or EMasteryBuffKey.add_mana_on_start
                or EMasteryBuffKey.add_mana_on_kill_by_critical
                or EMasteryBuffKey.add_n_mana_on_combine
                or EMasteryBuffKey.add_n_mana_per_5_sec
                or > EMasteryBuffKey.spawn_mob_hp_down => $"{value}",
                _ => Numerals.WriteShare(value / 10000.0, 2),
            };
    }
}
