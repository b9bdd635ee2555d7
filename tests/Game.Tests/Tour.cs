namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>
/// The program without a window, and somebody who taps on what they see. It plays on a server of its own. One at a time: the folder and the
/// server are settings of the whole program.
/// </summary>
[Collection("Tour")]
public abstract class Tour : IDisposable
{
    private const int FrameMilliseconds = 50;
    private const int QuietFrames = 20;
    private const int FramesInTwentySeconds = 400;
    private const int Day = ApiServerTime.DaySeconds;

    private readonly Stillness others = new();
    private readonly MemoryDisplay display = new(540, 960);

    /// <summary>Far from where other games on this machine would take it while the server is gone.</summary>
    private readonly int port = Random.Shared.Next(20_000, 30_000);
    private OwnServer server;
    private readonly string folder = Directory.CreateTempSubdirectory("tiel-tour-").FullName;

    protected Tour()
    {
        Surroundings = new Surroundings { Time = Clock, Portal = new OfflinePortal() };
        Environment.SetEnvironmentVariable(UserFolder.Setting, folder);
        ApiServerTime.Clock = Clock;
        server = new OwnServer(Clock, port, isForDeveloper: true, hasLessons: HasLessons);
        Stage = new Stage(display);
        Scenery.Define(Stage, Surroundings);
    }

    /// <summary>On any day it begins at noon in the middle of a week.</summary>
    protected FrameClock Clock { get; } = new(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero));

    protected Surroundings Surroundings { get; }

    /// <summary>Whether the player has to learn the game first.</summary>
    protected virtual bool HasLessons => false;

    protected Stage Stage { get; private set; }

    private SceneProcessor? Scenes => Stage.Contexts.Find("default")?.Resolve<SceneProcessor>();

    public void Dispose()
    {
        Stage.Dispose();
        server.Dispose();
        ApiServerTime.Clock = TimeProvider.System;
        others.Dispose();
        DeleteFolder();
        GC.SuppressFinalize(this);
    }

    /// <summary>Leaves the game and starts it again.</summary>
    protected void Restart()
    {
        Stage.Dispose();
        Stage = new Stage(display);
        Scenery.Define(Stage, Surroundings);
    }

    protected void StopServer() => server.Dispose();

    /// <summary>At the address where the last one was.</summary>
    protected void StartServer()
    {
        server = new OwnServer(Clock, port, isForDeveloper: true, hasLessons: HasLessons);
        _ = ApiServerSetting.OwnServer!();
    }

    /// <summary>Taps on a part by its name as soon as a finger can reach it.</summary>
    /// <param name="which">Among parts of the same name, counted from 0.</param>
    protected void Tap(string part, int which = 0)
    {
        Vector2 at = default;
        Wait(
            $"{part} can be tapped",
            () =>
            {
                var before = at;
                return CanTap(part, out at, which) && at == before; // windows move while they open
            }
        );
        Drag(at, at);
    }

    protected void Drag(Vector2 from, Vector2 to)
    {
        Stage.Pointer.Down(from);
        Frame();
        for (var i = 1; i <= 4 && from != to; i++)
        {
            Stage.Pointer.Move(Vector2.Lerp(from, to, i / 4f));
            Frame();
        }

        Stage.Pointer.Up(to);
        Frame();
    }

    protected void Type(string field, string text)
    {
        Tap(field);
        Stage.Focus.Target!.OnText(text);
    }

    /// <summary>Taps on a part if a finger can reach it now.</summary>
    protected bool TryTap(string part)
    {
        if (!CanTap(part, out var at))
            return false;

        Drag(at, at);
        return true;
    }

    /// <summary>Taps where a text stands, if it stands anywhere.</summary>
    protected bool TryTapOn(string text)
    {
        if (FindAll<Label>().FirstOrDefault(label => label.Text == text) is not { } label)
            return false;

        var box = label.Area.CanvasRect;
        var at = new Vector2(box.MidX, box.MidY);
        Drag(at, at);
        return true;
    }

    protected bool CanTap(string part) => CanTap(part, out _);

    /// <summary>Sends away what greets the player on the main screen, until nothing more comes.</summary>
    protected void ReadNews()
    {
        var quiet = 0;
        Wait(
            "a quiet main screen",
            () =>
            {
                quiet = CanTap("playPvPButton") && !HttpManager.Instance.IsBusy ? quiet + 1 : 0;
                if (quiet == 0)
                    _ = TryTap("okButton") || TryTap("noButton") || TryTap("close");
                return quiet > QuietFrames;
            }
        );
    }

    /// <summary>Until a scene is there and ready for taps.</summary>
    protected void WaitFor(string scene) =>
        Wait(scene, () => Scenes is { ChangingScene.Value: false } scenes && scenes.CurSceneNameObservable.CurrentValue == scene);

    protected void Wait(string until, Func<bool> isSo) =>
        Patience.WaitUntil(
            isSo,
            Frame,
            () => $"The game hangs in {Scenes?.CurSceneNameObservable} before {until}; {Photograph()} shows it."
        );

    protected static int NextMidnight => (ApiServerTime.GetServerUnixTimestamp() / Day + 1) * Day;

    /// <summary>Lets a little time pass from just before that moment.</summary>
    protected void GoOnAt(int time)
    {
        for (var left = time - 2 - ApiServerTime.GetServerUnixTimestamp(); left > 0; left -= Day)
            Clock.Advance(Math.Min(left, Day) * 1000);
        for (var i = 0; i < FramesInTwentySeconds; i++)
            Frame();
    }

    /// <summary>Time goes on only when the server and whoever else works for the game have nothing more to do.</summary>
    protected void Frame()
    {
        others.Await();
        Clock.Advance(FrameMilliseconds);
        Stage.Canvases.Fit(Stage.Display);
        Stage.Step(FrameMilliseconds / 1000.0);
        Stage.Canvases.Layout();
        OnFrame();
    }

    /// <summary>A picture could be drawn now.</summary>
    protected virtual void OnFrame() { }

    protected void Draw() => Stage.Draw(display.BeginFrame(), display.PixelWidth, display.PixelHeight);

    /// <summary>Sounds that are still being made may be written into it meanwhile.</summary>
    private void DeleteFolder() =>
        Patience.WaitUntil(() =>
        {
            try
            {
                Directory.Delete(folder, true);
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        });

    private string Photograph()
    {
        var picture = Path.Combine(AppContext.BaseDirectory, "hang.png");
        Draw();
        display.Save(picture);
        return picture;
    }

    protected IEnumerable<Graphic> Find(string part) => FindAll<Graphic>().Where(graphic => graphic.Object.Name == part);

    protected IEnumerable<T> FindAll<T>()
        where T : Graphic =>
        Stage
            .Scenes.Open.Append(Stage.Scenes.Kept)
            .SelectMany(static scene => scene.Roots)
            .SelectMany(static root => root.GetComponentsInChildren<T>())
            .Where(static graphic => graphic.IsActiveAndEnabled);

    private bool CanTap(string part, out Vector2 at, int which = 0)
    {
        foreach (var found in Find(part))
            if (IsReachable(found, out at) && which-- == 0)
                return true;
        at = default;
        return false;
    }

    private bool IsReachable(Graphic part, out Vector2 at)
    {
        var box = part.Area.CanvasRect;
        at = new Vector2(box.MidX, box.MidY);
        for (var hit = Stage.Canvases.Pick(at)?.Transform; hit != null; hit = hit.Parent)
            if (hit == part.Transform)
                return true;
        return false;
    }
}
