namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;

public class MobEffectTests
{
    /// <summary>Every buff comes from a card of its own. A mob of this kind walks 100 a tick.</summary>
    public static TheoryData<(BuffType, int)[], int, int> Speeds =>
        new()
        {
            { [], 100, 0 },
            { [(BuffType.DebuffSlow, 3000), (BuffType.DebuffSlow, 2000)], 56, 5600 },
            { [(BuffType.DebuffSlow, 9500)], 20, 9500 },
            { [(BuffType.DebuffSlow, 9500), (BuffType.DebuffSlowEx, 5000)], 10, 9500 },
            { [(BuffType.BuffSpeedUp, 5000), (BuffType.BuffSpeedUpEx, 10000)], 300, 10000 },
            { [(BuffType.BuffSpeedUp, 5000), (BuffType.Stun, 0)], 0, 0 },
        };

    [Theory]
    [MemberData(nameof(Speeds))]
    public void Slows_and_speed_ups_multiply_within_bounds_that_only_the_extended_kinds_pass((BuffType, int)[] buffs, int speed, int slow)
    {
        var battle = new QuietBattle();
        var mob = battle.AddMob(1000);
        foreach (var (i, (type, value)) in buffs.Index())
            mob.AddBuffState(i + 1, type, value, 1000);

        Assert.Equal((speed, slow), (mob.Speed, mob.DebuffSlowValue));
        battle.Step(1000);
        Assert.Equal((100, 0), (mob.Speed, mob.DebuffSlowValue));
    }

    [Theory]
    [InlineData(BuffType.DebuffPoison, 300)]
    [InlineData(BuffType.DebuffFire, 400)]
    public void Damage_over_time_falls_every_second_and_only_fire_of_one_card_adds_up(BuffType type, int lost)
    {
        var battle = new QuietBattle();
        var mob = battle.AddMob(1000);
        mob.AddBuffState(11001, type, 100, 0);
        battle.Step(500);
        mob.AddBuffState(11001, type, 300, 0);
        battle.Step(400);
        Assert.Equal(mob.GetMaxHp(), mob.Hp);

        battle.Step(100);
        Assert.Equal(mob.GetMaxHp() - lost, mob.Hp);
        battle.Step(2000);
        Assert.Equal(mob.GetMaxHp() - 3 * lost, mob.Hp);
    }

    [Fact]
    public void A_mob_that_takes_over_the_object_of_one_that_is_gone_has_nothing_of_its_life()
    {
        var battle = new QuietBattle();
        var gone = battle.AddMob(1000);
        gone.AddBuffState(11001, BuffType.DebuffSlow, 5000, 0);
        gone.DoDamage(gone.Hp, false, TeamType.Team01, 11001);
        battle.Step(10100);

        var mob = battle.AddMob(2000);
        Assert.Same(gone, mob);
        Assert.Equal((mob.GetMaxHp(), MobState.Normal, 0), (mob.Hp, mob.MobState, mob.ExpireTick));
        Assert.Equal((100, false), (mob.Speed, mob.HasBuffState()));
        Assert.Same(mob, battle.Road.GetMobs(mob.SnMob));
    }
}
