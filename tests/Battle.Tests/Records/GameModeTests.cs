namespace Vorn.Tiel.Host.Tests.Records;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Utils;

public class GameModeTests
{
    [Fact]
    public void Every_mode_has_a_rule_family_and_a_name_that_leads_back_to_it()
    {
        foreach (var mode in Enum.GetValues<GameMode>().Skip(1))
        {
            Assert.NotEqual(RuleType.Invalid, mode.ToRuleType());
            Assert.Equal(mode, GameModeExtension.ToEnum(mode.ToString()));
            Assert.Equal(mode.HasTag_ManaCap(), mode.ToRuleType() == RuleType.PvpChallengeMana);
            Assert.Equal(mode.HasTag_Challenge(), mode.HasAttr_IdPreset());
        }
    }

    [Theory]
    [InlineData("PVP_RANDOM")]
    [InlineData(" pvp_random")]
    [InlineData("1")]
    [InlineData("invalid")]
    [InlineData("")]
    [InlineData(null)]
    public void Text_that_is_no_mode_has_no_traits(string? name)
    {
        var mode = GameModeExtension.ToEnum(name);
        Assert.Equal(GameMode.invalid, mode);
        Assert.False(mode.HasTag_Pvp() || mode.HasAttr_IdRaid() || ((GameMode)120).HasTag_Pvp());
        Assert.Equal(0, mode.GetAttr_Int(GameModeAttr.id_raid));
    }

    [Fact]
    public void Five_bosses_make_a_round_of_a_boss_rush() =>
        Assert.Equal(5, GameRuleHelper.GetWavePerRound(GameMode.challenge_boss_rush_01));

    [Fact]
    public void A_list_attribute_has_no_number_and_each_caller_gets_a_list_of_its_own()
    {
        var mode = GameMode.challenge_ban_role_03;
        Assert.True(mode.HasAttr_BanRole());
        Assert.Equal(0, mode.GetAttr_Int(GameModeAttr.ban_role));
        Assert.Null(mode.GetAttr_ListInt(GameModeAttr.ban_grade));

        mode.GetAttr_ListInt(GameModeAttr.ban_role)!.Clear();
        Assert.Equal([4, 5], mode.GetAttr_ListInt(GameModeAttr.ban_role));
    }
}
