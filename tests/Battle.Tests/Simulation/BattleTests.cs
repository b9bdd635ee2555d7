namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Whole battles with the clients level with the host, and two steps ahead of it. Nothing may be logged as a fault.</summary>
[Collection(nameof(HostLogger))]
public sealed class BattleTests : IDisposable
{
    private readonly List<string> faults = [];

    public BattleTests() => HostLogger.SetLogger(Collect, (level, _, line) => Collect(level, line));

    [Theory]
    [InlineData(0)]
    [InlineData(200)]
    public void A_battle_that_nobody_plays_ends_with_the_last_tower_hit(int lead)
    {
        var battle = new LockstepBattle(new BattlePlan().CreateState(), lead);
        battle.Play(600_000);

        Assert.NotNull(battle.Host.Result);
        Assert.Equal(0, battle.Host.GetGameData().GetPlayer(1)!.World.Tower.Hp);
        Assert.Equal(battle.Hash, battle.Replay());
        Assert.Empty(battle.Breaches);
    }

    [Fact]
    public void A_summoned_unit_aims_and_kills_the_first_mob()
    {
        var hashes = new HashSet<string>();
        foreach (var lead in new[] { 0, 200 })
        {
            var battle = new LockstepBattle(new BattlePlan().CreateState(), lead);
            var road = battle.Host.GetGameData().GetPlayer(1)!.World.Road;
            var kills = 0;
            road.OnMobDie += (mob, _, _, _) => kills += mob.Hp <= 0 ? 1 : 0;
            battle.Clients[0].SendPacket(HostMsgType.RequestSummonCard, new RequestSummonCard().ToByteString());
            battle.Play(20_000);

            Assert.Equal((1, 0), (battle.Requests, battle.Refusals));
            Assert.True(kills > 0);
            Assert.Empty(battle.Breaches);
            hashes.Add(battle.Hash);
        }

        Assert.Single(hashes);
    }

    [Fact]
    public void Who_joins_takes_no_score_from_clients_that_run_ahead()
    {
        var battle = new LockstepBattle(new BattlePlan().CreateState(), 200);
        var state = battle.Host.GetGameData();
        var board = state.GetPlayer(1)!.World.Board;
        for (var tick = 1000; tick < 4000; tick += GameData.StepTick)
        {
            var score = new ScheduleBoardLogicBuff
            {
                BoardLogicBuffGeneratorType = (int)BoardLogicBuffGeneratorType.DmgUp,
                IdCard = 11001,
                BoardLogicBuffScore = 1,
            };
            state.PushSchedule(tick, board.Usn, ScheduleType.Board, score);
        }

        battle.OnStep += () =>
        {
            if (battle.Host.LastLogicTick == 2100)
                battle.Join(1000);
        };
        battle.Play(5000);

        Assert.Equal(30, Assert.Single(board.Scores.GetGenerators()).Score);
        Assert.Empty(battle.Breaches);
    }

    [Fact]
    public void Clients_that_run_ahead_follow_those_who_play_from_far_away()
    {
        var battle = new LockstepBattle(new BattlePlan { Mode = GameMode.pvp_random }.CreateState(), 200);
        battle.AddBots(["AlphaD"], 1);
        foreach (var player in battle.Host.GetGameData().GetPlayerEnumerable())
            player.NetworkDelay = 250;
        battle.Play(60_000);

        Assert.Empty(battle.Breaches);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(200)]
    public void Clients_foresee_every_change_of_a_unit(int lead)
    {
        var plan = new BattlePlan { Cards = [13010, 13011, 14059, 11010, 11001], Seed = 3 };
        var battle = new LockstepBattle(plan.CreateState(), lead);
        var state = battle.Host.GetGameData();
        var board = state.GetPlayer(1)!.World.Board;
        battle.Host.GetGameRule().ProcessWave = false;
        battle.Clients[0].GetGameRule()!.ProcessWave = false;
        HashSet<UnitStateReason> seen = [];
        board.OnUnitNew += (unit, _) => seen.Add(unit.StateReason);

        var random = new Random(plan.Seed);
        battle.Play(
            150_000,
            () =>
            {
                if (battle.Host.LastLogicTick % 400 != 0)
                    return;

                battle.Clients[0].SendPacket(HostMsgType.RequestSummonCard, new RequestSummonCard().ToByteString());
                var unit = board.GetCells(random.Next(BoardData.CellCount))!;
                // Who grows up within the clients' lead is gone for them already.
                if (unit.GrowUpTime is 0 or > 1500)
                    Change(unit, random.Next(7));
            }
        );

        Assert.Empty(battle.Breaches);
        Assert.Superset(
            new HashSet<UnitStateReason>
            {
                UnitStateReason.Summon,
                UnitStateReason.GrowUp,
                UnitStateReason.Decay,
                UnitStateReason.StarUpOnCell,
                UnitStateReason.RemoveStar,
                UnitStateReason.DecreaseStarAria,
                UnitStateReason.Transform,
                UnitStateReason.PurpleHeartKingCombine,
                UnitStateReason.SummonByCard,
            },
            seen
        );

        void Change(UnitData unit, int kind)
        {
            IMessage change = kind switch
            {
                0 => new ScheduleStarUpOnCell { StarCount = 2 },
                1 => new ScheduleSniperQueenReduceStar(),
                2 => new ScheduleSniperQueenKillUnit(),
                3 => new ScheduleStarChangeTargetInstance { IncStarCnt = -1 },
                4 => new ScheduleSetUnitBuff { BuffType = (int)BuffType.DebuffFireStarDown, BuffDuration = 1000 },
                5 => new ScheduleUnitTransform { CellIndex = unit.CellIndex },
                _ => new SchedulePurpleHeartKingCombine
                {
                    CellIndex = unit.CellIndex,
                    SrcIdCard = 11001,
                    SrcStar = 5,
                },
            };
            var ofBoard = kind >= 5;
            state.PushSchedule(
                battle.Host.LastLogicTick + 300,
                ofBoard ? board.Usn : unit.Usn,
                ofBoard ? ScheduleType.Board : ScheduleType.Unit,
                change
            );
        }
    }

    [Theory]
    [InlineData(GameMode.test_single, 1)]
    [InlineData(GameMode.pvp_random, 2)]
    [InlineData(GameMode.challenge_mob_rush_mana_kill_01, 3)]
    [InlineData(GameMode.challenge_mana_cap_00, 4)]
    [InlineData(GameMode.inf_random, 5)]
    [InlineData(GameMode.raid_random_01, 6)]
    [InlineData(GameMode.racetrack_random, 7)]
    [InlineData(GameMode.push_random, 8)]
    public void Bots_play_the_same_battle_on_every_side(GameMode mode, int seed)
    {
        var plan = new BattlePlan
        {
            Mode = mode,
            Seed = seed,
            Bots = ["AlphaD", "BetaD"],
        };
        var report = BattleRun.Play(plan, 60_000);
        Assert.Empty(report.Faults);
    }

    [Fact]
    public void Nonsense_is_refused_and_disturbs_nobody()
    {
        var (noise, refusals) = NoisyBattle.Play([new BattlePlan { Mode = GameMode.pvp_random }], 500);
        Assert.Empty(noise);
        Assert.True(refusals.Count > 10);
    }

    public void Dispose()
    {
        HostLogger.SetLogger(null, null);
        Assert.Empty(faults);
    }

    private void Collect(LogLevel level, string line)
    {
        if (level >= LogLevel.Warning)
            faults.Add(line);
    }
}
