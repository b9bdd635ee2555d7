namespace Vorn.Tiel.Platform;

using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>Takes every touch in its area, so that nothing behind it is reached. It may darken what it covers.</summary>
public sealed class InputBlocker : Graphic
{
    private const float OpeningRadius = 36;

    /// <summary>Over something dark, only this part of the shade is added.</summary>
    private const int Again = 3;

    private SKPaint? paint;
    private SKRoundRect? opening;

    public InputBlocker() => TakesPointer = true;

    public SKColor Shade { get; set; }

    /// <summary>The part of the canvas that stays bright; empty for none.</summary>
    public SKRect Opening { get; set; }

    public override void Draw(Painter painter)
    {
        if (Shade.Alpha == 0)
            return;

        var surroundings = Stage.Canvases.Surroundings;
        var part = Opening.IsEmpty && surroundings.IsShaded ? Again : 1; // two windows are not darker than night
        paint ??= new SKPaint();
        paint.Color = Shade.WithAlpha((byte)(Shade.Alpha * painter.Pen.Multiply.Alpha / 255 / part));
        surroundings.AddShade(Area.CanvasRect, paint.Color);
        if (Opening.IsEmpty)
            painter.Surface.DrawRect(Area.Rect, paint);
        else
            DrawAround(painter.Surface, paint);
        (painter.Ground, painter.Ink, painter.QuietInk) = (Theme.Night, SKColors.White, Theme.Night.Tint);
    }

    protected override void OnDestroy()
    {
        paint?.Dispose();
        opening?.Dispose();
    }

    private void DrawAround(SKCanvas surface, SKPaint shade)
    {
        opening ??= new SKRoundRect();
        var (own, canvas) = (Area.Rect, Area.CanvasRect);
        var bright = Opening;
        bright.Offset(own.Left - canvas.Left, own.Top - canvas.Top);
        opening.SetRect(bright, OpeningRadius, OpeningRadius);
        surface.Save();
        surface.ClipRoundRect(opening, SKClipOperation.Difference, true);
        surface.DrawRect(Area.Rect, shade);
        surface.Restore();
    }
}
