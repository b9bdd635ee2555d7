namespace Vorn.Tiel.Platform;

using System;
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

/// <summary>Runs a stage in its display: input, a step, a picture, sixty times a second.</summary>
public sealed class GameLoop
{
    private readonly Stage stage;
    private readonly IDisplay display;
    private long before = Stopwatch.GetTimestamp();

    public GameLoop(Stage stage)
    {
        (this.stage, display) = (stage, stage.Display);
        display.Meanwhile = RunFrame;
    }

    /// <summary>Raised when a picture is drawn but not yet shown; who wants to keep it saves it now.</summary>
    public event Action? Drawn;

    /// <summary>Whether frames keep to the display's rate. Measurements and scripted visits run as fast as they can.</summary>
    public bool IsPaced { get; set; } = true;

    /// <summary>Length of every frame in seconds in place of the real one, so that a scripted visit goes the same way each time.</summary>
    public double? SteadyFrame { get; set; }

    public bool IsOver => display.IsClosing || stage.IsQuitting;

    public void Run()
    {
        while (!IsOver)
            RunFrame();
        display.Hide();
    }

    public void RunFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = SteadyFrame ?? Stopwatch.GetElapsedTime(before, now).TotalSeconds;
        before = now;

        stage.Canvases.Fit(display);
        while (display.Input.TryTake(out var input))
            stage.Guard((stage, input), static i => Handle(i.stage, i.input));
        stage.Guard(this, static loop => loop.stage.SetLeft(!loop.display.Input.HasFocus || loop.display.IsMinimised));
        stage.Step(passed);
        if (!display.IsMinimised)
        {
            stage.Draw(display.BeginFrame(), display.PixelWidth, display.PixelHeight);
            Drawn?.Invoke();
        }

        display.EndFrame(IsPaced);
    }

    private static void Handle(Stage stage, in InputEvent input)
    {
        var at = ToCanvas(stage, input.Position);
        switch (input.Kind)
        {
            case InputKind.PointerDown:
                stage.Pointer.Down(at);
                break;
            case InputKind.PointerMove:
                stage.Pointer.Move(at);
                break;
            case InputKind.PointerUp:
                stage.Pointer.Up(at);
                break;
            case InputKind.PointerCancel:
                stage.Pointer.Cancel();
                break;
            case InputKind.OtherDown:
                stage.Pointer.OtherDown(at);
                break;
            case InputKind.Wheel:
                stage.Pointer.Wheel(at, new Vector2(input.Scroll.X, input.Scroll.Y));
                break;
            case InputKind.Text:
                stage.Focus.Target?.OnText(input.Text);
                break;
            case InputKind.Composition:
                stage.Focus.Target?.OnComposition(input.Text, input.Caret);
                break;
            case InputKind.KeyDown:
                if (stage.Focus.Target?.OnKey(input.Key, input.Modifiers) != true && input is { Key: Key.Escape, IsRepeat: false })
                    stage.PressBack();
                break;
            case InputKind.Minimised or InputKind.Restored:
                stage.SetPaused(input.Kind == InputKind.Minimised);
                break;
        }
    }

    private static Vector2 ToCanvas(Stage stage, SKPoint pixel) =>
        stage.Canvases.View.FromPixels(pixel) is var p ? new Vector2(p.X, p.Y) : default;
}
