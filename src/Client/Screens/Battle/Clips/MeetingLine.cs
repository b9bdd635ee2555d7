namespace Vorn.Tiel.UI;

using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// The line on which both players meet, as it goes on beside the page. It is told for as long as it stands still; the battle behind it has one
/// of its own, which is still on its way there.
/// </summary>
public sealed class MeetingLine : Graphic
{
    private SKPoint before;

    public override void Draw(Painter painter)
    {
        var (shown, r) = (painter.Surface.TotalMatrix, Area.Rect);
        var from = shown.MapPoint(r.Left, r.MidY);
        if (from == before)
            Stage.Canvases.Surroundings.Add(Theme.Foe, Theme.Battle, from, shown.MapPoint(r.Right, r.MidY));
        before = from;
    }
}
