namespace Vorn.Tiel.Bench;

using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>How long a player waits for the first picture, beside a program that only opens the same window and writes one line.</summary>
internal static class StartMeasurement
{
    public const string Bare = "bare";
    private const int Runs = 15;
    private const int Arrivals = 3;

    /// <summary>What players type, in the repository's root; built before.</summary>
    private static readonly string[] Game = ["run", "--no-build", "--project", "src/Game", "--"];

    public static void Run()
    {
        Start("build", "src/Game");
        double[] game = new double[Runs],
            bare = new double[Runs];
        for (var i = 0; i < Runs; i++)
        {
            // In turn, so that a busy machine slows both.
            bare[i] = Time(Path.Combine(AppContext.BaseDirectory, "Bench.dll"), Bare);
            game[i] = Time([.. Game, "--frames", "1"]);
        }

        Console.WriteLine(
            $"from start to first picture: a bare window {Median(bare):F0} ms, the game {Median(game):F0} ms, {Median(game) / Median(bare):F2} times as long"
        );

        Arrive("a newcomer");
        Arrive("a player with an account", "--scene", "game/", "--shot", Path.GetTempFileName());
    }

    /// <summary>Tells how long somebody waits for the login page, and from "Play" to where they go then.</summary>
    /// <param name="before">What the game was started with before, if it was.</param>
    private static void Arrive(string who, params string[] before)
    {
        var home = Directory.CreateTempSubdirectory("tiel-start-");
        Environment.SetEnvironmentVariable("TIEL_HOME", home.FullName);
        if (before.Length > 0)
            Start([.. Game, .. before]);
        for (var i = 0; i < Arrivals; i++)
            Console.Write($"{who}: {Start([.. Game, "--arrive"])}");
        home.Delete(true);
    }

    public static void OpenBareWindow()
    {
        using var display = Display.Open(new DisplayOptions { Kind = DisplayKind.Any });
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "content/fonts", Face())), 48);
        using var paint = new SKPaint { Color = Theme.Ink };
        display.BeginFrame().DrawText("One line of text", 100, 100, SKTextAlign.Left, font, paint);
        display.EndFrame(false);
        Console.WriteLine($"first picture after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:F0} ms");

        static string Face() =>
            Path.GetFileName(Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content/fonts"), "Rubik*.ttf").First());
    }

    /// <summary>Both programs say themselves how long it took.</summary>
    private static double Time(params string[] command) => double.Parse(Start(command).Split("first picture after ")[1].Split(' ')[0]);

    private static string Start(params string[] command)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true })!;
        return process.StandardOutput.ReadToEnd();
    }

    private static double Median(double[] times) => times.Order().ElementAt(times.Length / 2);
}
