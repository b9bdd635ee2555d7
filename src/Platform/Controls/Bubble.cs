namespace Vorn.Tiel.Platform;

using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>A dark bubble that explains something, with a tail towards it.</summary>
public sealed class Bubble : Graphic
{
    public Bubble() => TakesPointer = true;

    /// <summary>The edge that the tail stands on.</summary>
    public Tail Tail { get; set; }

    /// <summary>Where on that edge, in parts of its length.</summary>
    public float At { get; set; } = 0.5f;

    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        var isSideways = Tail is Tail.Leftwards or Tail.Rightwards;
        painter.Pen.Tooltip(r, "", Tail, isSideways ? r.Top + r.Height * At : r.Left + r.Width * At);
        (painter.Ground, painter.Ink, painter.QuietInk) = (Theme.Night, SKColors.White, Theme.Night.Tint);
    }
}
