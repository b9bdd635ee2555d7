namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

public class RaidTests
{
    /// <summary>A card that does nothing.</summary>
    private const int Blank = 11095;

    /// <summary>One letter for a skill: a unit, a column of both boards, a row of one.</summary>
    [Theory]
    [InlineData(GameMode.raid_random_01, 1, "")]
    [InlineData(GameMode.raid_random_01, 2, "UUUU")]
    [InlineData(GameMode.raid_random_01, 3, "UCURUCUR")]
    [InlineData(GameMode.raid_random_02, 1, "UUUU")]
    [InlineData(GameMode.raid_random_02, 2, "URUR")]
    [InlineData(GameMode.raid_random_02, 3, "RCRC")]
    public void A_raid_boss_strikes_units_and_lines_in_the_rhythm_of_his_phase(GameMode mode, int phase, string skills)
    {
        var battle = new QuietBattle(new BattlePlan { Mode = mode, Cards = [Blank, 11001, 11002, 11003, 11004] });
        foreach (var player in new[] { battle.Player, battle.Opponent })
            battle.Rule.SummonCardByCard(player, 7, Blank, UnitData.MaxStar, battle.Tick + 300, 0);
        battle.Step(4000);
        var boss = battle.Road.GetMobs(1)!;
        boss.DoDamage(boss.GetMaxHp() * (phase - 1) / 3 + phase, false, TeamType.None, 11001);

        var used = "";
        var known = new HashSet<int>();
        while (used.Length < Math.Max(1, skills.Length) && battle.Tick < 80_000)
        {
            battle.Step();
            foreach (var (usn, schedule) in battle.State.Schedules)
            {
                // A column is planned for both boards.
                if (known.Add(usn) && Describe(schedule) is { } skill && (skill != "C" || !used.EndsWith('C')))
                    used += skill;
            }
        }

        Assert.Equal(skills, used);
    }

    [Fact]
    public void A_new_phase_pays_both_players_and_holds_the_waves_back_on_host_and_clients()
    {
        var battle = new LockstepBattle(new BattlePlan { Mode = GameMode.raid_random_01 }.CreateState(), 0);
        var host = battle.Host.GetGameData();
        battle.Play(10_000);
        foreach (var model in battle.Clients.Select(client => client.GetGameData()!).Prepend(host))
        {
            var boss = model.GetPlayer(1)!.World.Road.GetMobs(1)!;
            boss.DoDamage(boss.GetMaxHp() / 2, false, TeamType.None, 11001);
        }

        int[] mana = [host.GetPlayer(1)!.World.Mana, host.GetPlayer(2)!.World.Mana];
        battle.Play(10_200);
        Assert.Equal([mana[0] + 1000, mana[1] + 1000], [host.GetPlayer(1)!.World.Mana, host.GetPlayer(2)!.World.Mana]);
        // Nobody has seen these mobs yet, so they never come.
        foreach (var player in host.GetPlayerEnumerable())
            Assert.DoesNotContain(player.World.Road.GetMobDataEnumerable().ToArray(), mob => mob.ActiveTick > 10_700);

        foreach (var (tick, wave) in new[] { (21_100, 1), (21_200, 2) })
        {
            battle.Play(tick);
            Assert.All(
                battle.Clients.Select(client => client.GetGameRule()!).Prepend(battle.Host.GetGameRule()),
                rule => Assert.Equal(wave, rule.CurrentWave)
            );
        }

        Assert.Empty(battle.Breaches);
    }

    [Fact]
    public void A_fallen_tower_returns_after_a_minute_unless_the_partners_falls_too()
    {
        var battle = new QuietBattle(new BattlePlan { Mode = GameMode.raid_random_01 });
        battle.AddMob(battle.Rule.RoadDistance - 1);
        battle.Step(1000);
        Assert.False(battle.Player.CanAction());
        battle.Step(60_000);
        Assert.True(battle.Player.CanAction());

        battle.AddMob(battle.Rule.RoadDistance - 1);
        battle.Opponent.World.Tower.GetSyncData().Hp = 0;
        battle.Opponent.World.Tower.GetSyncData().ResurrectionTick = int.MaxValue;
        battle.Step(1000);
        Assert.Equal(0, battle.Result!.RaidPhase);
        Assert.Equal((0, 0), (battle.Player.World.Tower.Hp, battle.Opponent.World.Tower.Hp));
    }

    [Fact]
    public void Who_kills_the_boss_got_through_all_three_phases()
    {
        var battle = new QuietBattle(new BattlePlan { Mode = GameMode.raid_random_02 });
        battle.Step(4000);
        battle.Road.GetMobs(1)!.DoDamage(battle.Road.GetMobs(1)!.Hp, false, TeamType.None, 11001);
        Assert.Equal(3, battle.Result!.RaidPhase);
    }

    private static string? Describe(ScheduleSyncData schedule) =>
        (HostMsgType)schedule.EventType switch
        {
            HostMsgType.ScheduleUnitTransform or HostMsgType.ScheduleSetUnitBuff => "U",
            HostMsgType.ScheduleBoardTransform => DescribeLine(ScheduleBoardTransform.Parser.ParseFrom(schedule.EventData).TransformType),
            HostMsgType.ScheduleSetUnitBuffOnBoard => DescribeLine(
                ScheduleSetUnitBuffOnBoard.Parser.ParseFrom(schedule.EventData).TargetType
            ),
            _ => null,
        };

    private static string DescribeLine(int type) => (ScheduleTransformType)type == ScheduleTransformType.Column ? "C" : "R";
}
