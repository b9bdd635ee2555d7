namespace Vorn.Tiel.Platform;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A sheet that covers the window and is drawn on its own. Canvases with a higher <see cref="Order"/> lie in front; one
/// below another canvas is laid out with it, but drawn in its own place in the order.
/// </summary>
public sealed class Canvas : Component
{
    private int order;

    public int Order
    {
        get => order;
        set
        {
            order = value;
            if (IsActiveAndEnabled)
                Stage.Canvases.Resort();
        }
    }

    internal int Sequence { get; set; }

    internal void Draw(Painter painter, SKMatrix view)
    {
        for (var above = Transform.Parent as Area; above != null; above = above.Parent as Area)
            if (above.Group is { Enabled: true } group)
                painter.Alpha *= group.Alpha;
        Draw(Area, painter, view, true);
    }

    /// <summary>The foremost graphic at a point of the canvas that takes the pointer, or none.</summary>
    internal Graphic? Pick(Vector2 point) => IsReachable() ? Pick(Area, point, true) : null;

    private static void Draw(Area area, Painter painter, SKMatrix view, bool isTop)
    {
        if (!area.Object.ActiveSelf || (!isTop && area.Canvas is { Enabled: true }))
            return;

        var (alpha, grey) = (painter.Alpha, painter.IsGrey);
        int layers = -1;
        if (area.Group is { Enabled: true } group)
        {
            painter.IsGrey |= group.IsGrey;
            if (group.Alpha <= 0)
                return;

            if (group is { IsFlat: true, Alpha: < 1 })
                layers = Layer(painter, (byte)(255 * group.Alpha * alpha));
            else
                painter.Alpha *= group.Alpha;
            if (layers >= 0)
                painter.Alpha = 1;
        }

        if (area.Mask is { Enabled: true } mask)
        {
            int before = painter.Surface.Save();
            layers = layers < 0 ? before : layers;
            painter.Surface.SetMatrix(view.PreConcat(area.ToCanvas));
            if (mask.Picture != null)
                painter.Surface.SaveLayer();
            else if (mask.Round > 0)
                painter.Surface.ClipRoundRect(new SKRoundRect(area.Rect, mask.Round), antialias: true);
            else
                painter.Surface.ClipRect(area.Rect, antialias: true);
        }

        if (area.Graphics.Length > 0)
        {
            painter.Surface.SetMatrix(view.PreConcat(area.ToCanvas));
            foreach (var graphic in area.Graphics)
                if (graphic.Enabled && graphic.Colour.Alpha > 0)
                    graphic.Draw(painter);
        }

        for (int i = 0; i < area.ChildCount; i++)
            if (area.GetChild(i) is Area child)
                Draw(child, painter, view, false);

        if (area.Mask is { Enabled: true, Picture: { } shape })
            Cut(area, painter, view, shape);
        if (layers >= 0)
            painter.Surface.RestoreToCount(layers);
        (painter.Alpha, painter.IsGrey) = (alpha, grey);
    }

    private static int Layer(Painter painter, byte alpha)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(alpha) };
        return painter.Surface.SaveLayer(paint);
    }

    /// <summary>Leaves of the open layer only what lies under the picture. A layer of its own keeps the edge clean when scaled.</summary>
    private static void Cut(Area area, Painter painter, SKMatrix view, SKImage shape)
    {
        painter.Surface.SetMatrix(view.PreConcat(area.ToCanvas));
        using var keep = new SKPaint { BlendMode = SKBlendMode.DstIn };
        painter.Surface.SaveLayer(keep);
        painter.Surface.DrawImage(shape, area.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        painter.Surface.Restore();
    }

    private static Graphic? Pick(Area area, Vector2 point, bool isTop)
    {
        if (!area.Object.ActiveSelf || (!isTop && area.Canvas is { Enabled: true }) || area.Group is { Enabled: true, TakesPointer: false })
            return null;

        if (area.Mask is { Enabled: true } && !area.Contains(point))
            return null;

        for (int i = area.ChildCount - 1; i >= 0; i--)
            if (area.GetChild(i) is Area child && Pick(child, point, false) is { } found)
                return found;

        for (int i = area.Graphics.Length - 1; i >= 0; i--)
            if (
                area.Graphics[i] is { Enabled: true, TakesPointer: true } graphic
                && area.ToLocal(point) is var p
                && graphic.IsHit(new SKPoint(p.X, p.Y))
            )
                return graphic;

        return null;
    }

    private bool IsReachable()
    {
        for (var above = Transform.Parent as Area; above != null; above = above.Parent as Area)
            if (above.Group is { Enabled: true, TakesPointer: false })
                return false;

        return true;
    }
}
