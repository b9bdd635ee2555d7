namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>
/// The global numbers of a battle. They hold their built-in values from the start; <see cref="Init"/> overrides them from
/// the host table once, before any battle, and nothing changes them afterwards.
/// </summary>
public static partial class ConstCommon
{
    /// <summary>Card that stands for a unit without a card.</summary>
    public const int blank_id_card = 11095;

    /// <summary>Card that stands for a tower without a card.</summary>
    public const int blank_id_tower = 21002;

    /// <summary>Time that a unit takes to turn when the mad clown changes it.</summary>
    public const int mad_clown_transform_delay = 900;

    /// <summary>Time that a unit takes to turn when the janus cube changes it.</summary>
    public const int janus_cube_transform_delay = 0;

    /// <summary>Length of the owl's speed rune.</summary>
    public static int rune_sp_owl_spd_up_duration { get; private set; } = 10000;

    /// <summary>Tick from which the battle is ended with the player who leads.</summary>
    public static int force_stop_tick => force_stop_sec * 1000;

    /// <summary>Attacks whose projectiles never shoot ahead at predicted hit points.</summary>
    public static (int IdCard, int AttackNum)[] array_proj_except_predicted_hp { get; private set; } = [];

    /// <summary>Cards that the rules put on boards without a slot in any deck.</summary>
    public static List<int> rule_static_card_ids { get; private set; } = [];

    /// <summary>Reads all constants from the host table. What the table lacks gets its built-in value.</summary>
    /// <exception cref="FormatException">A list holds something else than numbers; constants further down keep their values.</exception>
    public static void Init()
    {
        Init_Battle();
        rune_sp_owl_spd_up_duration = GetValue("rune_sp_owl_spd_up_duration ", 10000); // the key ends in a blank
        array_proj_except_predicted_hp = ToPairs(proj_except_predicted_hp);

        Init_RedStar();
        Init_Freezer();
        Init_MadCrown();
        Init_PurpleHeartKing();
        Init_JanusCube();
        Init_SniperQueen();
        Init_BurningSphere();
        Init_PurpleHeartQueen();
        Init_Destroyer();
        Init_HourGlassFreeze();
        rule_static_card_ids =
        [
            janus_cube_summon_unit,
            purple_heart_king_summon_unit,
            loki_summon_unit,
            laura_summonee_card_id,
            davi_champ_doroz_presenter_card_id,
            davi_champ_angel_presenter_card_id,
        ];

        Init_Push();
        DerivePush();
    }

    private static int GetValue(string key, int builtIn) =>
        int.TryParse(Tables.CommonHost.GetValue(key, false)?.v, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
            ? value
            : builtIn;

    private static string GetStrValue(string key, string builtIn) =>
        Tables.CommonHost.GetValue(key, false) is { } row ? row.v ?? "" : builtIn;

    private static (int, int)[] ToPairs(string text)
    {
        if (text.Length == 0)
            return [];

        var numbers = IntegerList.Parse(text);
        if (numbers.Length % 2 != 0)
            throw new FormatException($"Expected pairs of numbers: {text}");

        var pairs = new (int, int)[numbers.Length / 2];
        for (var i = 0; i < pairs.Length; i++)
            pairs[i] = (numbers[2 * i], numbers[2 * i + 1]);

        return pairs;
    }
}
