namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>A feeling, as a figure that moves, or without its colours stands still.</summary>
[JoinsParts("stack")]
public sealed class EmoteView : Graphic
{
    private double begin;

    [Inject]
    private PerformanceSetting? performanceSetting; // none in samples of the look

    /// <summary>0 for none.</summary>
    public int Id
    {
        get;
        set
        {
            field = value;
            begin = Object is null ? 0 : Stage.Time.RealNow;
        }
    }

    public override void Draw(Painter painter)
    {
        var box = Area.Rect;
        if (Id <= 0)
            return;

        // machines that have to save draw it from fewer pixels
        var pixels = PartCache.PixelScale;
        PartCache.PixelScale = pixels * (performanceSetting?.EmoticonRTRate ?? 1);
        painter.Pen.Draw(
            Id,
            box.MidX,
            box.MidY,
            Math.Min(box.Width, box.Height),
            painter.Pen.IsGrey ? 0 : (float)(Stage.Time.RealNow - begin)
        );
        PartCache.PixelScale = pixels;
    }
}
