namespace Vorn.Tiel.Bench;

using System;
using System.IO;
using BenchmarkDotNet.Attributes;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Whole frames at 540 x 960, drawn in memory: where there is no graphics driver, all of it is up to the processor.</summary>
[MemoryDiagnoser]
public class CanvasBenchmarks
{
    private readonly MemoryDisplay display = new(540, 960);
    private Stage stage = null!;
    private Layouts layouts = null!;
    private ListView list = null!;
    private float step = 40;

    [GlobalSetup(Target = nameof(ScrollThousandRows))]
    public void OpenList() => list = Open("gallery/list").GetComponent<ListView>()!;

    [GlobalSetup(Target = nameof(DrawHundredControls))]
    public void OpenControls() => Open("gallery/texts");

    [GlobalSetup(Target = nameof(OpenWindow))]
    public void OpenEmptyPage()
    {
        Open("gallery/buttons");
        layouts = new Layouts(Path.Combine(AppContext.BaseDirectory, "content", "layouts")) { AllowsUnwritten = true };
    }

    /// <summary>A list of 1000 rows moves by 40 units; every third frame a row comes into sight.</summary>
    [Benchmark]
    public void ScrollThousandRows()
    {
        var next = list.View.Position + step;
        if (next < 0 || next > list.View.Travel)
            step = -step;
        list.View.Position = Math.Clamp(next, 0, list.View.Travel);
        Draw();
    }

    /// <summary>A page with 115 controls in twelve languages stands still.</summary>
    [Benchmark]
    public void DrawHundredControls() => Draw();

    /// <summary>A window with 30 fields and a list is built from its file, laid out, drawn once and destroyed.</summary>
    [Benchmark]
    public void OpenWindow()
    {
        var window = layouts.Build("Window_Clan_Info");
        window.Transform.SetParent(stage.Scenes.Active.Roots[0].Transform, false);
        Draw();
        window.Destroy();
    }

    private Scene Open(string name)
    {
        stage = new Stage(display);
        Gallery.Define(stage.Scenes);
        _ = stage.Scenes.LoadAsync(name);
        for (var i = 0; i < 100; i++)
            Draw();
        return stage.Scenes.Active;
    }

    private void Draw()
    {
        stage.Step(1 / 60.0);
        stage.Draw(display.BeginFrame(), display.PixelWidth, display.PixelHeight);
    }
}
