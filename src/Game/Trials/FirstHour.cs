namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// Lets somebody new play the first lessons to their end: attentively, lost in thought now and then, or tapping at random. Then come duels, if
/// any are wanted. Tells how long it took and how the battles went, and watches the log and whether anybody gets stuck.
/// </summary>
internal sealed class FirstHour : IDisposable
{
    private const int Dreamy = 2;
    private const int Hasty = 3;
    private const int Wild = 4;

    private const int Second = 60;
    private const int Minute = 60 * Second;
    private const string Picture = "stuck.png";

    /// <summary>Who dreams does so once a minute.</summary>
    private const int MostFramesAwake = Minute;
    private const int FramesToRead = 2 * Second;

    /// <summary>For a picture of what waits for the player after the lessons.</summary>
    private const int FramesToLookRound = 10 * Second;

    /// <summary>Also who taps at random looks up now and then.</summary>
    private const int FramesOfMood = 30 * Second;
    private const int FramesWild = 24 * Second;

    /// <summary>A battle lost once or twice takes less.</summary>
    private const int MostFramesAtOneStep = 30 * Minute;

    private readonly Stage stage;
    private readonly GameLoop loop;
    private readonly Hand hand;
    private readonly Newcomer newcomer;
    private readonly BattleReports battles;
    private readonly int kind;
    private readonly int duels;
    private readonly Random chance;
    private readonly RandomHand blind;
    private readonly Album? album;
    private readonly List<string> faults = [];
    private int frame;
    private int nextDeed;

    /// <param name="kind">1 is attentive, 2 dreams, 3 can't wait, 4 mostly plays at random.</param>
    /// <param name="duels">So many after the lessons.</param>
    /// <param name="pictures">A folder for pictures of all that there was to read.</param>
    public FirstHour(Stage stage, GameLoop loop, int kind, int seed, int duels = 0, string? pictures = null)
    {
        (this.stage, this.loop, this.kind, this.duels) = (stage, loop, kind, duels);
        (hand, chance) = (new Hand(stage), new Random(seed));
        blind = new RandomHand(stage, hand, seed);
        newcomer = new Newcomer(stage, hand);
        battles = new BattleReports(stage);
        album = pictures is null ? null : new Album(stage, hand, pictures);
        Log.Written += Watch;
    }

    public void Dispose() => Log.Written -= Watch;

    /// <returns>Whether all went well.</returns>
    public bool Play()
    {
        EMainTutorialStep? step = null;
        var began = 0;
        while (!newcomer.IsDone && frame - began < MostFramesAtOneStep && !loop.IsOver)
        {
            if (step != newcomer.Step && newcomer.Step != null)
            {
                (step, began) = (newcomer.Step, frame);
                Console.WriteLine($"{frame / Minute, 3}:{frame / Second % 60:00}  {step}");
            }

            Go();
        }

        var wanted = battles.Count + duels;
        for (var end = frame + duels * MostFramesAtOneStep; battles.Count < wanted && frame < end && !loop.IsOver; )
            Go();
        if (battles.Count < wanted)
            Fail($"Only {battles.Count} battles were played");

        for (var left = album is null ? 0 : FramesToLookRound; left > 0 && !loop.IsOver; left--)
        {
            if (!hand.IsBusy && !album!.IsWaiting && !newcomer.TryGoOn())
                hand.TryTap(static part => part.Object.Name == "close");
            hand.Move();
            loop.RunFrame();
            album!.Look();
        }

        if (!newcomer.IsDone)
            Fail($"Nothing led on from {step}");
        Console.WriteLine($"{frame / Minute, 3}:{frame / Second % 60:00}  the end");
        foreach (var fault in faults)
            Console.Error.WriteLine("   " + fault);
        return faults.Count == 0;
    }

    private void Go()
    {
        if (!hand.IsBusy && frame >= nextDeed && album?.IsWaiting != true)
            nextDeed = frame + Act();
        SeedBattle();
        hand.Move();
        loop.RunFrame();
        battles.Look();
        album?.Look();
        frame++;
    }

    private void Fail(string what)
    {
        stage.Display.Save(Picture);
        faults.Add($"{what}; {Picture} shows it.");
    }

    /// <returns>Frames until the next deed.</returns>
    private int Act()
    {
        if (kind == Wild && frame % FramesOfMood < FramesWild)
        {
            // Otherwise no battle would last, nor the game. While an arrow points at something, only taps answer.
            if (hand.Find("giveUpButton") != null)
                newcomer.TryStay();
            else if (hand.Find("Give up") != null)
                stage.PressBack();
            else
                return blind.Act();
            return 1;
        }

        if (kind == Dreamy && chance.Next(MostFramesAwake) == 0)
            return Minute;
        if (newcomer.TryGoOn() || newcomer.IsDone && newcomer.TryBeginDuel())
            return kind == Hasty ? 1 : FramesToRead;

        newcomer.Fight();
        return 1;
    }

    /// <summary>What chance decides in a battle comes from the seed. How long the server takes to answer does not.</summary>
    private void SeedBattle()
    {
        var services = stage.Contexts.Find(BootStrap.DefaultContext);
        if (services?.TryResolve<SceneParameterHolderModel>()?.InGameSceneParameter is { randomSeed: 0 } next)
            next.randomSeed = chance.Next(1, int.MaxValue);
    }

    private void Watch(LogLine line)
    {
        if (line.Kind < LogKind.Warning)
            return;

        lock (faults)
            faults.Add($"{frame / Minute}:{frame / Second % 60:00}, log: {line.Text}");
    }
}
