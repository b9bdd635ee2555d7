namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Puts a tooltip beside what it explains, outside of the named edge and centred on it, as far as the canvas allows.</summary>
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
        var wanted = edge switch
        {
            EAnchorEdge.Top => new Vector2(at.MidX - size.X / 2, at.Top - Distance - size.Y),
            EAnchorEdge.Bottom => new Vector2(at.MidX - size.X / 2, at.Bottom + Distance),
            EAnchorEdge.Left => new Vector2(at.Left - Distance - size.X, at.MidY - size.Y / 2),
            _ => new Vector2(at.Right + Distance, at.MidY - size.Y / 2),
        };

        // by its margin: the offset belongs to its movements
        var most = Vector2.Max(new Vector2(Margin), new Vector2(canvas.Room.Width, canvas.Room.Height) - size - new Vector2(Margin));
        var corner = Vector2.Clamp(canvas.FromCorner(wanted), new Vector2(Margin), most);
        tooltip.Align = Vector2.Zero;
        tooltip.Margin = new Edges(corner.X, corner.Y, -corner.X, -corner.Y);
        if (tooltip.Object.GetComponent<Bubble>() is { } bubble)
            Point(bubble, edge, (canvas.FromCorner(new Vector2(at.MidX, at.MidY)) - corner) / size);
    }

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
