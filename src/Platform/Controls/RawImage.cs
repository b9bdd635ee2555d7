namespace Vorn.Tiel.Platform;

using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Shows a surface that something else draws into: a battle, a character that moves. Whoever made the surface draws on it at
/// any time, and disposes it after taking it away from here.
/// </summary>
public sealed class RawImage : Graphic
{
    private SKSurface? surface;
    private SKSizeI size;

    public void Show(SKSurface? surface, SKSizeI size) => (this.surface, this.size) = (surface, size);

    public override void Draw(Painter painter)
    {
        if (surface is null || size.IsEmpty)
            return;

        var canvas = painter.Surface;
        var r = Area.Rect;
        var count = canvas.Save();
        canvas.Translate(r.Left, r.Top);
        canvas.Scale(r.Width / size.Width, r.Height / size.Height);
        surface.Draw(canvas, 0, 0, Dyes.For(painter.Pen.Multiply, painter.Pen.IsGrey));
        canvas.RestoreToCount(count);
    }
}
