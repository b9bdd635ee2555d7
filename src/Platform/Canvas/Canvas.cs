namespace Vorn.Tiel.Platform;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A sheet that covers the window and is drawn on its own. Canvases with a higher <see cref="Order"/> lie in front; one
/// below another canvas is laid out with it, but drawn in its own place in the order.
/// </summary>
public sealed partial class Canvas : Component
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

    /// <summary>The foremost graphic at a point of the canvas that takes the pointer, or none.</summary>
    internal Graphic? Pick(Vector2 point) => IsReachable() ? Pick(Area, point, true) : null;

    private static Graphic? Pick(Area area, Vector2 point, bool isTop)
    {
        if (!area.Object.ActiveSelf || (!isTop && area.Canvas is { Enabled: true }) || area.Group is { Enabled: true, TakesPointer: false })
            return null;

        if (area.Mask is { Enabled: true } && !area.Contains(point))
            return null;

        for (var i = area.ChildCount - 1; i >= 0; i--)
            if (area.GetChild(i) is Area child && Pick(child, point, false) is { } found)
                return found;

        for (var i = area.Graphics.Length - 1; i >= 0; i--)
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
