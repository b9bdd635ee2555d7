namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

public class ObstacleTests
{
    /// <summary>Mobs of this kind walk 10000 a step and are 20000 thick to both sides.</summary>
    [Fact]
    public void A_mine_goes_off_under_every_mob_that_crosses_it_in_a_step_and_then_is_gone()
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(75_000, 75_000, 30_000);
        mobs[0].AddBuffState(1, BuffType.DebuffWeak, 2000, 0);
        mobs[0].AddBuffState(1, BuffType.BuffStrong, 2000, 0);
        var mine = Create(ObstacleType.Mine);
        mine.DamageArea = 30_000;
        mine.TriggerDamageRate = 5000;
        Lay(battle, mine, 105_000, 1000);

        battle.Step();
        // The first mob sets it off; for the second it counts as set off already.
        Assert.Equal([960 + 1440, 1000 + 1500, 0], mobs.Select(mob => mob.GetMaxHp() - mob.Hp));
        battle.Step();
        Assert.Equal(0, battle.Road.GetObstacleLocalDataEnumerable().Length);
    }

    [Theory]
    [InlineData(ObstacleType.Mine, 6001)]
    [InlineData(ObstacleType.Mine, 8001)]
    [InlineData(ObstacleType.Wall, 6001)]
    public void Who_sets_an_obstacle_off_is_hurt_however_large_it_is(ObstacleType type, int idMob)
    {
        var battle = new QuietBattle();
        var mob = battle.AddMob(200_000, idMob);
        battle.AddMob(210_000); // its middle is nearer to the obstacle, but it doesn't touch it yet
        long damage = 0;
        mob.OnAttacked += (_, _, hit, _, _) => damage += hit;
        var obstacle = Create(type);
        obstacle.DamageArea = 30_000;
        Lay(battle, obstacle, mob.Pos + mob.ConstMob.BodyRadius, 1000);

        battle.Step(500);
        Assert.Equal(1000, damage);
    }

    [Fact]
    public void A_wall_holds_mobs_until_its_time_is_over_and_hurts_them_when_it_falls()
    {
        var battle = new QuietBattle();
        var mob = battle.AddMob(100_000);
        var wall = Create(ObstacleType.Wall);
        wall.TriggerFilter = MobFilter.Any;
        wall.DurationTick = 3000;
        wall.DamageArea = 30_000;
        Lay(battle, wall, 150_000, 500);

        battle.Step(3000);
        Assert.Equal((130_000, 0), (mob.Pos, mob.GetMaxHp() - mob.Hp));
        battle.Step(500);
        Assert.Equal((true, 500), (mob.Pos > 150_000, mob.GetMaxHp() - mob.Hp));
    }

    [Fact]
    public void An_area_slows_who_is_in_it_and_nobody_else()
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(10_000, 200_000);
        var area = Create(ObstacleType.StateArea);
        area.TriggerFilter = MobFilter.Any;
        area.UpdateTick = 500;
        area.BuffType = BuffType.DebuffSlow;
        area.BuffDurationTick = 600;
        Lay(battle, area, 200_000, 5000, 50_000);

        battle.Step(1000);
        Assert.Equal([100, 50], mobs.Select(mob => mob.Speed));
        battle.Step(2000);
        Assert.Equal([50, 100], mobs.Select(mob => mob.Speed));
    }

    [Theory]
    [InlineData(MobFilter.All, 400_000)]
    [InlineData(MobFilter.NormalBig, 290_000)]
    public void A_dashing_boss_takes_mobs_along_to_the_first_wall_that_it_cannot_break(MobFilter breaksUnder, int reached)
    {
        var battle = new QuietBattle();
        var mobs = battle.AddMobs(150_000, 350_000);
        var boss = battle.AddMob(100_000, 4001);
        var wall = Create(ObstacleType.Wall);
        wall.TriggerFilter = breaksUnder;
        wall.SearchDistance = 10_000;
        Lay(battle, wall, 300_000, 0);
        battle.Road.GetObstacleLocalDataEnumerable()[0].State = ObstacleState.Installed;

        battle.Road.ReportPushMobs(boss, 300_000, 1, 1000, 500);

        Assert.Equal((reached, reached + boss.ConstMob.BodyRadius), (boss.Pos, mobs[0].Pos));
        Assert.Equal(reached == 400_000 ? mobs[0].Pos : 360_000, mobs[1].Pos);
    }

    [Theory]
    [InlineData(12003, ProjAttackNum.Attack1)]
    [InlineData(15002, ProjAttackNum.PassiveObstacle)]
    [InlineData(0, ProjAttackNum.None)]
    public void Records_name_an_obstacle_by_the_card_that_laid_it_or_by_its_own_id(int idCard, ProjAttackNum attackNum)
    {
        var constObstacle =
            idCard == 0
                ? ConstObstacle.GetPredefinedData(ConstCommon.push_obstacle_01_info.Item1)!
                : ConstObstacle.GetData(ConstObstacle.ToKey(idCard, 11, 1, 1, attackNum, RuleType.Pvp))!;
        var obstacle = new ObstacleLocalData
        {
            Sn = 7,
            CreateTick = 100,
            Pos = 1000,
            SearchDistance = 3000,
            Damage = 5,
            ConstObstacle = constObstacle,
            AttackerTeam = TeamType.Team02,
            Ref = 8,
            OwnerIdPlayer = 9,
            State = ObstacleState.Installed,
            Hp = 10,
            LastUpdateTick = 11,
        };

        var record = obstacle.ToSyncData();
        var restored = ObstacleLocalData.Create(7, record);
        Assert.Equal(record, restored.ToSyncData());
        Assert.Equal(constObstacle.IdObstacle, restored.ConstObstacle.IdObstacle);
    }

    private static ConstObstacle Create(ObstacleType type)
    {
        var owner = QuietBattle.CreateProjectile();
        return new ConstObstacle
        {
            IdCard = owner.IdCard,
            Lv = owner.Lv,
            Star = owner.Star,
            Power = owner.Power,
            RuleType = owner.RuleType,
            AttackNum = owner.AttackNum,
            ObstacleType = type,
        };
    }

    private static void Lay(QuietBattle battle, ConstObstacle constObstacle, int pos, int damage, int searchDistance = 0)
    {
        var road = battle.Road;
        var sn = road.GetNextSnObstacle();
        road.AddObstacle(sn, pos, searchDistance, damage, constObstacle, battle.Tick, battle.Player.Team, 0, 0, 1);
    }
}
