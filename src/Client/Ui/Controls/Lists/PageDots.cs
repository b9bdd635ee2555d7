namespace Vorn.Tiel.UI.Control;

using System.Numerics;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>A dot for each page of the view beside it, and a longer one for the current page.</summary>
[JoinsParts("stack")]
public sealed class PageDots : Graphic, IMeasured
{
    private PageScrollView? pages;

    public Vector2 Measure(float width) => new(width, 18);

    public override void Draw(Painter painter)
    {
        if (pages is { Count: > 1 })
            painter.Pen.PageDots(Area.Rect.MidX, Area.Rect.MidY, pages.Count, pages.CurrentPage);
    }

    protected override void OnWake() => pages = Transform.Parent?.Object.GetComponentInChildren<PageScrollView>(true);
}
