namespace Vorn.Tiel.HostRender.View;

using SkiaSharp;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Shows on a canvas what the battle's camera sees. Screen points of the camera are points of its area. Machines that have to
/// save paint fewer pixels and enlarge them.
/// </summary>
public sealed class BattleScreen : Graphic
{
    private SKSurface? surface;
    private SKSizeI size;

    [Inject]
    private BattlePicture picture = null!;

    [Inject]
    private PerformanceSetting performanceSetting = null!;

    /// <summary>Nothing is shown while it is switched off.</summary>
    public BattleCamera Camera { get; set; } = null!;

    public override void Draw(Painter painter)
    {
        Camera.ViewSize = Area.Size;
        if (!Camera.Enabled)
            return;

        var rate = performanceSetting.InGameRTRate;
        var canvas = painter.Surface;
        var count = canvas.Save();
        canvas.Translate(Area.Rect.Left, Area.Rect.Top);
        if (rate < 1 && PartCache.HasDriver) // in memory, enlarging takes longer than painting all pixels
            PaintEnlarged(painter, painter.PixelScale * rate);
        else
            picture.Paint(canvas, Camera, SKMatrix.Identity);
        canvas.RestoreToCount(count);
    }

    protected override void OnDisable() => Release();

    private void PaintEnlarged(Painter painter, float scale)
    {
        var wanted = new SKSizeI((int)(Area.Size.X * scale), (int)(Area.Size.Y * scale));
        if (surface is null || size != wanted)
        {
            Release();
            (surface, size) = (Stage.Display.CreateSurface(wanted.Width, wanted.Height), wanted);
        }

        PartCache.PixelScale = scale;
        surface.Canvas.SetMatrix(SKMatrix.CreateScale(scale, scale));
        picture.Paint(surface.Canvas, Camera, painter.Surface.TotalMatrix.PreConcat(SKMatrix.CreateScale(1 / scale, 1 / scale)));
        PartCache.PixelScale = painter.PixelScale;
        painter.Surface.Scale(1 / scale);
        surface.Draw(painter.Surface, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), null);
    }

    private void Release()
    {
        surface?.Dispose();
        surface = null;
    }
}
