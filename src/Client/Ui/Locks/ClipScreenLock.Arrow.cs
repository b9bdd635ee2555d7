namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform;

/// <content>Where the arrow stands. It points up to the left by itself.</content>
public sealed partial class ClipScreenLock
{
    /// <summary>How far the arrow's tip reaches into its target: so far that it can't mean the neighbour.</summary>
    private const float LeastOverlap = 24;
    private const float MostOverlap = 80;

    /// <summary>What stays bright around the target.</summary>
    private const float Margin = 12;

    /// <summary>Tabs have none: the one that is chosen looks out over its neighbours.</summary>
    private const float TabMargin = -8;
    private const float NudgeSeconds = 0.36f;
    private const float SecondsToGiveUp = 3;

    /// <summary>Some parts never stand still.</summary>
    private const float SecondsToRest = 1;

    private static readonly Vector2 Nudge = new(34);

    /// <summary>Looks whether the target has moved since the last frame.</summary>
    private void Await(Pointing pointing)
    {
        if (!pointing.Target.IsActive)
            return;

        Stage.Canvases.Layout();
        var place = (pointing.Target.Transform as Area)?.CanvasRect ?? SKRect.Empty;
        pointing.SecondsAwaited += Stage.Time.UnscaledDelta;
        pointing.IsAtRest = place == pointing.Place || pointing.SecondsAwaited > SecondsToRest;
        pointing.Place = place;
        Refresh();
    }

    private void Point(Pointing pointing)
    {
        if (pointing.Target.Transform is not Area target)
            return;

        Stage.Canvases.Layout();
        var r = target.CanvasRect;
        Cover(passThrough.Area, r);
        shade.Opening = SKRect.Inflate(r, pointing.Target.GetComponent<Toggle>() != null ? TabMargin : Margin, Margin);

        // on the other side where there is no room
        var size = arrow.Size;
        var isWide = r.Width + 2 * size.X > Area.Size.X; // leaves no room beside it
        var overlapX = isWide ? r.Width / 4 : Math.Clamp(r.Width / 3, LeastOverlap, MostOverlap);
        var overlapY = Math.Clamp(r.Height / 4, LeastOverlap, MostOverlap);
        var isRight = pointing.Direction is EArrowDirection.RightBottom or EArrowDirection.RightTop;
        var isBelow = pointing.Direction is EArrowDirection.RightBottom or EArrowDirection.LeftBottom;
        isRight = isRight ? r.Right + size.X - overlapX <= Area.Size.X : r.Left - size.X + overlapX < 0;
        isBelow = isBelow ? r.Bottom + size.Y - overlapY <= Area.Size.Y : r.Top - size.Y + overlapY < 0;

        arrow.Turn = (isRight, isBelow) switch
        {
            (true, true) => 0,
            (false, true) => 90,
            (false, false) => 180,
            _ => 270,
        };
        var x = isRight ? r.Right - overlapX : r.Left + overlapX - size.X;
        var y = isBelow ? r.Bottom - overlapY : r.Top + overlapY - size.Y;
        arrow.Offset = new Vector2(x, y);
    }

    private static void Cover(Area area, SKRect r)
    {
        (area.Width, area.Height) = (r.Width, r.Height);
        area.Offset = new Vector2(r.Left, r.Top);
    }
}
