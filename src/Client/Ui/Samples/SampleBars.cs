namespace Vorn.Tiel.UI.Samples;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>What lies at the upper and lower edge of every page.</summary>
public sealed class SampleBars : Graphic
{
    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        using (painter.Pen.At(r.Left, r.Top))
            painter.Pen.TopBar("24", 0.62f, "128,450", "2,315");
        using (painter.Pen.At(r.Left, r.Bottom - Theme.Height))
            painter.Pen.NavBar(0, "Shop", "", "", "", "5", "!");
    }
}
