namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Puts a tooltip beside what it explains, outside of the named edge and centred on it, as far as the canvas allows. Where there is only room
/// at the opposite edge, it goes there.
/// </summary>
public sealed class TooltipPositionHandler
{
    /// <summary>Room for the tail.</summary>
    private const float Distance = 30;
    private const float Margin = 16;

    /// <summary>How near the tail may come to the bubble's round corners.</summary>
    private const float Corner = 0.12f;

    public void Place(Area tooltip, Area anchor, EAnchorEdge edge)
    {
        Stage.Current.Canvases.Layout();
        var canvas = (Area)tooltip.Parent!;
        var (at, size) = (anchor.CanvasRect, tooltip.Size);
        var least = new Vector2(Margin);
        var most = Vector2.Max(least, new Vector2(canvas.Room.Width, canvas.Room.Height) - size - least);
        if (!Fits(edge) && Fits(Opposite(edge)))
            edge = Opposite(edge);

        // by its margin: the offset belongs to its movements
        var corner = Vector2.Clamp(CornerAt(edge), least, most);
        tooltip.Align = Vector2.Zero;
        tooltip.Margin = new Edges(corner.X, corner.Y, -corner.X, -corner.Y);
        if (tooltip.Object.GetComponent<Bubble>() is { } bubble)
            Point(bubble, edge, (canvas.FromCorner(new Vector2(at.MidX, at.MidY)) - corner) / size);

        Vector2 CornerAt(EAnchorEdge side) =>
            canvas.FromCorner(
                side switch
                {
                    EAnchorEdge.Top => new Vector2(at.MidX - size.X / 2, at.Top - Distance - size.Y),
                    EAnchorEdge.Bottom => new Vector2(at.MidX - size.X / 2, at.Bottom + Distance),
                    EAnchorEdge.Left => new Vector2(at.Left - Distance - size.X, at.MidY - size.Y / 2),
                    _ => new Vector2(at.Right + Distance, at.MidY - size.Y / 2),
                }
            );

        bool Fits(EAnchorEdge side)
        {
            var there = CornerAt(side);
            return side is EAnchorEdge.Top or EAnchorEdge.Bottom
                ? there.Y >= least.Y && there.Y <= most.Y
                : there.X >= least.X && there.X <= most.X;
        }
    }

    private static EAnchorEdge Opposite(EAnchorEdge edge) =>
        edge switch
        {
            EAnchorEdge.Top => EAnchorEdge.Bottom,
            EAnchorEdge.Bottom => EAnchorEdge.Top,
            EAnchorEdge.Left => EAnchorEdge.Right,
            _ => EAnchorEdge.Left,
        };

    /// <summary>Turns the tail to the middle of what is explained.</summary>
    private static void Point(Bubble bubble, EAnchorEdge edge, Vector2 middle)
    {
        bubble.Tail = edge switch
        {
            EAnchorEdge.Top => Tail.Down,
            EAnchorEdge.Bottom => Tail.Up,
            EAnchorEdge.Left => Tail.Rightwards,
            _ => Tail.Leftwards,
        };
        bubble.At = Math.Clamp(edge is EAnchorEdge.Top or EAnchorEdge.Bottom ? middle.X : middle.Y, Corner, 1 - Corner);
    }
}
