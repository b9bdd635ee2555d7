namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

public sealed class FrameLoopTests : BattleTest
{
    [Fact]
    public void A_scene_shows_a_whole_battle_between_two_bots_as_the_model_has_it()
    {
        var main = Open(GameMode.push_random).Main;
        List<int> rounds = [];
        main.Round.Subscribe(rounds.Add);
        for (var frame = 0; main.HostState.CurrentValue != GameState.End; frame++)
        {
            Assert.True(frame < 200_000, "The battle never ended.");
            Frames(1);
            var model = Game.GameData!;
            var wavePerRound = GameRuleHelper.GetWavePerRound(model.GameMode);
            if (main.TickValue.CurrentValue >= model.WaveStartTick)
                Assert.Equal(GameRuleHelper.GetRefinedWave(model.RuleType, model.Wave, wavePerRound), main.Wave.CurrentValue);
            Assert.Equal(Game.Tick, main.TickValue.CurrentValue);
            Assert.InRange(model.SharedData.Tick, Game.Tick - 300, Game.Tick + 100);
        }

        Assert.Equal([0, 1], rounds);
        main.Object.Destroy();
        Clock.Services = 0;
        Assert.False(Game.IsClientRunning);
    }

    [Fact]
    public void A_frame_in_which_the_battle_doesnt_step_leaves_no_garbage()
    {
        var players = Open(GameMode.pvp_random).Main.players;
        Frames(600);
        // Requests and their answers are messages, whenever they come.
        players.ForEach(static player => player.UpdateAI = false);
        Frames(20);
        Assert.Equal(0, Steady.Least(0, MeasureSteadyFrames));
        Stop(true);

        long MeasureSteadyFrames()
        {
            long garbage = 0;
            var steady = 0;
            for (var frame = 0; frame < 200; frame++)
            {
                Clock.Advance(10);
                var tick = Game.GameData!.SharedData.Tick;
                var hostTick = Game.GameData.Tick;
                var before = GC.GetAllocatedBytesForCurrentThread();
                Stage.Step(0.01);
                var left = GC.GetAllocatedBytesForCurrentThread() - before;
                if (tick != Game.GameData.SharedData.Tick || hostTick != Game.GameData.Tick)
                    continue;

                steady++;
                garbage += left;
            }

            Assert.True(steady > 100);
            return garbage;
        }
    }

    [Fact]
    public void A_scene_whose_battle_was_lost_shows_it_again_after_it_was_joined_anew()
    {
        var scene = Open(GameMode.pvp_random);
        Frames(200);
        var tick = Game.Tick;
        scene.Main.SetDisconnected(true);
        scene.Main.Disconnect();
        Stop(false);
        Frames(40);

        Start(GameMode.pvp_random, 7);
        Frames(2);
        scene.Connect();
        scene.Main.SetDisconnected(false);
        Frames(20);
        var main = scene.Main;
        Assert.Equal((GameState.Playing, 1), (main.HostState.CurrentValue, main.Wave.CurrentValue));
        Assert.InRange(main.TickValue.CurrentValue, tick + 3000, tick + 3400);
        scene.Close();
        Clock.Services = 0;
    }

    private BattleScene Open(GameMode mode)
    {
        Start(mode, 7);
        Frames(2);
        var scene = new BattleScene(Stage, Game);
        scene.Main.players[0].RunAI = true;
        scene.Connect();
        return scene;
    }
}
