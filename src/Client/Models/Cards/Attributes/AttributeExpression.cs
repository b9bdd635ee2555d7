namespace Vorn.Tiel.Model;

using System;
using Vorn.Table;
using static Vorn.Tiel.Model.EAttributeType;

/// <summary>Finds the words for an attribute of a card: tables keep each of them in a unit of its own.</summary>
public sealed class AttributeExpression(TableFacade tableFacade)
{
    /// <param name="extra1">A least value, or whom the attribute summons.</param>
    public IExpression GetExpression(EAttributeType type, long value, long nextValue, long simulationValue, int extra1) =>
        type switch
        {
            dps => new ShareExpression(value, nextValue, simulationValue, 1000, 1),
            atk_rnd_proj => new RangeExpression(value, nextValue, simulationValue, most => (int)(most / 10000.0 * extra1)),
            atk_dmg_up => new RangeExpression(value, nextValue, simulationValue, _ => extra1),
            summon_mob_ally or combine_summon_mob_ally => new ShareExpression(
                value,
                nextValue,
                simulationValue,
                10000,
                tableFacade.GetTable<TableMob>()[extra1].atk
            ),
            skill_tervo => new ShareExpression(
                value,
                nextValue,
                simulationValue,
                10000,
                tableFacade.GetTable<TableMobVital>()[extra1, 1].hp_basis_pvp
            ),
            combine_teddy => new ErrorExpression(),
            _ when IsUnspoken(type) => throw new ArgumentException($"Nothing can be said about {type}."),
            _ when FindWords(type) is { } sid => new SidExpression(sid),
            _ when Enum.IsDefined(type) && GetScale(type) is var (divideValue, decimalPlaces) => new BaseExpression(
                value,
                nextValue,
                simulationValue,
                divideValue,
                decimalPlaces
            ),
            _ => new ErrorExpression(),
        };

    /// <summary>In what part of its unit a number is kept, and how many decimals it shows.</summary>
    private static (int DivideValue, int DecimalPlaces) GetScale(EAttributeType type) =>
        type switch
        {
            dummy
            or atk_proj
            or atk_chain
            or mine_normal
            or target_random_cnt
            or buff_dmg_add
            or buff_produce_mana
            or debuff_poison
            or debuff_fire
            or dmg_up_amt
            or produce_mana
            or expire_produce_mana
            or gain_mana
            or unique_cleopatra
            or unique_mafdet
            or unique_venus
            or unique_kalaratri
            or unique_laura
            or unique_kubaba
            or unique_isolde
            or combine_produce_mana
            or combine_skill_cost_reduce
            or combine_control_mana
            or combine_hermes_coop
            or combine_dispell
            or combine_cleopatra
            or combine_bes_coop
            or card_skill_cost => (1, 0),
            dummy_bp_i
            or atk_chain_link
            or atk_multi_target
            or target_random_cnt_bp
            or mana_gain_by_atk
            or combine_cynthia
            or combine_persephone
            or combine_persephone_coop
            or passive_buff_cell
            or passive_buff_host => (10000, 0),
            dummy_bp_d => (10000, 1),
            dummy_bp_2 => (100, 2),
            atk_debuff_area
            or debuff_fire_star_down
            or duration
            or unique_moa
            or unique_liron
            or unique_daron
            or unique_charonn
            or unique_firon
            or unique_jacheongbi
            or unique_pantheon
            or unique_rita
            or combine_kratos
            or combine_mafdet
            or combine_melpomene
            or combine_freeze
            or combine_redheart
            or combine_greenheart
            or skill_cooltime
            or skill_silence
            or card_skill_cooltime => (1000, 1),
            splash => (100000, 1),
            spd_atk or interval => (1000, 2),
            buff_dmg_up or debuff_freeze or dmg_up_freeze or dmg_up_hp_less => (100, 0),
            _ => (100, 1),
        };

    /// <summary>The text of what isn't a number.</summary>
    private static string? FindWords(EAttributeType type) =>
        type switch
        {
            atk_disable => "stat_atk_disable",
            critical_disable => "stat_critical_disable",
            target_mob_lead
            or target_mob_lead_not_poison
            or target_mob_lead_not_weak
            or target_mob_lead_not_slow
            or target_mob_lead_not_brittle
            or target_opposite_mob_lead_not_weak
            or target_opposite_mob_lead_not_strong => "stat_target_mob_lead",
            target_mob_random => "stat_target_mob_random",
            target_mob_hp => "stat_target_mob_hp",
            target_mob_hp_less => "stat_target_mob_hp_less",
            target_enemy_random => "stat_target_enemy_random",
            target_enemy_all => "stat_target_enemy_all",
            target_ally_random or target_ally_random_not_shield_once or target_ally_random_debuff => "stat_target_ally_random",
            target_ally_all => "stat_target_ally_all",
            target_ally_near => "stat_target_ally_near",
            target_all_random or target_all_random_not_shield_once or target_all_random_debuff => "stat_target_all_random",
            target_road => "stat_target_road",
            range_3x3 => "stat_range_3x3",
            range_5x5 => "stat_range_5x5",
            range_7x7 => "stat_range_7x7",
            _ => null,
        };

    /// <summary>What only battles understand.</summary>
    private static bool IsUnspoken(EAttributeType type) =>
        type
            is enchant_buff
                or enchant_buff_near
                or enchant_proj_near
                or critical_push
                or proj_type
                or range_full
                or buff_shield_immune
                or summon_dispell_near
                or unique_ymir
                or unique_pietas
                or unique_yami
                or combine_normal
                or combine_switch
                or combine_guiltyne
                or combine_guiltyne_coop
                or combine_purpleheart
                or combine_mona
                or combine_neamhain
                or combine_hades
                or combine_yami_buff
                or combine_gegute_champ
                or tgt_combine_fix_id_card
                or skill_dispell
                or card_skill_gegute_champ;
}
