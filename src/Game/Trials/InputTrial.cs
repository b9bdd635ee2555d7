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

/// <summary>
/// Lets a blind hand loose on the main screen. Watches the log, and whether the game goes on: the way to the battles is open, and so do windows.
/// </summary>
internal sealed class InputTrial : IDisposable
{
    private const int MostWait = 60 * 60 * 2;

    /// <summary>In milliseconds of the machine: what is begun for the first time takes a slow one longer than so many frames.</summary>
    private const int LeastWait = 60_000;
    private const int FramesBetweenTries = 20;

    /// <summary>With the back key, and then with what can be pressed.</summary>
    private const int TriesInARow = 6;

    /// <summary>Where a tap does nothing but send away what waits for one.</summary>
    private static readonly Vector2 AnyTap = new(540, 1850);

    /// <summary>A fault is found soon after what has caused it.</summary>
    private const int InputsBetweenChecks = 50;

    /// <summary>So often in a row nothing may be under way before a player leaves.</summary>
    private const int QuietLooks = 4;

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

    private readonly Stage stage;
    private readonly Action runFrame;
    private readonly Hand hand;
    private readonly List<string> faults = [];
    private readonly HashSet<SceneObject> pressed = [];
    private RandomHand? blind;
    private int tries;
    private int quietLooks;

    /// <param name="stage">Where the game runs.</param>
    /// <param name="runFrame">Lets a frame pass.</param>
    public InputTrial(Stage stage, Action runFrame)
    {
        (this.stage, this.runFrame, hand) = (stage, runFrame, new Hand(stage));
        Log.Written += Watch;
        _ = stage.Scenes.LoadAsync(Scenery.First);
    }

    private Context? Services => stage.Contexts.Find(BootStrap.DefaultContext);

    private bool IsHome =>
        Services?.TryResolve<SceneProcessor>()
            is { ChangingScene.Value: false, CurSceneNameObservable.CurrentValue: SceneProcessor.OutGameScene };

    public void Dispose() => Log.Written -= Watch;

    /// <summary>Plays so many inputs as each of the players, and tells of it.</summary>
    /// <returns>Whether all went well.</returns>
    public bool PlayAll(int inputs, int seed)
    {
        var isClean = true;
        foreach (var player in TrialAccount.All)
        {
            var found = Play(player, inputs, seed);
            Console.WriteLine($"{player.Name}: {(found.Count == 0 ? "all went well" : $"{found.Count} faults")}");
            foreach (var fault in found)
                Console.Error.WriteLine("   " + fault);
            isClean &= found.Count == 0;
        }

        return isClean;
    }

    /// <returns>What went wrong.</returns>
    public IReadOnlyList<string> Play(TrialAccount player, int inputs, int seed)
    {
        lock (faults)
            faults.Clear();
        blind = null;
        LogInAnew();
        if (!WaitFor("the main screen", () => IsHome, GoHome))
            return faults;

        player.Prepare(stage.Contexts.Get("outgame"), () => Run(30));
        blind = new RandomHand(stage, hand, seed);
        for (var i = 1; i <= inputs; i++)
        {
            Run(blind.Act());
            if (!IsHome && !WaitFor("the way home", () => IsHome, GoHome))
                return faults;
            if (i % InputsBetweenChecks == 0 && !GoesOn())
                return faults;
        }

        WaitFor("the end of what was begun", IsQuiet, GoHome); // it may still fail, and belongs to this player
        return faults;
    }

    /// <summary>As somebody whom the server doesn't know yet.</summary>
    private void LogInAnew()
    {
        if (IsHome)
        {
            Services!.CreateNow<IPortalService>().Withdraw().FireAndForget();
            Services.Resolve<IShutDownHandler>()!.DoShutDownWithNoMessage().FireAndForget();
            WaitFor("the login page", () => !IsHome, static () => { });
        }
    }

    private bool IsQuiet()
    {
        quietLooks = IsHome && !HttpManager.Instance.IsBusy ? quietLooks + 1 : 0;
        return quietLooks >= QuietLooks;
    }

    private void GoHome() => _ = WaysHome.Any(way => hand.TryTap(part => part.Object.Name == way));

    /// <summary>The back key and the bar below lead to the battles from everywhere, and windows open there.</summary>
    private bool GoesOn() =>
        WaitFor("the way to the battles", () => CanTap("playPvPButton"), TurnToBattles)
        && WaitFor("the menu", () => CanTap("optionButton"), () => Try("menuButton"))
        && WaitFor("the options", () => CanTap("account"), () => Try("optionButton"))
        && WaitFor("the way back", () => CanTap("playPvPButton"), TurnToBattles);

    /// <summary>Windows close one after the other. Those that can't be left so want something first.</summary>
    private void TurnToBattles()
    {
        if (!IsHome)
        {
            GoHome();
            return;
        }

        var isThere =
            stage.Contexts.Find("outgame")?.TryResolve<INavigationOutGameModel>()?.SelectedType.CurrentValue == ENavigationType.Battle;
        if (!isThere && hand.TryTap(IsBattleTab))
            return;
        if (tries++ / TriesInARow % 2 == 0)
            stage.PressBack();
        else
            PressOn();
    }

    /// <summary>Presses what wasn't pressed yet, from below, where the way on mostly lies.</summary>
    private void PressOn()
    {
        var next = hand
            .Parts.Where(part => part.Object.GetComponent<IPressTarget>() != null && !pressed.Contains(part.Object))
            .Select(part => (part.Object, IsThere: hand.IsOnTop(part, out var at), At: at))
            .Where(static place => place.IsThere)
            .OrderByDescending(static place => place.At.Y)
            .FirstOrDefault();
        if (next.IsThere)
            pressed.Add(next.Object);
        else
            pressed.Clear();
        hand.Tap(next.IsThere ? next.At : AnyTap);
    }

    private static bool IsBattleTab(Graphic part) =>
        part.Object.Name == "navigationButtons"
        && part.Object.GetComponentsInChildren<NavigationTab>() is [{ Page: ENavigationType.Battle }];

    private bool CanTap(string name) => hand.CanReach(part => part.Object.Name == name, out _);

    /// <summary>Something that was begun before may have led away meanwhile.</summary>
    private void Try(string name)
    {
        if (!hand.TryTap(part => part.Object.Name == name))
            TurnToBattles();
    }

    private bool WaitFor(string what, Func<bool> isThere, Action tryAgain)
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
        var display = stage.Display;
        stage.Draw(display.BeginFrame(), display.PixelWidth, display.PixelHeight);
        display.Save(picture);
        return picture;
    }

    /// <summary>Lets what the hand does happen, and then so many frames pass.</summary>
    private void Run(int frames)
    {
        while (hand.IsBusy || frames-- > 0)
        {
            if (stage.Display.IsClosing)
                throw new DisplayException("The trial was ended.");
            hand.Move();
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

    private void Watch(LogLine line)
    {
        if (line.Kind >= LogKind.Warning)
            Blame($"Log: {line.Text}");
    }

    private void Blame(string what)
    {
        lock (faults)
            faults.Add(blind == null ? what : $"{what}{Environment.NewLine}      after {blind.Trail}");
    }
}
