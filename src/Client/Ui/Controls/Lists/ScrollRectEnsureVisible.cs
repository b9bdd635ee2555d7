namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Brings a part of a scroll view into sight.</summary>
[JoinsParts("scroll")]
public sealed class ScrollRectEnsureVisible : Component
{
    /// <summary>Scrolls at once so that the part is in the middle, as far as there is something to scroll.</summary>
    public void CenterOnItem(Area rect)
    {
        var view = Object.GetComponent<ScrollView>()!;
        Stage.Canvases.Layout();
        var (item, window) = (rect.CanvasRect, Area.CanvasRect);
        view.ScrollTo(view.Position + (view.IsHorizontal ? item.MidX - window.MidX : item.MidY - window.MidY));
        Stage.Canvases.Layout();
    }
}
