namespace Vorn.Tiel.Host.Tests.Constants;

using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

public sealed class RuneAndItemTests : OwnTables
{
    [Theory]
    [InlineData(1, 5, 140)]
    [InlineData(2, 5, 146)]
    [InlineData(3, 5, 4100)]
    [InlineData(4, 5, -3900)]
    [InlineData(5, 5, 71)]
    [InlineData(0, 5, 100)]
    [InlineData(3, 1, 100)]
    [InlineData(3, 0, 0)]
    public void Runes_grow_by_their_rule(int rule, int lv, int expected) =>
        Assert.Equal(
            expected,
            ConstRune.ModifyBasisValue(
                new()
                {
                    basis = 100,
                    lv_type = rule,
                    lv_amt = 1000,
                },
                lv
            )
        );

    [Fact]
    public void A_card_sums_its_own_sound_runes()
    {
        Map.rune.Insert(
            new()
            {
                id_rune = 1,
                id_card = 5,
                basis = 100,
                buff_key = "RUNE_DMG_UP",
            }
        );
        Map.rune.Insert(
            new()
            {
                id_rune = 2,
                id_card = 5,
                basis = 20,
                buff_key = "rune_dmg_up",
            }
        );
        Map.rune.Insert(
            new()
            {
                id_rune = 3,
                id_card = 6,
                basis = 3,
                buff_key = "rune_dmg_up",
            }
        );
        Map.rune.Insert(
            new()
            {
                id_rune = 4,
                id_card = 5,
                basis = 4,
                buff_key = "1",
            }
        );
        Map.rune.Insert(
            new()
            {
                id_rune = 5,
                id_card = 5,
                basis = 5,
                buff_key = "rune_interval_down",
            }
        );
        Use();

        var sums = ConstTableHelper.SummaryRune([(1, 1), (2, 1), (3, 1), (4, 1), (5, 0), (99, 1)], 5);
        Assert.Equal(120, Assert.Single(sums!).Value);
        Assert.Null(ConstTableHelper.SummaryRune(null, 5));
    }

    [Theory]
    [InlineData("atk_proj", RuneBuffKey.rune_dmg_up, 1150)]
    [InlineData("debuff_fire", RuneBuffKey.rune_dmg_up, 1150)]
    [InlineData("interval", RuneBuffKey.rune_interval_down, 850)]
    [InlineData("unique_firon", RuneBuffKey.rune_transform_time_down, 850)]
    [InlineData("unique_rita", RuneBuffKey.rune_transform_time_down, 850)]
    [InlineData("critical_rate", RuneBuffKey.rune_critical_rate_add, 2500)]
    [InlineData("expire_produce_mana", RuneBuffKey.rune_combine_mana_produce, 2500)]
    [InlineData("unique_laura", RuneBuffKey.rune_skill_mana_down, 850)]
    [InlineData("debuff_dmg_down", RuneBuffKey.rune_sp_debuff_decrease, 850)]
    [InlineData("critical_rate", RuneBuffKey.rune_sp_atk_critical_rate_up, 2500)]
    [InlineData("atk_multi_target", RuneBuffKey.rune_sp_atk_multi_target, 2500)]
    [InlineData("unique_mafdet", RuneBuffKey.rune_sp_proj_add, 2500)]
    [InlineData("summon_transform", RuneBuffKey.rune_sp_summon_transform_rate, 2173)] // 2,500 of 11,500
    [InlineData("atk_proj", RuneBuffKey.rune_interval_down, 1000)]
    [InlineData("atk_proj", RuneBuffKey.rune_sp_charge_skill_cost, 1000)]
    public void A_rune_changes_only_what_it_is_for(string attribute, RuneBuffKey key, int expected) =>
        Assert.Equal(expected, ConstTableHelper.ApplyRune(1000, attribute, key, 1500));

    [Fact]
    public void A_card_attribute_grows_with_its_runes()
    {
        Map.rune.Insert(
            new()
            {
                id_rune = 1,
                id_card = 5,
                basis = 1500,
                buff_key = "rune_dmg_up",
            }
        );
        Use();

        tc_card_attr attribute = new() { type = "atk_proj", basis = 1000 };
        Assert.Equal(1000, ConstTableHelper.RefineBasisValue(1, 1, 1, attribute, 1, null));
        Assert.Equal(1150, ConstTableHelper.RefineBasisValue(1, 1, 1, attribute, 1, [(1, 1)]));
    }

    [Fact]
    public void An_item_is_what_its_keyword_says()
    {
        Map.usable.Insert(
            new()
            {
                id_usable = 1,
                type = "mob_fast",
                x1 = 500,
                x2 = 10000,
                x3 = 7,
            }
        );
        Map.usable.Insert(new() { id_usable = 2, type = "Fast" });
        Use();

        var item = ConstUsable.GetData(1);
        Assert.Equal(
            (UsableType.MobFast, BuffType.BuffSpeedUp, 500, 10000),
            (item.UsableType, item.BuffType, item.BuffValue, item.BuffDuration)
        );
        Assert.Equal((7, 1), (item.MobScoreBp, item.MaxStack));
        Assert.Equal(-75398, Assert.Throws<HostException>(() => ConstUsable.GetData(2)).Code);
        Assert.Throws<NotFoundTableDataException>(() => ConstUsable.GetData(3));
    }

    [Fact]
    public void A_card_that_others_turn_into_counts_as_the_last_of_them()
    {
        Map.card_attr.Insert(
            new()
            {
                id_card_attr = 10,
                type = "summon_transform",
                x1 = 7,
            }
        );
        Map.card.Insert(
            new()
            {
                id_card = 1,
                card_attr_logic_pvp = "2;10",
                card_attr_logic_coop = "2",
            }
        );
        Map.card.Insert(
            new()
            {
                id_card = 3,
                card_attr_logic_pvp = "2",
                card_attr_logic_coop = "10",
            }
        );
        Use();

        Assert.Equal(3, ConstSummary.GetOriginIdCard(7));
        Assert.Equal(1, ConstSummary.GetOriginIdCard(1));
    }
}
