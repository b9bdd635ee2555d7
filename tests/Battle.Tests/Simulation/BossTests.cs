namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>Bosses on the road of a player whose middle row holds units with one to five stars.</summary>
public class BossTests
{
    private const int Plain = 11001;

    private readonly QuietBattle battle = new(new BattlePlan { Mode = GameMode.racetrack_random });
    private readonly HashSet<int> known = [];

    public BossTests()
    {
        for (var i = 0; i < 5; i++)
            Summon(5 + i, Plain, i + 1);
        battle.Step(500);
    }

    private BoardData Board => battle.Player.World.Board;

    /// <summary>By the boss's age in seconds; one letter for each unit, or for a part of the board.</summary>
    [Theory]
    [InlineData(4002, "6.5 u, 16 u")]
    [InlineData(4003, "3 All, 12 Column, 21 Row")]
    [InlineData(4004, "2 u, 5 u, 8 u, 11 u, 14 u, 17 u, 20 u")]
    [InlineData(4005, "3 uu, 13 u")]
    [InlineData(4006, "1.6 u, 9.4 u, 17.2 u")]
    [InlineData(4007, "2 uu, 10 uu, 18 uu")]
    [InlineData(7001, "2.7 520000, 6 720000, 9.3 920000, 12.6 1120000, 15.9 1320000")]
    public void A_boss_uses_his_skill_in_his_rhythm(int idMob, string skills)
    {
        var boss = battle.AddMob(1000, idMob);
        var used = new List<string>();
        while (battle.Tick < boss.ActiveTick + 22_000)
        {
            var strikes = string.Concat(TakeNewEvents().Select(Describe));
            if (strikes != "")
                used.Add(System.FormattableString.Invariant($"{(battle.Tick - boss.ActiveTick) / 1000.0} {strikes}"));
            battle.Step();
        }

        Assert.Equal(skills, string.Join(", ", used));
    }

    /// <summary>All units on cells below 8 are frozen and burn, and below 5 they are worthless.</summary>
    [Theory]
    [InlineData(4002, 1, 8)]
    [InlineData(4005, 2, 5)]
    [InlineData(4007, 2, 8)]
    public void Units_that_suffer_already_come_last(int idMob, int count, int firstCell)
    {
        Summon(0, ConstCommon.janus_cube_summon_unit, 1);
        Summon(1, ConstCommon.janus_cube_summon_unit, 1);
        battle.Step(500);
        for (var cell = 0; cell < 8; cell++)
        {
            Board.GetCells(cell)!.AddBuffState(BuffType.Freeze, 0, 0, battle.Tick, 0, true);
            Board.GetCells(cell)!.AddBuffState(BuffType.DebuffFireStarDown, 0, 0, battle.Tick, 0, true);
        }

        battle.AddMob(1000, idMob);
        var struck = new List<int>();
        for (TakeNewEvents(); struck.Count == 0; battle.Step())
            struck.AddRange(
                TakeNewEvents().Select(message => (message as ScheduleSetUnitBuff)?.CellIndex ?? ((ScheduleUnitTransform)message).CellIndex)
            );

        Assert.Equal(count, struck.Distinct().Count());
        Assert.All(struck, cell => Assert.InRange(cell, firstCell, 9));
    }

    [Fact]
    public void A_red_star_calls_its_patterns_one_by_one_onto_the_road_behind_it()
    {
        var boss = battle.AddMob(500_000, 4103);
        var called = new List<int>();
        while (called.Count < 12)
        {
            var pos = boss.Pos;
            battle.Step();
            foreach (var mob in battle.Road.GetMobDataEnumerable())
            {
                if (mob.Spawner != boss.SnMob || !known.Add(-mob.SnMob))
                    continue;

                called.Add(mob.IdMob);
                Assert.InRange(mob.Pos, pos / 10, pos * 7 / 10);
            }
        }

        Assert.Equal([5102, 5102, 5102, 1002, 1002, 1002, 5105, 1002, 5105, 5102, 5102, 5102], called);
    }

    [Fact]
    public void A_dying_queen_throws_her_star_at_the_strongest_unit_and_splits()
    {
        var queen = Kill(4008);
        var thrown = Assert.IsType<SchedulePurpleHeartKingCombine>(Assert.Single(TakeNewEvents()));
        // She came at tick 700.
        Assert.Equal((9, 3, 1), (thrown.CellIndex, thrown.SrcStar, thrown.RetryBan));
        Assert.Equal(
            [5301, 5301],
            battle.Road.GetMobDataEnumerable().ToArray().Where(mob => mob.Spawner == queen.SnMob).Select(mob => mob.IdMob)
        );
    }

    [Fact]
    public void A_dying_hourglass_freezes_the_three_strongest_units_through_their_shields()
    {
        Board.GetCells(9)!.AddBuffState(BuffType.ShieldImmune, 0, 0, battle.Tick, 0, true);
        Kill(4009);
        battle.Step(300);
        Assert.Equal(
            [7, 8, 9],
            Board.GetUnitEnumerable().ToArray().Where(unit => unit.HasBuffType(BuffType.Freeze)).Select(unit => unit.CellIndex)
        );
    }

    [Fact]
    public void On_a_race_track_a_container_leaves_an_item_to_each_partner()
    {
        battle.Rule.ProcessWave = true;
        battle.Step(4000);
        Kill(7002);
        foreach (var player in new[] { battle.Player, battle.Opponent })
            Assert.Equal(2, player.World.GetUsables().ToArray().Count(usable => usable.Stack > 0));
    }

    private static string Describe(IMessage message) =>
        message switch
        {
            SchedulePurpleHeartKingChangeStar => "",
            SchedulePushMobs push => $"{push.Distance}",
            ScheduleBoardTransform lines => $"{(ScheduleTransformType)lines.TransformType}",
            _ => "u",
        };

    private void Summon(int cell, int idCard, int star) =>
        battle.Rule.SummonCardByCard(battle.Player, cell, idCard, star, battle.Tick + 300, 0);

    private MobData Kill(int idMob)
    {
        var boss = battle.AddMob(500_000, idMob);
        battle.Step();
        TakeNewEvents();
        boss.DoDamage(boss.Hp, false, TeamType.Team01, Plain);
        battle.Step();
        return boss;
    }

    private List<IMessage> TakeNewEvents()
    {
        var events = new List<IMessage>();
        foreach (var (usn, schedule) in battle.State.Schedules)
        {
            if (known.Add(usn))
                events.Add(SyncDataUtils.Create((HostMsgType)schedule.EventType, schedule.EventData)!);
        }

        return events;
    }
}
