namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Lockstep;

/// <summary>How the modes' roads lie, where partners share them, and which lost heart ends the battle.</summary>
public class ModeTests
{
    [Theory]
    [InlineData(GameMode.test_single)]
    [InlineData(GameMode.pvp_random)]
    [InlineData(GameMode.inf_random)]
    [InlineData(GameMode.raid_random_01)]
    [InlineData(GameMode.push_random)]
    [InlineData(GameMode.racetrack_random)]
    public void A_cell_reaches_the_places_of_the_road_that_lie_within_its_range(GameMode mode)
    {
        var rule = Create(mode).Rule;
        double segment = rule.RoadDistance / rule.RoadSegment;
        foreach (var (range, rangeType) in new[] { AttackRangeType.Cell3X3, AttackRangeType.Cell5X5, AttackRangeType.Cell7X7 }.Index())
        {
            for (var cell = 0; cell < 15; cell++)
            {
                var (begin, end) = rule.GetAttackRange(1, cell, rangeType);
                for (var i = 0; i < rule.RoadSegment; i++)
                {
                    var way = Vector2.Abs(rule.RoadIndexToVector2(i) - rule.CellIndexToVector2(cell));
                    var near = Math.Max(way.X, way.Y) / segment < range + 1.82;
                    var reached = begin <= segment * (i + .5) && segment * (i + .5) < end;
                    // A range is one stretch, so on a closed road it does not go on over the start.
                    Assert.True(near == reached || near && mode == GameMode.racetrack_random, $"{rangeType} of cell {cell}, place {i}");
                }
            }
        }
    }

    [Theory]
    [InlineData(GameMode.inf_random, 600_000, false)]
    [InlineData(GameMode.inf_random, 700_000, true)]
    [InlineData(GameMode.raid_random_01, 600_000, true)]
    [InlineData(GameMode.raid_random_01, 700_000, false)]
    [InlineData(GameMode.racetrack_random, 1000, true)]
    [InlineData(GameMode.pvp_random, 1000, false)]
    public void Where_roads_are_one_partners_hit_each_others_mobs_and_slow_them_down(GameMode mode, int pos, bool shared)
    {
        var battle = Create(mode);
        battle.Opponent.World.Road.Slow = 3000;
        var mob = battle.AddMob(pos);
        battle.Step();

        Assert.Equal(shared ? 7000 : 10000, battle.Road.GetSlow(mob));
        Assert.Equal(shared, battle.Rule.GetMobSelector(2)!.GetActiveMobs().Contains(mob));
    }

    /// <summary>A duel's hundredth wave belongs to its sudden death. Partners have one tower, and no winner.</summary>
    [Theory]
    [InlineData(GameMode.pvp_random, 1, 1, 1, 2)]
    [InlineData(GameMode.pvp_random, 1, 1, 2, 1)]
    [InlineData(GameMode.pvp_random, 1, 3, 1, null)]
    [InlineData(GameMode.pvp_random, 100, 3, 1, 2)]
    [InlineData(GameMode.pvp_random, 100, 3, 2, 1)]
    [InlineData(GameMode.push_random, 1, 1, 1, 2)]
    [InlineData(GameMode.push_random, 1, 1, 2, 1)]
    [InlineData(GameMode.racetrack_random, 1, 1, 1, 0)]
    [InlineData(GameMode.racetrack_random, 1, 1, 2, 0)]
    public void Who_loses_the_last_heart_loses_the_battle_and_in_sudden_death_any_heart_is_the_last(
        GameMode mode,
        int wave,
        int hearts,
        int loser,
        int? winner
    )
    {
        var battle = new QuietBattle(
            new BattlePlan { Mode = mode },
            state => (state.Wave, state.Player01.World.Tower.Hp, state.Player02.World.Tower.Hp) = (wave, hearts, hearts)
        );
        battle.AddMob(battle.Rule.RoadDistance - 1, player: loser == 1 ? battle.Player : battle.Opponent);
        battle.Step(1000);

        Assert.Equal(winner, battle.Result?.WinnerIdUser);
    }

    /// <summary>Without fast mode a wave with mobs on one road lasts its time.</summary>
    [Theory]
    [InlineData(0, 0, 17_500)]
    [InlineData(1, 0, 4400)]
    [InlineData(0, 41, 12_400)]
    [InlineData(1, 41, 800)]
    public void In_fast_mode_one_clear_road_brings_the_next_wave(int fastMode, int wave, int tick)
    {
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.inf_random },
            state => (state.FastMode, state.Wave) = (fastMode, wave)
        );
        battle.Rule.ProcessWave = true;
        while (battle.Rule.CurrentWave < wave + 2 && battle.Tick < 60_000)
        {
            battle.Step();
            foreach (var mob in battle.Road.GetMobDataEnumerable())
                mob.DoDamage(mob.Hp, false, TeamType.None, 11001);
        }

        Assert.Equal(tick, battle.Tick);
    }

    [Fact]
    public void Every_boss_of_endless_waves_is_remembered()
    {
        var battle = new QuietBattle(new BattlePlan { Mode = GameMode.inf_random, Crowns = 5000 });
        battle.Rule.ProcessWave = true;
        var bosses = new SortedDictionary<int, int>();
        while (battle.Rule.CurrentWave < 61 && battle.Tick < 2_000_000)
        {
            battle.Step();
            foreach (var player in new[] { battle.Player, battle.Opponent })
            foreach (var mob in player.World.Road.GetMobDataEnumerable())
            {
                if (mob.CreateType == MobCreateType.Boss)
                    bosses[mob.GetSyncData().Wave] = mob.ConstMob.IdMob;
                mob.DoDamage(mob.Hp, false, TeamType.None, 11001);
            }
        }

        Assert.Equal([10, 20, 30, 40, 50, 60], bosses.Keys);
        Assert.Equal(bosses.Values, battle.Rule.GameData.GetClearBossIds());
    }

    private static QuietBattle Create(GameMode mode) => new(new BattlePlan { Mode = mode });
}
