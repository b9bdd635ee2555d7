namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>When things happen that clients must know of, and what they must not wait for.</summary>
[Collection(nameof(HostLogger))]
public sealed class TimingTests
{
    private const int Plain = 11001;

    [Fact]
    public void A_wave_that_waits_for_a_clear_road_is_announced_before_it_begins()
    {
        var battle = new QuietBattle(new BattlePlan { Mode = GameMode.challenge_boss_rush_01 });
        battle.Rule.ProcessWave = true;
        var (announced, waves) = (0, 0);
        for (var wave = 0; waves < 3 && battle.Tick < 600_000; )
        {
            battle.Step();
            foreach (var player in new[] { battle.Player, battle.Opponent })
            foreach (var mob in player.World.Road.GetMobDataEnumerable())
                mob.DoDamage(mob.Hp, false, TeamType.None, Plain);
            if (battle.State.WaveStartTick > battle.Tick && announced == 0)
                announced = battle.Tick;
            if (battle.State.Wave == wave)
                continue;

            if (announced != 0)
            {
                Assert.Equal((300, battle.Tick), (battle.Tick - announced, battle.State.WaveStartTick));
                waves++;
            }

            (wave, announced) = (battle.State.Wave, 0);
        }

        Assert.Equal(3, waves);
    }

    [Theory]
    [InlineData(int.MinValue)]
    [InlineData(-7_160_000)]
    [InlineData(int.MaxValue)]
    public void A_client_that_lies_about_its_time_counts_as_at_most_a_second_away(int claimed)
    {
        var host = new Host(new BattlePlan().CreateState());
        var service = new SteppedService(host, new SteppedTime());
        var client = new Client(1, new SteppedTime());
        service.AddClient(client.CreateRemoteClientForLocalHost(), 0);
        for (var tick = 100; tick <= 2000; tick += 100)
        {
            client.SendPacket(new HostPacket(1, claimed, HostMsgType.RequestSummonCard, new RequestSummonCard().ToByteString()));
            service.ProcessPass(tick);
            Assert.InRange(host.GetGameData().GetPlayer(1)!.NetworkDelay, 0, 1000);
        }
    }

    [Fact]
    public void At_another_speed_host_and_clients_go_on_from_the_same_moment()
    {
        var time = new SleepingTime();
        var service = new SteppedService(new Host(new BattlePlan().CreateState()), time);
        var client = new Client(1, time);
        service.AddClient(client.CreateRemoteClientForLocalHost(), 0);
        service.Start();
        Patience.WaitUntil(() => time.IsAsleep);
        service.Begin();
        service.ChangePlaySpeed(1);
        time.Now = 1500; // the steps up to 900 took their time
        service.ProcessPass(900);
        client.Process(900);
        Assert.Equal((900, 900), (service.GetCurrentTick(), client.GetExtGameData()!.GetCurrentTick()));
        service.Stop();
    }

    [Fact]
    public void Whoever_lets_the_machine_sleep_finds_the_battle_where_it_stood()
    {
        var machine = new SleepingTime();
        var time = new WakingTime(machine);
        machine.IsAsleep = false;
        var service = new SteppedService(new Host(new BattlePlan().CreateState()), time);
        var client = new Client(1, time);
        service.AddClient(client.CreateRemoteClientForLocalHost(), 0);
        service.Start();
        Patience.WaitUntil(() => machine.IsAsleep);
        service.Begin();
        client.Process(0);
        foreach (var (passed, tick) in new[] { (3000, 3000), (60_000, 3000), (4000, 7000) })
        {
            machine.Now += passed;
            Assert.Equal((tick, tick), (service.GetCurrentTick(), client.GetExtGameData()!.GetCurrentTick()));
        }

        service.Stop();
    }

    [Fact]
    public void A_client_waits_for_a_service_that_alone_has_slept()
    {
        var (awake, slept) = (new SleepingTime(), new SleepingTime());
        var service = new SteppedService(new Host(new BattlePlan().CreateState()), slept);
        var client = new Client(1, awake);
        service.AddClient(client.CreateRemoteClientForLocalHost(), 0);
        service.Start();
        Patience.WaitUntil(() => slept.IsAsleep);
        service.Begin();
        client.Process(0);
        (awake.Now, slept.Now) = (9000, 1000);
        service.ProcessPass(1000);
        client.Process(9000);
        Assert.InRange(client.GetExtGameData()!.GetCurrentTick(), 900, 1100);
        service.Stop();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void However_long_a_battle_was_paused_before_its_players_came_it_begins_when_they_do(bool resumesLate)
    {
        var time = new SleepingTime();
        var service = new SteppedService(new Host(new BattlePlan().CreateState()), time);
        service.Start();
        Patience.WaitUntil(() => time.IsAsleep);
        service.Pause();
        service.ProcessPass(0);
        time.Now = 3000;
        if (resumesLate)
            service.Begin();
        service.Resume();
        service.ProcessPass(0);
        if (!resumesLate)
            service.Begin();
        time.Now = 3500;
        Assert.Equal(500, service.GetCurrentTick());
        service.Stop();
    }

    [Fact]
    public void Before_a_battle_starts_nobody_hears_who_leaves_and_a_second_connection_is_a_warning()
    {
        var warnings = new List<int>();
        HostLogger.SetLogger((_, _) => { }, (level, code, _) => warnings.Add(level == LogLevel.Warning ? code : 0));
        var service = new SteppedService(new Host(new BattlePlan().CreateState()), new SleepingTime());
        var (told, none) = (new ConcurrentQueue<HostPacket>(), new ConcurrentQueue<HostPacket>());
        service.AddClient(new RemoteClient(1, told, none), 0);
        service.AddClient(new RemoteClient(2, none, none), 0);
        service.AddClient(new RemoteClient(2, none, none), 0);
        service.RemoveClient(2, null);
        HostLogger.SetLogger(null, null);

        Assert.Equal([-75262], warnings);
        Assert.DoesNotContain(told, static packet => packet.Type == HostMsgType.EventUserDisConnect);
    }

    [Fact]
    public void A_boss_also_swallows_what_mobs_leave_behind_as_it_comes()
    {
        var begin = PlayUntilBoss(int.MaxValue).Tick;
        var battle = PlayUntilBoss(begin);
        battle.Step(200);
        var left = battle.Road.GetMobDataEnumerable().ToArray().Where(static mob => mob.CreateType == MobCreateType.MobSpawn).ToArray();
        Assert.Equal(2, left.Length);
        Assert.All(left, static mob => Assert.Equal(MobState.Consumed, mob.MobState));

        QuietBattle PlayUntilBoss(int killTick)
        {
            var battle = new QuietBattle(prepare: static state => state.Wave = 8);
            var mob = battle.AddMob(1_000_000, 1004);
            battle.Rule.ProcessWave = true;
            while (battle.State.Wave < 10)
            {
                if (battle.Tick == killTick - GameData.StepTick)
                    battle.Shoot(QuietBattle.CreateProjectile(), mob.SnMob, 1_000_000);
                battle.Step();
            }

            return battle;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_waits_for_a_mob_that_stands_whether_it_is_frozen_or_gets_past_no_wall(bool isFrozen)
    {
        var battle = new QuietBattle(new BattlePlan { Mode = GameMode.pvp_random }, static state => state.Wave = 10);
        var mob = battle.AddMob(100_000);
        battle.Rule.ProcessWave = true;
        for (var i = 0; i < 4; i++)
        {
            Assert.Equal(10, battle.State.Wave);
            if (isFrozen)
                mob.AddBuffState(Plain, BuffType.Freeze, 0, 0);
            else
                LayWall(battle, 150_000);
            battle.Step(3500);
        }

        Assert.Equal(11, battle.State.Wave);
    }

    [Fact]
    public void A_battle_that_sudden_death_decides_ends_with_the_wave_that_was_played()
    {
        var lastWave = GameRuleHelper.GetMaxRound(RuleType.Pvp) * GameRuleHelper.GetWavePerRound(GameMode.pvp_random);
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.pvp_random },
            state => (state.Wave, state.Player02.World.Tower.Hp) = (lastWave, 2)
        );
        battle.Rule.ProcessWave = true;
        battle.Step(120_000);
        Assert.Equal((1, lastWave), (battle.Result?.WinnerIdUser, battle.Result?.Wave));
    }

    [Theory]
    [InlineData(CardActionType.Copy)]
    [InlineData(CardActionType.CombineRedHeart)]
    public void A_copy_stands_there_when_its_unit_leaves_and_is_weakened_right_after(CardActionType action)
    {
        var copier = FindCard(card => card.ActionType == action);
        var board = new TestBoard((6, copier, 3), (8, Plain, 3));
        board.Run(1000);
        board.Drag(6, 8);
        board.Run(200);
        Assert.Equal((copier, true), (board[6].IdCard, board[6].IsActive()));
        board.Run(100);
        Assert.Equal((Plain, false), (board[6].IdCard, board[6].HasBuffType(BuffType.DebuffDmgDown)));
        board.Run(100);
        Assert.Equal(action == CardActionType.Copy, board[6].HasBuffType(BuffType.DebuffDmgDown));
    }

    [Fact]
    public void A_cards_skill_begins_as_soon_as_all_can_know_of_it()
    {
        var idCard = FindCard(static card => card.CardSkill.CardSkillType == CardSkillType.BuffUnitOnBoard);
        var board = new TestBoard(
            21002,
            state =>
            {
                state.Player01.World.Mana = 10_000;
                foreach (var slot in state.Player01.Deck.Slots.Values)
                    slot.Power = SlotData.MaxPower;
            },
            (7, idCard, 3)
        );
        board.Run(1000);
        board.Request(new RequestCardSkill { IdCard = idCard });
        Assert.Null(board.Refusal);
        board.Run(100);
        Assert.NotEqual(UnitAttackState.CardSkill, board[7].AttackState);
        board.Run(100);
        Assert.Equal(UnitAttackState.CardSkill, board[7].AttackState);
    }

    [Fact]
    public void A_bomb_takes_its_unit_after_200_ticks_and_what_that_sets_off_comes_100_later()
    {
        var producer = FindCard(static card => card.ExpireActionType == ExpireActionType.IncreaseMana);
        var battle = new QuietBattle(
            new BattlePlan { Cards = [producer, 11007, 11008, 11009, 13015] },
            static state => state.DeathOverTime = 15_000
        );
        battle.Rule.SummonCardByCard(battle.Player, 7, producer, 2, battle.Tick + 300, 0);
        battle.Step(500);
        var unit = battle.Player.World.Board.GetUnit(7)!;
        unit.BeginChange().NextDeathOverTimeTick = battle.Tick + 300;
        while (unit.StateReason != UnitStateReason.DeathOverTime && battle.Tick < 60_000)
            battle.Step();

        var effect = battle.State.Schedules.Values.Single(static plan => plan.EventType == (int)HostMsgType.ScheduleExpireAction);
        Assert.Equal((battle.Tick + 200, battle.Tick + 300), (unit.ExpireTick, effect.ScheduleTick));
    }

    [Fact]
    public void A_planned_event_that_fails_ends_only_itself()
    {
        using var log = new BattleLog();
        var board = new TestBoard((7, Plain, 3));
        foreach (var (delay, idUser) in new[] { (200, 99), (300, 1) })
            board.Rule.PushSchedule(
                board.Tick + delay,
                new ScheduleSummonUnit
                {
                    IdUser = idUser,
                    Count = 1,
                    Star = 1,
                    Delay = 300,
                }
            );
        board.Run(1000);
        Assert.Equal(2, board.Board.GetUnitEnumerable().ToArray().Count(static unit => unit.IdCard != 0));
    }

    private static void LayWall(QuietBattle battle, int pos)
    {
        var wall = new ConstObstacle
        {
            ObstacleType = ObstacleType.Wall,
            TriggerFilter = MobFilter.Any,
            DurationTick = 4500,
        };
        battle.Road.AddObstacle(battle.Road.GetNextSnObstacle(), pos, 0, 0, wall, battle.Tick, battle.Player.Team, 0, 0, 1);
    }

    private static int FindCard(Func<ConstCard, bool> isMeant) =>
        Tables.Card.Select(static row => row.id_card).First(id => ConstCard.GetData(RuleType.Single, id, 11) is { } card && isMeant(card));

    /// <summary>Who sleeps by it is not woken.</summary>
    private sealed class SleepingTime : TimeProvider
    {
        private volatile bool isAsleep;

        public int Now { get; set; }

        public bool IsAsleep
        {
            get => isAsleep;
            set => isAsleep = value;
        }

        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => Now;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            isAsleep = true;
            return base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        }
    }
}
