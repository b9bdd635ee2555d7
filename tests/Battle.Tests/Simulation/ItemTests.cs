namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

public class ItemTests
{
    [Theory]
    [InlineData(2, "op BuffSpeedUp +5, own BuffSpeedUp +5")]
    [InlineData(3, "op mob DebuffSlow +1, own mob DebuffSlow +1")]
    [InlineData(4, "op BuffDmgUp +5, own BuffDmgUp +5")]
    [InlineData(5, "op stars +1")]
    [InlineData(6, "own mob hp -1, own stars +3, own units +1, own of 11018 +1")]
    [InlineData(7, "op stars +1")]
    [InlineData(8, "op lives +1, own lives +1")]
    [InlineData(9, "op immune +1, own immune +1")]
    [InlineData(10, "op mana +100, own mana +100")]
    [InlineData(11, "op mob BuffMobScoreBp +1, op mob BuffSpeedUp +1, own mob BuffMobScoreBp +1, own mob BuffSpeedUp +1")]
    [InlineData(12, "op mob BuffMobScoreBp +1, op mob hp +5, own mob BuffMobScoreBp +1, own mob hp +5")]
    [InlineData(
        13,
        "op mob BuffHealBp +1, op mob BuffMobScoreBp +1, op mob hp +1, own mob BuffHealBp +1, own mob BuffMobScoreBp +1, own mob hp +1"
    )]
    [InlineData(14, "op mob BuffMobScoreBp +1, own mob BuffMobScoreBp +1, op Freeze +5, own Freeze +5")]
    public void Items_of_the_race_track_are_for_both_partners(int idUsable, string changes)
    {
        var sides = new SideBySide(GameMode.racetrack_random);
        var battle = sides.Battle;
        battle.Player.World.SetUsable(battle.Tick - 300, idUsable, 1);
        battle.Request(
            1,
            new RequestUseUsable
            {
                UsableIndex = 1,
                Sn = 1,
                Arg1 = 5,
                Arg2 = 1,
            }
        );
        battle.Step(2000);

        Assert.Equal(changes, sides.GetChanges());
    }

    [Theory]
    [InlineData(3, -1)]
    [InlineData(11, 1)]
    public void Items_that_slow_or_hurry_monsters_do_so_with_all_that_come_in_a_race(int idUsable, int change)
    {
        var battle = new QuietBattle(new BattlePlan { Mode = GameMode.racetrack_random });
        var racers = Tables.WaveSet.Where(wave => wave.id_wave_set == battle.State.IdWaveSet).SelectMany(wave => wave.MobEnumerable());
        var mobs = racers.Select(racer => racer.id_mob).Where(id => id > 0).Distinct().Select(id => battle.AddMob(1000, id)).ToArray();
        battle.Player.World.SetUsable(battle.Tick - 300, idUsable, 1);
        battle.Request(1, new RequestUseUsable { UsableIndex = 1, Sn = 1 });
        battle.Step(1000);

        Assert.NotEmpty(mobs);
        Assert.All(mobs, mob => Assert.Equal(change, mob.Speed.CompareTo(mob.ConstMob.Speed)));
    }

    [Fact]
    public void Only_an_item_that_helps_is_used_up()
    {
        var battle = new SideBySide(GameMode.racetrack_random).Battle;
        var tower = battle.Player.World.Tower.GetSyncData();
        Assert.Equal(UsableResult.EmptyItem, Use(0));
        battle.Player.World.SetUsable(battle.Tick, 2, 1);
        Assert.Equal(UsableResult.NotActiveYet, Use(0));
        Assert.Equal(UsableResult.Success, Use(300));
        Assert.Equal(UsableResult.InsufficientItemCount, Use(0));

        battle.Player.World.SetUsable(battle.Tick, 5, 1);
        battle.Rule.SummonCardByCard(battle.Player, 1, SideBySide.Blank, UnitData.MaxStar, battle.Tick + 300, 0);
        Assert.Equal(UsableResult.FailedStarUp, Use(500));
        Assert.Equal(UsableResult.FailedStarUp, Use(0, 1));
        Assert.Equal(UsableResult.Success, Use(0, 5));

        battle.Player.World.SetUsable(battle.Tick, 16, 1);
        Assert.Equal(UsableResult.FailedResurrect, Use(300));
        tower.Hp = 0;
        Assert.Equal(UsableResult.Success, Use(0));
        Assert.Equal(1, tower.Hp);

        UsableResult Use(int ticks, int cell = 0)
        {
            battle.Step(ticks);
            var item = battle.Player.World.GetUsables(1)!;
            var result = battle.Rule.TryUseUsable(battle.Tick, battle.Player, item, cell, 0);
            if (result == UsableResult.Success)
                item.OnUse();
            return result;
        }
    }
}
