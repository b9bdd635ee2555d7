namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;

public class RoadEventTests
{
    [Fact]
    public void Planned_events_change_the_life_and_the_state_of_all_mobs()
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(100_000, 200_000);
        Plan(
            new ScheduleModifyHPAllMob
            {
                IdCard = 11001,
                IsDamage = 1,
                Percent = 2500,
            }
        );
        Plan(new ScheduleModifyHPAllMob { IdCard = 11001, Percent = 1000 });
        Plan(new ScheduleSetMobBuff { BuffType = (int)BuffType.DebuffWeak, BuffValue = 1000 });
        battle.Step(300);

        Assert.Equal([(85_000, 11_000), (85_000, 11_000)], mobs.Select(mob => (mob.Hp, mob.Weak)));

        void Plan(Google.Protobuf.IMessage message) =>
            battle.Player.Upper.PushSchedule(battle.Tick + 300, battle.Road.Usn, ScheduleType.Road, message);
    }

    [Fact]
    public void A_road_that_burns_shows_it_from_the_first_step_after_a_new_start()
    {
        var battle = new QuietBattle(prepare: static state => state.Player01.World.Road.DebuffFire = 5);
        Assert.Equal(5, battle.Road.GetBuffSummary(BuffType.DebuffFire));
    }

    [Fact]
    public void A_bomb_goes_off_when_its_time_is_over_unless_its_bearer_died_before()
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(100_000, 130_000, 400_000, 430_000);
        var constProj = QuietBattle.CreateProjectile();
        constProj.DamageType = DamageType.Debuff;
        constProj.BuffType = BuffType.DebuffBomb;
        constProj.BuffTick = 1000;
        constProj.BuffExtraData = 50_000;
        foreach (var bearer in new[] { mobs[0], mobs[2] })
            battle.Shoot(constProj, bearer.SnMob, 0, shot => shot.BuffValue = 700);
        battle.Step();
        mobs[2].DoDamage(mobs[2].Hp, false, TeamType.Team01, 11001);
        battle.Step(1000);

        Assert.Equal([700, 700, 100_000, 0], mobs.Select(mob => mob.GetMaxHp() - mob.Hp));
    }
}
