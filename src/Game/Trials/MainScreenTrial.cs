namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Control;

/// <summary>Somebody who plays with the main screen: logs in, finds back there from wherever a tap has led, and watches the log.</summary>
internal abstract class MainScreenTrial : IDisposable
{
    private const int MostWait = 60 * 60 * 2;

    /// <summary>In milliseconds of the machine: what is begun for the first time takes a slow one longer than so many frames.</summary>
    private const int LeastWait = 60_000;
    private const int FramesBetweenTries = 20;

    /// <summary>With the back key, and then with what can be pressed.</summary>
    private const int TriesInARow = 6;

    /// <summary>Where a tap does nothing but send away what waits for one.</summary>
    private static readonly Vector2 AnyTap = new(540, 1850);

    /// <summary>What leads out of battles, lessons and the login page, in the order in which it is tried.</summary>
    private static readonly string[] WaysHome =
    [
        "portalGuestLoginButton",
        "okButton",
        "passThrough",
        "closeArea",
        "surrenderButton",
        "closeButton",
        "noButton",
        "confirmButton",
        "close",
        "cancelButton",
    ];

    private readonly Action runFrame;
    private readonly List<string> faults = [];
    private readonly HashSet<SceneObject> pressed = [];
    private int tries;

    /// <param name="stage">Where the game runs.</param>
    /// <param name="runFrame">Lets a frame pass.</param>
    protected MainScreenTrial(Stage stage, Action runFrame)
    {
        (Stage, this.runFrame, Hand) = (stage, runFrame, new Hand(stage));
        Log.Written += Watch;
        _ = stage.Scenes.LoadAsync(Scenery.First);
    }

    protected Stage Stage { get; }

    protected Hand Hand { get; }

    /// <summary>What went wrong.</summary>
    protected IReadOnlyList<string> Faults => faults;

    private Context? Services => Stage.Contexts.Find(BootStrap.DefaultContext);

    protected bool IsHome =>
        Services?.TryResolve<SceneProcessor>()
            is { ChangingScene.Value: false, CurSceneNameObservable.CurrentValue: SceneProcessor.OutGameScene };

    public void Dispose() => Log.Written -= Watch;

    /// <summary>What was done last, for whoever wants to know what has led to a fault.</summary>
    protected abstract string Trail { get; }

    /// <summary>Plays as one player after the other, and tells of it.</summary>
    /// <returns>Whether all went well.</returns>
    protected static bool PlayAll(IEnumerable<TrialAccount> players, Func<TrialAccount, IReadOnlyList<string>> play)
    {
        var isClean = true;
        foreach (var player in players)
        {
            var found = play(player);
            Console.WriteLine($"{player.Name}: {(found.Count == 0 ? "all went well" : $"{found.Count} faults")}");
            foreach (var fault in found)
                Console.Error.WriteLine("   " + fault);
            isClean &= found.Count == 0;
        }

        return isClean;
    }

    /// <summary>Logs in as somebody whom the server doesn't know yet, and makes them this player.</summary>
    /// <returns>Whether the main screen was reached.</returns>
    protected bool Become(TrialAccount player)
    {
        lock (faults)
            faults.Clear();
        if (IsHome)
        {
            Services!.CreateNow<IPortalService>().Withdraw().FireAndForget();
            Services.Resolve<IShutDownHandler>()!.DoShutDownWithNoMessage().FireAndForget();
            WaitFor("the login page", () => !IsHome, static () => { });
        }

        if (!WaitFor("the main screen", () => IsHome, GoHome))
            return false;

        player.Prepare(Stage.Contexts.Get("outgame"), () => Run(30));
        return true;
    }

    protected void GoHome() => _ = WaysHome.Any(way => Hand.TryTap(part => part.Object.Name == way));

    /// <summary>Windows close one after the other. Those that can't be left so want something first.</summary>
    protected void TurnToBattles()
    {
        if (!IsHome)
        {
            GoHome();
            return;
        }

        var isThere =
            Stage.Contexts.Find("outgame")?.TryResolve<INavigationOutGameModel>()?.SelectedType.CurrentValue == ENavigationType.Battle;
        if (!isThere && Hand.TryTap(IsBattleTab))
            return;
        if (tries++ / TriesInARow % 2 == 0)
            Stage.PressBack();
        else
            PressOn();
    }

    /// <summary>Presses what wasn't pressed yet, from below, where the way on mostly lies.</summary>
    private void PressOn()
    {
        var next = Hand
            .Parts.Where(part => part.Object.GetComponent<IPressTarget>() != null && !pressed.Contains(part.Object))
            .Select(part => (part.Object, IsThere: Hand.IsOnTop(part, out var at), At: at))
            .Where(static place => place.IsThere)
            .OrderByDescending(static place => place.At.Y)
            .FirstOrDefault();
        if (next.IsThere)
            pressed.Add(next.Object);
        else
            pressed.Clear();
        Hand.Tap(next.IsThere ? next.At : AnyTap);
    }

    private static bool IsBattleTab(Graphic part) =>
        part.Object.Name == "navigationButtons"
        && part.Object.GetComponentsInChildren<NavigationTab>() is [{ Page: ENavigationType.Battle }];

    protected bool CanTap(string name) => Hand.CanReach(part => part.Object.Name == name, out _);

    protected bool WaitFor(string what, Func<bool> isThere, Action tryAgain)
    {
        tries = 0;
        pressed.Clear();
        var end = Environment.TickCount64 + LeastWait;
        for (var frames = 0; frames < MostWait || Environment.TickCount64 < end; frames += FramesBetweenTries)
        {
            if (isThere())
                return true;
            tryAgain();
            Run(FramesBetweenTries);
        }

        Blame($"Waited in vain for {what}; {Photograph()} shows where.");
        return false;
    }

    private string Photograph()
    {
        var picture = Path.Combine(AppContext.BaseDirectory, $"hang-{Random.Shared.Next(1000)}.png");
        var display = Stage.Display;
        Stage.Draw(display.BeginFrame(), display.PixelWidth, display.PixelHeight);
        display.Save(picture);
        return picture;
    }

    /// <summary>Lets what the Hand does happen, and then so many frames pass.</summary>
    protected void Run(int frames)
    {
        while (Hand.IsBusy || frames-- > 0)
        {
            if (Stage.Display.IsClosing)
                throw new DisplayException("The trial was ended.");
            Hand.Move();
            try
            {
                runFrame();
            }
            catch (Exception e)
            {
                Blame($"{e}");
            }
        }
    }

    /// <summary>What the log says is a fault, too.</summary>
    protected virtual void Watch(LogLine line)
    {
        if (line.Kind >= LogKind.Warning)
            Blame($"Log: {line.Text}");
    }

    protected void Blame(string what)
    {
        lock (faults)
            faults.Add(Trail.Length == 0 ? what : $"{what}{Environment.NewLine}      after {Trail}");
    }
}
