namespace Vorn.Tiel.UI;

using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform;

/// <content>Where the arrow stands. It points up to the left by itself.</content>
public sealed partial class ClipScreenLock
{
    /// <summary>How far the arrow's tip reaches into its target.</summary>
    private const float Overlap = 24;
    private const float NudgeSeconds = 0.36f;

    private static readonly Vector2 Nudge = new(34);

    private void Point(Pointing pointing)
    {
        if (pointing.Target.Transform is not Area target)
            return;

        Stage.Canvases.Layout();
        var r = target.CanvasRect;
        Cover(passThrough.Area, r);

        // on the other side where there is no room
        var size = arrow.Size;
        bool isRight = pointing.Direction is EArrowDirection.RightBottom or EArrowDirection.RightTop;
        bool isBelow = pointing.Direction is EArrowDirection.RightBottom or EArrowDirection.LeftBottom;
        isRight = isRight ? r.Right + size.X - Overlap <= Area.Size.X : r.Left - size.X + Overlap < 0;
        isBelow = isBelow ? r.Bottom + size.Y - Overlap <= Area.Size.Y : r.Top - size.Y + Overlap < 0;

        arrow.Turn = (isRight, isBelow) switch
        {
            (true, true) => 0,
            (false, true) => 90,
            (false, false) => 180,
            _ => 270,
        };
        float x = isRight ? r.Right - Overlap : r.Left + Overlap - size.X;
        float y = isBelow ? r.Bottom - Overlap : r.Top + Overlap - size.Y;
        arrow.Offset = new Vector2(x, y);
    }

    private static void Cover(Area area, SKRect r)
    {
        (area.Width, area.Height) = (r.Width, r.Height);
        area.Offset = new Vector2(r.Left, r.Top);
    }
}
