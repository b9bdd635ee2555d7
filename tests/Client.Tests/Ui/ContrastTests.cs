namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

[Collection("HTTP")] // seasons end when others set the servers' clock
public sealed class ContrastTests : UiTest
{
    private const int Width = 540;
    private const int Height = 960;

    /// <summary>Each window is drawn with and without its letters: where they were stands the ground that they must stand out from.</summary>
    [Fact]
    public void White_letters_are_easy_to_read_in_all_windows()
    {
        SampleScenes.Define(Stage);
        using var with = SKSurface.Create(new SKImageInfo(Width, Height));
        using var without = SKSurface.Create(new SKImageInfo(Width, Height));
        var faint = new SortedSet<string>();
        foreach (var name in Stage.Scenes.Names.Where(static name => name.StartsWith("ui/", StringComparison.Ordinal)).ToArray())
        {
            Stage.Scenes.LoadAsync(name).FireAndForget();
            for (var i = 0; i < 8; i++)
            {
                Stage.Step(0.3);
                Stage.Canvases.Layout();
            }

            var labels = FindLabels();
            Stage.Draw(with.Canvas, Width, Height);
            Array.ForEach(labels, static label => label.ShownLetters = 0);
            Stage.Draw(without.Canvas, Width, Height);
            using var letters = with.PeekPixels();
            using var ground = without.PeekPixels();
            var taken = new bool[Width, Height];
            foreach (var label in labels.Reverse()) // what is drawn last covers the others
                if (Measure(label, letters, ground, taken) is var contrast && contrast < (label.Size < Theme.LeastWhite ? 4.2 : 2.6))
                    faint.Add($"{name}, {label.Object.Name}: {label.Text} ({contrast:0.0})");
        }

        Assert.True(faint.Count == 0, string.Join(Environment.NewLine, faint));
    }

    private Label[] FindLabels() =>
        [
            .. Stage
                .Scenes.Open.Append(Stage.Scenes.Kept)
                .SelectMany(static scene => scene.Roots)
                .SelectMany(static root => root.GetComponentsInChildren<Label>())
                .Where(static label => label is { IsActiveAndEnabled: true, ShownLetters: > 0 })
                .Where(static label => label.Object.GetComponentInParent<SampleShopPresenter>() is null), // it lies below others
        ];

    /// <summary>The contrast of white to what lies below white letters, as the web's rules reckon it. What a veil dims is no longer white.</summary>
    private static double Measure(Label label, SKPixmap letters, SKPixmap ground, bool[,] taken)
    {
        var box = SKRectI.Round(SKMatrix.CreateScale(0.5f, 0.5f).MapRect(label.Area.CanvasRect));
        box.Intersect(new SKRectI(0, 0, Width, Height));
        var (sum, count) = (0.0, 0);
        for (var y = box.Top; y < box.Bottom; y++)
        for (var x = box.Left; x < box.Right; x++)
        {
            if (taken[x, y] || letters.GetPixelColor(x, y) == ground.GetPixelColor(x, y))
                continue;

            taken[x, y] = true;
            if (letters.GetPixelColor(x, y) == SKColors.White)
                (sum, count) = (sum + GetLight(ground.GetPixelColor(x, y)), count + 1);
        }

        return count < 20 || label is not { Icon: null, Edge: 0 } ? double.PositiveInfinity : 1.05 / (sum / count + 0.05);
    }

    private static double GetLight(SKColor colour)
    {
        return 0.2126 * Straighten(colour.Red) + 0.7152 * Straighten(colour.Green) + 0.0722 * Straighten(colour.Blue);

        static double Straighten(byte part) => Math.Pow(part / 255.0, 2.2);
    }
}
