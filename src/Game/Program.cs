namespace Vorn.Tiel;

using System;
using System.Diagnostics;
using System.IO;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Links;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

public static class Program
{
    private const double VisitFrame = 1 / 60.0;

    public static int Main(string[] arguments)
    {
        ProcessMemory.Limit();
        Terminal.Join();
        if (SystemLibraries.Problem is { } problem)
        {
            Console.Error.WriteLine(problem);
            return 1;
        }

        try
        {
            var line = CommandLine.Read(arguments);
            if (line.WantsHelp)
                Console.WriteLine(CommandLine.Help);
            else
                return Run(line) ? 0 : 1;
            return 0;
        }
        catch (Exception e)
            when (e
                    is FormatException
                        or DisplayException
                        or ArgumentException
                        or IOException
                        or InvalidDataException
                        or UnauthorizedAccessException
                        or LayoutException
            )
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    /// <returns>Whether a trial went well.</returns>
    private static bool Run(CommandLine line)
    {
        (Log.Least, CommonLogger.LeastWritten) = (line.Log, (LogLevel)line.Log);
        using var folder = line.IsTrial ? new PassingFolder() : null;
        using var display = Display.Open(
            new DisplayOptions
            {
                Kind = line.Display ?? (line.IsVisit || line.IsArrival || line.WantsScenes ? DisplayKind.Any : DisplayKind.Window),
                Size = line.Size,
                UseGraphicsDriver = line.UseGraphicsDriver,
            }
        );
        Splash.Show(display);
        var firstPicture = SinceStart();
        if (!line.IsVisit || line.Battles > 0)
            CodePreparation.Begin();
        var visitClock = line.IsVisit ? new FrameClock() : null;
        using var server = new OwnServer(
            visitClock ?? (TimeProvider)WakingTime.Shared,
            isForDeveloper: line.IsForDeveloper,
            hasLessons: line.HasLessons
        );
        if (line is { IsVisit: false, WantsScenes: false, Scene: null, Server: null })
            server.Prepare();
        using var stage = new Stage(display);
        Figures.InBackground = !line.IsVisit || line.Battles > 0 || line.Frames > 0;
        Scenery.Define(
            stage,
            new Surroundings
            {
                Time = visitClock,
                Portal = line.IsTrial ? new OfflinePortal() : new LocalPortalService(),
                Links = new LocalLinkService(line.Link),
            }
        );
        if (line.Server != null)
            ApiServerSetting.Instance.ApiServerList.ForEach(info => info.initServerAddress = line.Server);
        if (line.WantsScenes)
        {
            Console.WriteLine(string.Join(Environment.NewLine, stage.Scenes.Names));
            return true;
        }

        if (line.IsWatched)
            TestHelper.Show(stage);
        var loop = new GameLoop(stage) { IsPaced = !line.IsVisit, SteadyFrame = line.IsVisit ? VisitFrame : null };
        using var others = line.IsTrial ? new Stillness() : null;
        if (visitClock != null)
        {
            ApiServerTime.Clock = visitClock;
            loop.Drawn += () =>
            {
                others?.Await(); // else a busy machine's server would seem to answer late, or never
                visitClock.Advance((int)(VisitFrame * 1000));
            };
        }

        if (line.Inputs > 0)
        {
            using var trial = new InputTrial(stage, loop.RunFrame);
            return trial.PlayAll(line.Inputs, line.Seed);
        }

        if (line.Clicks > 0)
        {
            using var trial = new DoubleClickTrial(stage, () => RunUnseen(stage, visitClock!, others!));
            return trial.PlayAll(line.Clicks);
        }

        if (line is { Battles: > 0, Newcomer: 0 })
        {
            using var series = new BattleSeries(stage, loop);
            return series.Play(line.Battles);
        }

        var opening = stage.Scenes.LoadAsync(line.Scene ?? Scenery.First);
        stage.Canvases.Fit(display);
        stage.Step(0); // a scene that was just built shows nothing yet: the splash stays until its first picture
        loop.Drawn += () =>
        {
            if (opening.IsCompleted)
                line.Script?.Play(display);
        };
        while (!opening.IsCompleted && !loop.IsOver)
            loop.RunFrame();
        if (!opening.IsCompleted)
            return false; // the player closed the window before there was a scene
        opening.GetAwaiter().GetResult();
        var firstScene = SinceStart();
        if (line.IsArrival)
        {
            new Arrival(stage, loop).Measure(firstPicture);
            return true;
        }

        if (line.Newcomer > 0)
        {
            using var lessons = new FirstHour(stage, loop, line.Newcomer, line.Seed, line.Battles, line.Shot);
            return lessons.Play();
        }

        while (line is { Frames: > 0, Script.IsOver: false } && !loop.IsOver)
            loop.RunFrame();
        if (line.Frames > 0)
            Console.WriteLine(
                $"first picture after {firstPicture:F0} ms, scene after {firstScene:F0} ms, drawn by {display.Graphics.Name}; {Measure(loop, line.Frames)}; "
                    + $"the last picture alone {PlainDrawing.Measure(stage, display):F2} ms"
            );
        else if (line.Shot != null)
            TakePicture(loop, display, line);
        else if (line.Script != null)
            while (!loop.IsOver && !line.Script.IsOver)
                loop.RunFrame();
        else
            loop.Run();
        return true;
    }

    /// <summary>Lets a longer frame pass, of which nobody needs a picture.</summary>
    private static void RunUnseen(Stage stage, FrameClock clock, Stillness others)
    {
        const int milliseconds = 50;
        others.Await();
        clock.Advance(milliseconds);
        stage.Canvases.Fit(stage.Display);
        stage.Step(milliseconds / 1000.0);
        stage.Canvases.Layout();
    }

    internal static double SinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    private static FrameTimes Measure(GameLoop loop, int count)
    {
        var times = new FrameTimes(count);
        while (!loop.IsOver && !times.IsComplete)
        {
            times.Begin();
            loop.RunFrame();
            times.End();
        }

        return times;
    }

    private static void TakePicture(GameLoop loop, IDisplay display, CommandLine line)
    {
        var rest = line.Script is null ? 60 : 1;
        while (!loop.IsOver && (line.Script is { IsOver: false } || rest-- > 0))
            loop.RunFrame();
        loop.Drawn += () => display.Save(line.Shot!);
        loop.RunFrame();
    }
}
