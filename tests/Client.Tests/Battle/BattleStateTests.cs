namespace Vorn.Tiel.HostRender.System;

using global::System.Collections.Generic;
using global::System.Numerics;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;

/// <summary>What the frame loop makes of the battle's record.</summary>
public sealed class BattleStateTests : BattleBench
{
    [Fact]
    public void Rounds_waves_and_bosses_follow_the_record_once_their_time_has_come()
    {
        Open();
        Change(static state => (state.Wave, state.WaveStartTick, state.NextIdBoss) = (1, 500, 4002));
        Step(300);
        Assert.Equal((0, 0, 0), (Main.Wave.CurrentValue, Main.Round.CurrentValue, Main.BossId.CurrentValue));
        Step(300);
        Assert.Equal((1, 1, 4002), (Main.Wave.CurrentValue, Main.Round.CurrentValue, Main.BossId.CurrentValue));
        Assert.False(Main.IsBoss);

        var wavePerRound = GameRuleHelper.GetWavePerRound(GameMode.pvp_random);
        Assert.Equal(SecondsToBoss(1), Main.RemainedSecToBossAppear.CurrentValue, 0.11f);
        GoTo(wavePerRound - 2); // all were beaten early
        Assert.Equal(SecondsToBoss(wavePerRound - 2), Main.RemainedSecToBossAppear.CurrentValue, 0.11f);

        GoTo(wavePerRound);
        Assert.Equal((true, true), (Main.IsBoss, Main.RemainedSecToBossAppear.CurrentValue <= 0));
        GoTo(wavePerRound + 1);
        Assert.Equal((2, false), (Main.Round.CurrentValue, Main.IsBoss));

        GoTo(wavePerRound * GameRuleHelper.GetMaxRound(RuleType.Pvp) + 1);
        Assert.Equal((true, 0, -1), (Main.IsSuddenDeath, Main.BossId.CurrentValue, Main.RemainedSecToBossAppear.CurrentValue));

        float SecondsToBoss(int wave)
        {
            var seconds = -0.1f;
            for (; wave < wavePerRound; wave++)
                seconds += GameRuleHelper.GetWaveDurationTick(RuleType.Pvp, Main.WaveSetId, wave, wavePerRound) / 1000f;
            return seconds;
        }
    }

    [Fact]
    public void Who_joins_while_a_boss_walks_sees_this_boss_and_not_the_next()
    {
        var wavePerRound = GameRuleHelper.GetWavePerRound(GameMode.inf_random);
        Open(
            GameMode.inf_random,
            state =>
            {
                (state.Wave, state.NextIdBoss) = (wavePerRound * 2, 4004);
                state.BossList.Add(
                    new Dictionary<int, int>
                    {
                        [1] = 4002,
                        [2] = 4003,
                        [3] = 4004,
                    }
                );
            }
        );
        Step(200);
        Assert.Equal((2, 4003, true), (Main.Round.CurrentValue, Main.BossId.CurrentValue, Main.IsBoss));
        Assert.Equal([4002], Main.ClearBossIds);

        GoTo(wavePerRound * 2 + 1);
        Assert.Equal((3, 4004, false), (Main.Round.CurrentValue, Main.BossId.CurrentValue, Main.IsBoss));
        Assert.Equal([4002, 4003], Main.ClearBossIds);
    }

    [Theory]
    [InlineData(GameMode.inf_random)]
    [InlineData(GameMode.inf_hard_random)]
    public void Endless_modes_have_no_last_round_and_announce_every_boss(GameMode mode)
    {
        var wavePerRound = GameRuleHelper.GetWavePerRound(mode);
        Open(mode, static state => (state.Wave, state.NextIdBoss) = (1, 4001));
        for (var round = 2; round <= 7; round++)
        {
            var boss = 4000 + round;
            Change(state => (state.NextIdBoss, state.BossList[round]) = (boss, boss));
            GoTo(wavePerRound * (round - 1) + 2);
            Assert.Equal((round, boss, false, false), (Main.Round.CurrentValue, Main.BossId.CurrentValue, Main.IsBoss, Main.IsSuddenDeath));
            Assert.True(Main.RemainedSecToBossAppear.CurrentValue > 0);
            Assert.Equal(round - 2, Main.ClearBossIds.Count);
            GoTo(wavePerRound * round);
            Assert.True(Main.IsBoss);
        }
    }

    [Fact]
    public void Views_hear_of_refreshed_units_and_of_the_end_and_speed_follows_the_record()
    {
        Open();
        var events = new Events();
        HREventSystem.Instance!.RegisterEvent(typeof(HREventRefreshUnit), events);
        HREventSystem.Instance.RegisterEvent(typeof(HREventGameEnd), events);
        Step(1500);
        Assert.Equal([100], events.Heard.ConvertAll(e => e.Tick));

        events.Heard.Clear();
        Change(static state => state.FastMode = 1);
        Step(200);
        Assert.True(Main.FastMode.CurrentValue);

        Main.OnGameEnd(RuleType.Pvp, 2);
        Main.OnGameEnd(RuleType.Pvp, 77);
        Assert.Equal([FactionType.Enemy, FactionType.Invalid], events.Heard.ConvertAll(e => ((HREventGameEnd)e).WinnerFaction));
    }

    [Theory]
    [InlineData(-10304)]
    [InlineData(-75238)]
    public void A_lost_battle_stands_still_until_new_data_is_connected_or_its_host_says_that_it_is_over(int code)
    {
        Open();
        Step(300);
        var tick = Main.TickValue.CurrentValue;
        Main.SetDisconnected(true);
        Step(300);
        Assert.Equal((tick, true, true), (Main.TickValue.CurrentValue, Main.Disconnected.CurrentValue, Main.CanReconnect()));

        Main.Disconnect();
        Assert.Equal((false, 0, false), (Main.GameReady.CurrentValue, Ally.UserId, Ally.IsConnected));
        Announce(new EventError { ErrorCode = code });
        Game.Update(tick);
        Stage.Step(0);
        Assert.Equal((false, true), (Main.CanReconnect(), Main.IsOver));
    }

    [Fact]
    public void Boards_and_roads_lie_where_the_rule_computes_reach_and_flight()
    {
        Open();
        var ground = new BattleGround(Game.GameRule!, Model.RoadDistance);
        Assert.Equal(new Vector3(1.125f, 0, -1.125f), ground.GetCellPosition(0, FactionType.Ally));
        Assert.Equal(new Vector3(5.125f, 0, 5.25f), ground.GetCellPosition(14, FactionType.Enemy));

        var road = new RoadViewData { WayPoints = ground.CreateRoad(FactionType.Ally) };
        AssertPlace(0, new Vector3(0, 0, -3.625f), Vector3.UnitZ);
        AssertPlace(1_300_000, new Vector3(3.125f, 0, 0), Vector3.UnitX);
        AssertPlace(2_600_000, new Vector3(6.25f, 0, -3.625f), -Vector3.UnitZ);
        road.GetWorldPosition(1_300_000, 0, out var left, out _);
        Assert.Equal(BattleGround.RoadWidth / 2, left.Z, 1e-3f);

        void AssertPlace(int distance, Vector3 place, Vector3 direction)
        {
            Assert.True(road.GetWorldPosition(distance, RoadViewData.CentreLane, out var found, out var forward));
            Assert.True(Vector3.Distance(place, found) < 1e-3f && Vector3.Distance(direction, forward) < 1e-3f, $"{found} {forward}");
        }
    }

    [Fact]
    public void Units_of_the_bench_come_and_act_like_those_of_a_battle()
    {
        Open();
        Step(200);
        Summon(7, 11001, 3, FactionType.Enemy);
        Step(500);
        var unit = Enemy.PlayerData!.World.Board.GetUnit(7)!;
        Assert.Equal((0, 11001), (unit.IdCard, unit.GetSyncData().NextIdCard));
        Step(300);
        Assert.Equal((11001, 3, true), (unit.IdCard, unit.Star, unit.IsActive()));
    }

    private void GoTo(int wave)
    {
        var start = Tick;
        Change(state => (state.Wave, state.WaveStartTick) = (wave, start));
        Step(200);
    }

    private sealed class Events : IHREventListener
    {
        public List<IHREvent> Heard { get; } = [];

        public void OnEvent(IHREvent hrEvent) => Heard.Add(hrEvent);

        public void OnMessageEvent(IMessage message) { }
    }
}
