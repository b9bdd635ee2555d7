namespace Vorn.Tiel.UI.Control;

using System.Numerics;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>A dot for each page, and a longer one for this page.</summary>
[JoinsParts("stack")]
public sealed class PageDots : Graphic, IMeasured
{
    private int count;
    private int page;

    public void Show(int count, int page) => (this.count, this.page) = (count, page);

    public Vector2 Measure(float width) => new(width, 18);

    public override void Draw(Painter painter)
    {
        if (count > 1)
            painter.Pen.PageDots(Area.Rect.MidX, Area.Rect.MidY, count, page);
    }
}
