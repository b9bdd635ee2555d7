namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>All canvases of a stage, laid out and drawn from back to front into a window of any size.</summary>
public sealed class CanvasList
{
    private readonly List<Canvas> canvases = [];
    private readonly Painter painter = new();
    private bool isSorted = true;
    private int sequence;

    /// <summary>The colour where no canvas has anything.</summary>
    public SKColor Ground { get; set; } = Theme.Ink;

    /// <summary>What lies beside the canvases in windows that are wider.</summary>
    public Surroundings Surroundings { get; } = new();

    /// <summary>Where the canvases lie in the window.</summary>
    public Viewport View { get; private set; } = Viewport.Fit(Viewport.Width, Viewport.Height);

    /// <summary>Width and height of all canvases in logical units.</summary>
    public Vector2 Size => new(Viewport.Width, View.ShownHeight);

    /// <summary>What the system covers at the edges of the canvases, in logical units.</summary>
    public Edges SafeEdges { get; private set; }

    /// <summary>Fits the canvases into a window of this size.</summary>
    public void Fit(int pixelWidth, int pixelHeight) => View = Viewport.Fit(pixelWidth, pixelHeight);

    /// <summary>The same, with room for what the system covers.</summary>
    public void Fit(IDisplay display)
    {
        Fit(display.PixelWidth, display.PixelHeight);
        var safe = display.SafeArea;
        var (first, last) = (View.FromPixels(new SKPoint(safe.Left, safe.Top)), View.FromPixels(new SKPoint(safe.Right, safe.Bottom)));
        SafeEdges = new Edges(Math.Max(0, first.X), Math.Max(0, first.Y), Math.Max(0, Size.X - last.X), Math.Max(0, Size.Y - last.Y));
    }

    /// <summary>Finds all sizes that have changed.</summary>
    public void Layout()
    {
        Sort();
        foreach (var canvas in canvases)
        {
            if (canvas.Transform.Parent is Area)
                continue;

            canvas.Area.Pivot = Vector2.Zero;
            canvas.Area.Arrange(Size);
        }
    }

    public void Draw(SKCanvas surface, int pixelWidth, int pixelHeight)
    {
        Fit(pixelWidth, pixelHeight);
        Layout();
        surface.Clear(Ground);
        int count = surface.Save();
        var matrix = View.Matrix;
        var shown = SKRect.Create(Size.X, Size.Y);
        surface.ClipRect(matrix.MapRect(shown));
        PartCache.PixelScale = View.Scale;
        PartCache.HasDriver = surface.Context != null;
        Surroundings.Begin(View);
        foreach (var canvas in canvases)
        {
            painter.Begin(surface, View.Scale, shown);
            canvas.Draw(painter, matrix);
        }

        surface.RestoreToCount(count);
        count = surface.Save();
        Surroundings.Draw(surface);
        surface.RestoreToCount(count);
    }

    /// <summary>The foremost graphic that takes the pointer at this point, or none.</summary>
    public Graphic? Pick(Vector2 point)
    {
        Sort();
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].Pick(point) is { } found)
                return found;

        return null;
    }

    internal void Add(Canvas canvas)
    {
        canvas.Sequence = sequence++;
        canvases.Add(canvas);
        isSorted = false;
    }

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Resort() => isSorted = false;

    private void Sort()
    {
        if (isSorted)
            return;

        canvases.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Sequence.CompareTo(b.Sequence));
        isSorted = true;
    }
}
