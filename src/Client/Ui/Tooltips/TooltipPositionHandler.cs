namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using SkiaSharp;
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
        var at = anchor.CanvasRect;
        var own = tooltip.CanvasRect;
        var canvas = ((Area)tooltip.Parent!).CanvasRect;
        var wanted = edge switch
        {
            EAnchorEdge.Top => new Vector2(at.MidX - own.Width / 2, at.Top - Distance - own.Height),
            EAnchorEdge.Bottom => new Vector2(at.MidX - own.Width / 2, at.Bottom + Distance),
            EAnchorEdge.Left => new Vector2(at.Left - Distance - own.Width, at.MidY - own.Height / 2),
            _ => new Vector2(at.Right + Distance, at.MidY - own.Height / 2),
        };
        var corner = Inside(wanted, own, canvas);
        tooltip.Offset += corner - new Vector2(own.Left, own.Top);
        if (tooltip.Object.GetComponent<Bubble>() is { } bubble)
            Point(bubble, edge, at, SKRect.Create(corner.X, corner.Y, own.Width, own.Height));
    }

    private static Vector2 Inside(Vector2 corner, SKRect own, SKRect canvas) =>
        new(
            Math.Clamp(corner.X, canvas.Left + Margin, Math.Max(canvas.Left + Margin, canvas.Right - Margin - own.Width)),
            Math.Clamp(corner.Y, canvas.Top + Margin, Math.Max(canvas.Top + Margin, canvas.Bottom - Margin - own.Height))
        );

    /// <summary>Turns the tail to the middle of what is explained.</summary>
    private static void Point(Bubble bubble, EAnchorEdge edge, SKRect at, SKRect own)
    {
        bool isAcross = edge is EAnchorEdge.Top or EAnchorEdge.Bottom;
        bubble.Tail = edge switch
        {
            EAnchorEdge.Top => Tail.Down,
            EAnchorEdge.Bottom => Tail.Up,
            EAnchorEdge.Left => Tail.Rightwards,
            _ => Tail.Leftwards,
        };
        float middle = isAcross ? (at.MidX - own.Left) / own.Width : (at.MidY - own.Top) / own.Height;
        bubble.At = Math.Clamp(middle, Corner, 1 - Corner);
    }
}
