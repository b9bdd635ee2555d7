namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

/// <summary>All canvases of a stage, laid out and drawn from back to front into a window of any size.</summary>
public sealed class CanvasList
{
    public const float Width = 1080;
    public const float Height = 1920;

    /// <summary>Taller windows show more, up to this; what is beyond stays in the colour of the ground.</summary>
    private const float MostHeight = 2400;

    private readonly List<Canvas> canvases = [];
    private readonly Painter painter = new();
    private bool isSorted = true;
    private int sequence;

    /// <summary>The colour beside the canvases in windows that are too wide.</summary>
    public SKColor Ground { get; set; } = new(0xFF1E1740);

    /// <summary>Width and height of all canvases in logical units.</summary>
    public Vector2 Size { get; private set; } = new(Width, Height);

    /// <summary>Leads from logical units to pixels.</summary>
    public SKMatrix View { get; private set; } = SKMatrix.Identity;

    public float PixelScale { get; private set; } = 1;

    /// <summary>Fits the canvases into a window: whole, sharp, in the middle.</summary>
    public void Fit(int pixelWidth, int pixelHeight)
    {
        float scale = Math.Min(pixelWidth / Width, pixelHeight / Height);
        float height = Math.Clamp(pixelHeight / scale, Height, MostHeight);
        PixelScale = scale;
        Size = new Vector2(Width, height);
        View = SKMatrix.CreateScaleTranslation(scale, scale, MathF.Round((pixelWidth - Width * scale) / 2), MathF.Round((pixelHeight - height * scale) / 2));
    }

    public Vector2 ToCanvas(float pixelX, float pixelY) => new((pixelX - View.TransX) / PixelScale, (pixelY - View.TransY) / PixelScale);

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
        surface.ClipRect(View.MapRect(SKRect.Create(Size.X, Size.Y)));
        foreach (var canvas in canvases)
        {
            painter.Begin(surface, PixelScale);
            canvas.Draw(painter, View);
        }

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
