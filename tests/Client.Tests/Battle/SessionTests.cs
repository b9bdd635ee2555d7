namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using global::System.Net;
using global::System.Net.Sockets;
using global::System.Runtime.CompilerServices;
using global::System.Threading;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.System.Client;

public sealed class SessionTests : BattleTest
{
    [Fact]
    public void Battles_can_be_started_played_and_left_over_and_over_and_nothing_stays_behind()
    {
        var left = Enumerable.Range(1, 10).Select(PlayForAWhile).ToList();
        Frames(2);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.Equal(0, left.Count(battle => battle.IsAlive));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference PlayForAWhile(int seed)
    {
        Assert.True(Start(GameMode.pvp_random, seed));
        Assert.False(Start(GameMode.pvp_random, seed));
        Assert.False(Game.DataInit);
        Frames(2);
        Assert.True(Game.DataInit);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);

        AwaitWave();
        var (source, target) = SummonPair();
        Game.RequestCardAction(source, target);
        Run(1500);
        var board = Game.GetPlayerData()!.World.Board;
        Assert.Equal((true, 2), (board.IsEmpty(source), board.GetUnit(target)!.Star));

        var battle = new WeakReference(Game.GameData);
        Stop(true);
        Assert.Equal((false, false, null), (Game.DataInit, Game.IsClientRunning, Game.GameData));
        return battle;
    }

    /// <summary>Summons units where they are foreseen, until two are alike.</summary>
    private (int Source, int Target) SummonPair()
    {
        var board = Game.GetPlayerData()!.World.Board;
        Dictionary<int, int> cells = [];
        for (var i = 0; i < 100; i++)
        {
            var cell = Game.GetNextSummonIndex();
            Game.RequestSummonCard();
            Run(1500);
            if (!board.IsEmpty(cell) && !cells.TryAdd(board.GetUnit(cell)!.IdCard, cell))
                return (cell, cells[board.GetUnit(cell)!.IdCard]);
        }

        throw new InvalidOperationException("No two units are alike.");
    }

    [Fact]
    public void A_battle_that_was_left_unfinished_goes_on_and_can_be_joined_again()
    {
        Start(GameMode.pvp_random, 5);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        AwaitWave();
        var tick = Game.GameData!.Tick;
        Stop(false);
        Assert.False(Game.Update(tick));
        Clock.Advance(1000);

        Start(GameMode.pvp_random, 6);
        Frames(2);
        Assert.Equal((5, true), (Game.GameData!.RandomSeed, Game.GameData.Tick >= tick + 1000));
        Stop(true);
    }

    [Fact]
    public void Before_the_first_wave_only_greetings_leave_and_deeds_wait_for_it()
    {
        using var bus = new HREventSystem();
        var greetings = new Greetings();
        bus.RegisterEvent(typeof(EventSendEmoticon), greetings);
        Start(GameMode.pvp_random, 5);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        Run(200);
        Assert.Equal((0, true, false), (Game.GameData!.Wave, Game.IsLocalPlayer(1), Game.IsLocalPlayer(-2)));

        Game.WhenTaken(Game.RequestSummonCard);
        Game.WhenTaken(Game.RequestSummonCard);
        Game.RequestSurrender();
        Assert.True(Game.RequestSendEmotion(1));
        Run(500);
        Assert.Equal((1, 0, GameState.Playing), (greetings.Count, FirstCell(), Game.ExtGameData!.GameState));
        int[] foreseen = [Game.GetNextSummonIndex(), Game.GetNextSummonIndex(1)];
        AwaitWave();
        Run(500);
        var board = Game.GetPlayerData()!.World.Board;
        Assert.Equal(foreseen.Order(), Enumerable.Range(0, BoardData.CellCount).Where(cell => !board.IsEmpty(cell)));
        Assert.Equal(GameState.Playing, Game.ExtGameData.GameState);
        Stop(true);
        Assert.Equal((false, -1), (Game.RequestSendEmotion(1), FirstCell()));

        int FirstCell() => Game.GetEmptyCell(1);
    }

    [Fact]
    public void A_battle_runs_at_the_speed_that_was_asked_for_even_before_it_began()
    {
        Game.ChangeSpeed(3000);
        Start(GameMode.pvp_random, 5);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        Run(1000);
        Assert.Equal(3000, Measure());

        Game.CheatPauseGame(true);
        Run(1000);
        Assert.Equal((0, false), (Measure(), Game.Update(Game.ExtGameData!.GetCurrentTick())));
        Game.CheatPauseGame(false);
        Run(1000);
        Assert.Equal(1000, Measure());

        Game.CheatPauseGame(true);
        Stop(true);
        Start(GameMode.pvp_random, 5);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        Run(1000);
        Assert.Equal(1000, Measure()); // the next battle knows nothing of it
        Stop(true);

        int Measure()
        {
            var before = Game.ExtGameData!.GetCurrentTick();
            Run(1000);
            return Game.ExtGameData.GetCurrentTick() - before;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_battle_that_slows_down_or_halts_does_not_go_back(int speed)
    {
        Game.ChangeSpeed(5000);
        Start(GameMode.pvp_random, 5);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        Run(1000);
        var before = Game.ExtGameData!.GetCurrentTick();
        Game.ChangeSpeed(speed);
        Run(200);
        Assert.InRange(Game.ExtGameData.GetCurrentTick(), before, before + 1000);
        Stop(true);
    }

    [Fact]
    public void Only_a_line_that_the_player_did_not_leave_counts_as_cut()
    {
        using var host = new TcpListener(IPAddress.Loopback, 0);
        host.Start();
        Play(static (client, _) => client.Close());
        Assert.Empty(Calls);

        Play(static (_, line) => line.Close());
        Assert.Equal(["cut"], Calls);

        void Play(Action<HRNetClient, Socket> end)
        {
            var client = new HRNetClient(1, saveReplay: true, new SlowClock());
            using var cut = client.OnDisconnected.Subscribe(_ => Say("cut"));
            var hasEnded = false;
            client.OnClosed += () => Volatile.Write(ref hasEnded, true);
            var connecting = client.Connect(host.LocalEndpoint);
            using var line = host.AcceptSocket();
            Patience.WaitUntil(() => connecting.IsCompleted);
            end(client, line);
            Patience.WaitUntil(() => Volatile.Read(ref hasEnded));
            Step(0.05);
            client.Close();
        }
    }

    /// <summary>Steps the battle as a frame loop does.</summary>
    private void Run(int ticks) => Frames(ticks / 50, () => Game.Update(Game.ExtGameData!.GetCurrentTick()));

    private void AwaitWave()
    {
        for (var i = 0; i < 100 && Game.GameData!.Wave == 0; i++)
            Run(500);
        Assert.Equal(1, Game.GameData!.Wave);
    }

    /// <summary>Whoever asks for the time has to wait, as for a slow disk: so long it takes to write the replay.</summary>
    private sealed class SlowClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow()
        {
            Thread.Sleep(50);
            return base.GetUtcNow();
        }
    }

    private sealed class Greetings : IHREventListener
    {
        public int Count { get; private set; }

        public void OnEvent(IHREvent hrEvent) { }

        public void OnMessageEvent(Google.Protobuf.IMessage message) => Count++;
    }
}
