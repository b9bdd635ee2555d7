namespace Vorn.Tiel.HostRender.Utility;

using Vorn.CommonData.Enum;
using Vorn.Table;

public sealed class ConversionTests
{
    private readonly TableFacade tables = new(new TableSetting("", "0123456789abcdef"), null!);

    [Fact]
    public void Ticks_and_distances_are_cut_off_not_rounded()
    {
        Assert.Equal((500, 1999, -1, 290), (Ticks(0.5f), Ticks(1.9999f), Ticks(-0.0015f), Ticks(0.29f)));
        Assert.Equal(
            (1.5f, 0.5f, 200000),
            (HrUtility.GetSecondsFromTick(1500), HrUtility.DistanceToMeter(100000), HrUtility.MeterToDistance(1))
        );

        static int Ticks(float seconds) => HrUtility.GetTickFromSeconds(seconds);
    }

    [Theory]
    [InlineData(99999, "99999")]
    [InlineData(123456, "123K")]
    [InlineData(9999999, "9999K")]
    [InlineData(10000000, "10M")]
    [InlineData(-2000000, "-2000000")]
    public void Large_numbers_take_five_places(long number, string text) => Assert.Equal(text, HrUtility.ToDigit5Str(number));

    [Fact]
    public void Rewards_of_endless_battles_follow_the_common_values()
    {
        Set("inf_reward_soul_round", "5");
        Set("inf_reward_gold", "10;20;30");
        Set("inf_reward_gold_default", "100");
        Set("inf_hard_reward_gold", "10;;30");
        Set("raid_token_inf", "5");

        Assert.Equal((0, 1, 2), (Souls(4), Souls(5), Souls(12)));
        Assert.Equal((0, 10, 30, 30), (Gold(0), Gold(1), Gold(3), Gold(7)));
        Assert.Equal((190, 100), (Total(GameMode.inf_random, 4), Total(GameMode.pvp_random, 4)));
        Assert.Equal((0, 5, 10), (Coins(2), Coins(5), Coins(6)));
        Assert.Equal(0, HrUtility.GetObtainGold(tables, GameMode.inf_hard_random, 1));

        int Souls(int round) => HrUtility.GetObtainSoulFromInfMode(tables, GameMode.inf_random, round);
        int Gold(int round) => HrUtility.GetObtainGold(tables, GameMode.inf_random, round);
        int Total(GameMode mode, int round) => HrUtility.GetTotalObtainGold(tables, mode, round);
        int Coins(int round) => HrUtility.GetTotalObtainRaidCoin(tables, round);
        void Set(string key, string value) => tables.GetTableMap().GetTable<TableCommon>().Insert(new tc_common { k = key, v = value });
    }
}
