namespace Vorn.Tiel.Host.Tests.Simulation;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;

public class PushTests
{
    private const int Length = 4_600_000;
    private const int Touch = Length + 2 * Radius;
    private const int Radius = 200_000;

    private readonly QuietBattle battle = new(new BattlePlan { Mode = GameMode.push_random });
    private readonly MobData boss1;
    private readonly MobData boss2;

    public PushTests()
    {
        battle.Step(4000);
        boss1 = battle.Road.GetMobs(1)!;
        boss2 = battle.Opponent.World.Road.GetMobs(2)!;
    }

    /// <summary>The first boss is driven back by 100 a step, the second by 300.</summary>
    [Theory]
    [InlineData(1000, -100, -300)]
    [InlineData(300, -25, -275)]
    [InlineData(0, 200, -200)]
    public void Bosses_that_meet_push_each_other_and_the_one_hit_harder_gives_ground(int gap, int way1, int way2)
    {
        Drive();
        boss1.SetPos(2_500_000);
        boss2.SetPos(Touch + gap - boss1.Pos);
        Hit(20, 60);
        battle.Step();

        Assert.Equal((2_500_000 + way1, Touch + gap - 2_500_000 + way2), (boss1.Pos, boss2.Pos));
    }

    [Fact]
    public void A_wall_holds_both_bosses_until_it_is_worn_down()
    {
        Drive();
        boss1.SetPos(2_500_000);
        boss2.SetPos(Touch - boss1.Pos);
        var wall = ConstObstacle.GetData(1006)!;
        battle.Road.AddObstacle(1, 2_500_050 + Radius, 10_000, 0, wall, battle.Tick, TeamType.Team02, 3, 0, 2);

        foreach (var way in new[] { 50, 50, 250 })
        {
            Hit(20, 60);
            battle.Step();
            Assert.Equal((2_500_000 + way, Touch - 2_500_000 - way), (boss1.Pos, boss2.Pos));
        }
    }

    [Theory]
    [InlineData(BuffType.DebuffFire)]
    [InlineData(BuffType.DebuffPoison)]
    public void What_burns_or_poisons_a_boss_drives_him_too(BuffType buffType)
    {
        var start = boss1.Pos;
        boss1.AddBuffState(11004, buffType, 1000, 3000);
        battle.Step(3000);

        Assert.True(boss1.Pos < start);
    }

    [Fact]
    public void A_boss_outlives_everything_and_who_drives_him_home_wins()
    {
        boss1.InstantDeath(QuietBattle.CreateProjectile(), TeamType.Team01, 0, 11001);
        while (battle.Result == null)
        {
            boss1.DoDamage(1_000_000, false, TeamType.Team01, 11001);
            battle.Step();
        }

        Assert.Equal(MobState.Normal, boss1.MobState);
        Assert.Equal((1, Length), (battle.Result.WinnerIdUser, battle.Result.PushPos));
        Assert.InRange(battle.Result.EndTick, 10_000, 300_000);
    }

    [Fact]
    public void A_battle_that_nobody_decides_ends_when_its_time_is_up()
    {
        while (battle.Result == null && battle.Tick < 2 * ConstCommon.push_time_total)
            battle.Step();

        Assert.Equal(ConstCommon.push_time_total + GameData.StepTick, battle.Tick);
    }

    /// <summary>Far from each other, the bosses gather speed.</summary>
    private void Drive()
    {
        boss1.SetPos(4_000_000);
        boss2.SetPos(4_000_000);
        Hit(200, 600);
        for (var i = 0; i < 3; i++)
        {
            battle.Step();
            Hit(20, 60);
        }

        battle.Step();
    }

    private void Hit(int damage1, int damage2)
    {
        boss1.DoDamage(damage1, false, TeamType.Team01, 11001);
        boss2.DoDamage(damage2, false, TeamType.Team02, 11001);
    }
}
