namespace Vorn.Tiel.Host.Tests.Constants;

using System;
using Vorn.Tiel.Host.ConstTable;

public sealed class GlobalConstantsTests : OwnTables
{
    [Fact]
    public void Without_rows_all_constants_have_their_built_in_values()
    {
        Use();

        Assert.Equal(90, ConstCommon.mana_init);
        Assert.Equal(86400000, ConstCommon.force_stop_tick);
        Assert.Equal([40, 80, 100, 80, 60, 40, 20], ConstCommon.array_liron_star_weight);
        Assert.Equal([(13021, 2), (14013, 2)], ConstCommon.array_proj_except_predicted_hp);
        Assert.Equal([11099, 12014, 11096, 11018, 11019, 11020], ConstCommon.rule_static_card_ids);
        Assert.Equal((10000, 50), (ConstCommon.push_require_damage_to_gain_mana, ConstCommon.push_mana_per_damage_bunch));
        Assert.Equal((1006, 30000, 8000), ConstCommon.push_obstacle_02_info);
        Assert.Equal(
            [
                new(0, 10000, 0, 10),
                new(10000, 50000, 10, 20),
                new(50000, 100000, 20, 30),
                new(100000, 1000000, 30, 50),
                new(1000000, 100000000, 50, 100),
                new(100000000, 20000000000, 100, 200),
            ],
            ConstCommon.array_push_spd_cap_per_dps
        );
    }

    [Theory]
    [InlineData(" 120 ", 120)]
    [InlineData("+7", 7)]
    [InlineData("1,200", 90)]
    [InlineData("1.5", 90)]
    [InlineData("", 90)]
    [InlineData(null, 90)]
    [InlineData("2147483648", 90)]
    public void A_row_that_is_no_whole_number_leaves_the_built_in_value(string? text, int expected)
    {
        Set("mana_init", text);
        Use();

        Assert.Equal(expected, ConstCommon.mana_init);
    }

    [Fact]
    public void Rows_override_what_is_derived_from_them()
    {
        Set("force_stop_sec", "600");
        Set("janus_cube_summon_unit", "11100");
        Set("proj_except_predicted_hp", "");
        Set("rune_sp_owl_spd_up_duration ", "500");
        Set("push_spd_cap_per_dps", "50000;20;10000;10");
        Set("push_obtain_mana_per_dmg", "5;6;rest");
        Use();

        Assert.Equal(600000, ConstCommon.force_stop_tick);
        Assert.Equal(11100, ConstCommon.rule_static_card_ids[0]);
        Assert.Empty(ConstCommon.array_proj_except_predicted_hp);
        Assert.Equal(500, ConstCommon.rune_sp_owl_spd_up_duration);
        Assert.Equal([new(0, 10000, 0, 10), new(10000, 50000, 10, 20)], ConstCommon.array_push_spd_cap_per_dps);
        Assert.Equal((5, 6), (ConstCommon.push_require_damage_to_gain_mana, ConstCommon.push_mana_per_damage_bunch));
    }

    [Fact]
    public void Tables_that_a_later_patch_changed_in_their_place_have_to_be_read_again()
    {
        Map.GenerateHash([new("card", "1")]);
        Use();
        Assert.True(Tables.IsInUse(Map));

        Map.GenerateHash([new("card", "2")]);
        Assert.False(Tables.IsInUse(Map));
    }

    [Theory]
    [InlineData("liron_star_weight", "40;80;")]
    [InlineData("purple_heart_queen_weight", "")]
    [InlineData("proj_except_predicted_hp", "1;2;3")]
    [InlineData("push_spd_cap_per_dps", "10000;10;50000")]
    [InlineData("push_obtain_mana_per_dmg", "10000")]
    [InlineData("push_obstacle_03", "1006;5")]
    public void A_malformed_list_fails(string key, string text)
    {
        Set(key, text);

        Assert.Throws<FormatException>(Use);
    }

    [Fact]
    public void Other_tables_bring_back_the_built_in_values_of_what_they_lack()
    {
        Set("mana_init", "120");
        Use();
        Map.common_host.Clear();
        Use();

        Assert.Equal(90, ConstCommon.mana_init);
    }

    private void Set(string key, string? value) => Map.common_host.Insert(new() { k = key, v = value });
}
