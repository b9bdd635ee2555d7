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
        for (int frame = 0; main.HostState.CurrentValue != GameState.End; frame++)
        {
            Assert.True(frame < 200_000, "The battle never ended.");
            Frames(1);
            var model = Game.GameData!;
            int wavePerRound = GameRuleHelper.GetWavePerRound(model.GameMode);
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
        Open(GameMode.pvp_random);
        Frames(400);
        long garbage = 0;
        int steady = 0;
        for (int frame = 0; frame < 400; frame++)
        {
            Clock.Advance(10);
            int tick = Game.GameData!.SharedData.Tick;
            int hostTick = Game.GameData.Tick;
            long before = GC.GetAllocatedBytesForCurrentThread();
            Stage.Step(0.01);
            long left = GC.GetAllocatedBytesForCurrentThread() - before;
            if (tick != Game.GameData.SharedData.Tick || hostTick != Game.GameData.Tick)
                continue;

            steady++;
            garbage += left;
        }

        Assert.True(steady > 200);
        Assert.Equal(0, garbage);
        Stop(true);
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
