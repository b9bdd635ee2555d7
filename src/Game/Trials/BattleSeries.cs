namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// Plays battles in a row, each to its result and in the next mode: by hand and by a bot in turn. Watches the log, whether what is shown
/// agrees with the battle's model, and what it costs.
/// </summary>
internal sealed class BattleSeries : IDisposable
{
    private const int MostFrames = 60 * 60 * 15;
    private const int MostWait = 60 * 60;

    private static readonly GameMode[] Modes =
    [
        GameMode.pvp_random,
        GameMode.inf_random,
        GameMode.push_random,
        GameMode.racetrack_random,
        GameMode.raid_random_01,
        GameMode.challenge_boss_rush_01,
        GameMode.inf_hard_random,
        GameMode.challenge_mob_rush_mana_kill_01,
        GameMode.raid_random_02,
        GameMode.challenge_star_down_over_time,
    ];

    private readonly Stage stage;
    private readonly GameLoop loop;
    private readonly Hand hand;
    private readonly List<string> faults = [];

    /// <summary>Milliseconds until the first battle was to be seen.</summary>
    private double? started;

    public BattleSeries(Stage stage, GameLoop loop)
    {
        (this.stage, this.loop, hand) = (stage, loop, new Hand(stage));
        new LocalContextInitiator().InitiateContext(stage.Contexts.Create(BootStrap.DefaultContext));
        Log.Written += Watch;
    }

    public void Dispose() => Log.Written -= Watch;

    /// <returns>Whether all went well.</returns>
    public bool Play(int count)
    {
        var isClean = true;
        for (var i = 0; i < count && !loop.IsOver; i++)
        {
            var mode = Modes[i % Modes.Length];
            faults.Clear();
            var course = Play(mode, isByHand: i % 2 == 0);
            Console.WriteLine($"{i + 1}. {mode}: {course}");
            foreach (var fault in faults)
                Console.Error.WriteLine("   " + fault);
            isClean &= faults.Count == 0;
        }

        return isClean;
    }

    private static bool IsOver(HRMain main) => main.HostState.CurrentValue == GameState.End;

    private string Play(GameMode mode, bool isByHand)
    {
        var last = Battle;
        Begin(mode);
        HRMain? main = null;
        if (!Wait("the battle", () => Battle != last && (main = Battle?.Resolve<HRMain>()) is { GameReady.CurrentValue: true }))
            return "never began";

        if (started == null)
            Console.WriteLine(
                $"The first battle runs {started = Program.SinceStart():F0} ms after the program's start, "
                    + $"{Environment.CpuUsage.TotalTime.TotalMilliseconds:F0} ms of work."
            );
        var battle = Battle!;
        var game = battle.Resolve<HRGame>()!;
        var witness = new ViewWitness(main!, battle.Resolve<MobSystem>()!);
        var player = new TrialPlayer(hand, battle);
        var bot = isByHand ? null : game.CreateBot(game.PlayerUserId);
        var costs = new FrameCosts();
        var frames = 0;
        for (; frames < MostFrames && !IsOver(main!) && !loop.IsOver; frames++)
        {
            Frame(costs, frames);
            if (main!.HostState.CurrentValue != GameState.Playing)
                continue;

            witness.Look();
            if (bot != null)
                bot.Update();
            else
                player.Play();
        }

        faults.AddRange(witness.Faults);
        if (!IsOver(main!))
            faults.Add("The battle never ended.");
        var end = game.ExtGameData?.Winner == game.PlayerUserId ? "won" : "lost";
        var length = frames / 60;
        Wait(
            "the way on from the result",
            () => hand.CanReach(static part => part.Object.Name == "closeButton", out _),
            () => Frame(costs, frames++)
        );
        return $"{end} by {(isByHand ? "hand" : "a bot")} after {length} s; {costs}";
    }

    private Context? Battle => stage.Contexts.Find("ingame");

    private void Begin(GameMode mode)
    {
        var services = stage.Contexts.Get(BootStrap.DefaultContext);
        var parameter = services.CreateNow<SceneParameterHolderModel>().GetOrCreateInGameSceneParameter();
        var opponent = TrialPlayers.Opponent;
        (opponent.AITick, opponent.AIActionTick) = (6000, 3500); // equals would fight for hours
        (parameter.gameMode, parameter.preload, parameter.bot) = (mode, true, opponent);
        services.CreateNow<SceneProcessor>().ChangeScene(SceneProcessor.SceneNameFromGameMode(mode), false, false).FireAndForget();
    }

    private bool Wait(string what, Func<bool> isThere, Action? frame = null)
    {
        frame ??= Frame;
        for (var i = 0; i < MostWait && !loop.IsOver; i++)
        {
            if (!hand.IsBusy && isThere())
                return true;
            frame();
        }

        faults.Add($"Waited in vain for {what}.");
        return false;
    }

    private void Frame(FrameCosts costs, int frame)
    {
        costs.Begin();
        Frame();
        costs.End(frame);
    }

    private void Frame()
    {
        hand.Move();
        loop.RunFrame();
    }

    private void Watch(LogLine line)
    {
        if (line.Kind < LogKind.Warning)
            return;

        lock (faults)
            faults.Add($"Log: {line.Text}");
    }
}
