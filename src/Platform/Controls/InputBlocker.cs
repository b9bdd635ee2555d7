namespace Vorn.Tiel.Platform;

using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>Takes every touch in its area, so that nothing behind it is reached. It may darken what it covers.</summary>
public sealed class InputBlocker : Graphic
{
    private SKPaint? paint;

    public InputBlocker() => TakesPointer = true;

    public SKColor Shade { get; set; }

    public override void Draw(Painter painter)
    {
        if (Shade.Alpha == 0)
            return;

        paint ??= new SKPaint();
        paint.Color = Shade.WithAlpha((byte)(Shade.Alpha * painter.Pen.Multiply.Alpha / 255));
        painter.Surface.DrawRect(Area.Rect, paint);
        (painter.Ground, painter.Ink, painter.QuietInk) = (Theme.Night, SKColors.White, Theme.Night.Tint);
    }

    protected override void OnDestroy() => paint?.Dispose();
}
