namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>The sign of a page in the bar below. The page that shows has a raised tab in its colour.</summary>
public sealed class NavigationTab : Graphic
{
    /// <summary>Room above the bar for the raised tab.</summary>
    private const float Rise = 40;

    public ENavigationType Page { get; set; }

    /// <summary>Takes the place of the page's own for a while.</summary>
    public Icon? Sign { get; set; }

    private Toggle? Toggle => field ??= Object.GetComponentInParent<Toggle>();

    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        var page = Parts.Areas[(int)Page];
        painter.Pen.NavTab(page with { Icon = Sign ?? page.Icon }, r.MidX, r.Top + Rise, r.Width, "", Toggle?.IsOn ?? false);
    }
}

/// <summary>The white bar on which the signs stand.</summary>
public sealed class NavigationGround : Graphic
{
    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        using (painter.Pen.At(r.Left, r.Top))
            painter.Pen.NavBar(0, r.Width);
    }
}
