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
        var count = surface.Save();
        var matrix = View.Matrix;
        var shown = SKRect.Create(Size.X, Size.Y);
        surface.ClipRect(matrix.MapRect(shown));
        PartCache.BeginFrame(View.Scale);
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

    /// <summary>The foremost graphic that takes the pointer at this point, or none. What covers the canvases takes it beside them, too.</summary>
    public Graphic? Pick(Vector2 point)
    {
        Sort();
        var inside = Vector2.Clamp(point, Vector2.One, Size - Vector2.One);
        var isBeside = IsBeside(point);
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].Pick(isBeside ? inside : point) is { } found)
                return !isBeside || Covers(found.Area) ? found : null;

        return null;
    }

    /// <summary>Whether a point lies in the part of a window that only the ground reaches.</summary>
    internal bool IsBeside(Vector2 point) => point.X < 0 || point.Y < 0 || point.X > Size.X || point.Y > Size.Y;

    /// <summary>Whether the pointer is over an area at this point.</summary>
    internal bool IsOver(Area area, Vector2 point) => area.Contains(point) || (IsBeside(point) && Covers(area));

    internal void Add(Canvas canvas)
    {
        canvas.Sequence = sequence++;
        canvases.Add(canvas);
        isSorted = false;
    }

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Resort() => isSorted = false;

    private bool Covers(Area area) =>
        area.CanvasRect is var box && box.Left <= 1 && box.Top <= 1 && box.Right >= Size.X - 1 && box.Bottom >= Size.Y - 1;

    private void Sort()
    {
        if (isSorted)
            return;

        canvases.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Sequence.CompareTo(b.Sequence));
        isSorted = true;
    }
}
