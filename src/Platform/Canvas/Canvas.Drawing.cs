namespace Vorn.Tiel.Platform;

using System;
using System.Threading.Tasks;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

public sealed partial class Canvas
{
    /// <summary>How far things may stand out of a piece of a list and still show at its edge.</summary>
    private const float StandingOut = 120;

    internal void Draw(Painter painter, SKMatrix view)
    {
        for (var above = Transform.Parent as Area; above != null; above = above.Parent as Area)
            if (above.Group is { Enabled: true } group)
            {
                painter.Now.Alpha *= group.Alpha;
                painter.Now.IsGrey |= group.IsGrey;
            }

        if (painter.Now.Alpha > 0)
            Draw(Area, painter, view, true);
    }

    /// <summary>Has the pictures of an area's parts made that isn't seen yet, while frames go on.</summary>
    /// <returns>How many were missing.</returns>
    public static Task<int> Prepare(Area area)
    {
        var canvases = Stage.Current.Canvases;
        var isHidden = !area.Object.ActiveSelf;
        if (isHidden)
        {
            area.Object.SetActive(true);
            canvases.Layout();
        }

        using var nowhere = new SKNoDrawCanvas(1, 1);
        var painter = new Painter();
        painter.Begin(nowhere, canvases.View.Scale, area.CanvasRect);
        var made = PartCache.Prepare(() => Draw(area, painter, canvases.View.Matrix, true));
        if (isHidden)
            area.Object.SetActive(false);
        return made;
    }

    /// <summary>A picture of what an area shows now, if that is anything, and the way from there back to the canvas.</summary>
    internal static (SKImage? Picture, SKMatrix ToCanvas) Record(Area area)
    {
        var canvases = Stage.Current.Canvases;
        var scale = canvases.View.Scale;
        var shown = SKRect.Create(canvases.Size.X, canvases.Size.Y);
        using var surface = SKSurface.Create(
            new SKImageInfo((int)MathF.Ceiling(shown.Width * scale), (int)MathF.Ceiling(shown.Height * scale))
        );
        var painter = new Painter();
        painter.Begin(surface.Canvas, scale, shown);
        Draw(area, painter, SKMatrix.CreateScale(scale, scale), true);
        var picture = Picture.Cut(surface, out var cut);
        return (picture, SKMatrix.CreateScaleTranslation(1 / scale, 1 / scale, cut.Left / scale, cut.Top / scale));
    }

    private static void Draw(Area area, Painter painter, SKMatrix view, bool isTop)
    {
        if (!area.Object.ActiveSelf || (!isTop && area.Canvas is { Enabled: true }) || IsOutOfSight(area, painter))
            return;

        var before = painter.Now;
        var layers = -1;
        if (area.Group is { Enabled: true } group && !(isTop && PartCache.IsLookingAhead)) // it has yet to appear
        {
            if (group.Alpha <= 0)
                return;

            painter.Now.IsGrey = group.IsGrey || (painter.Now.IsGrey && !group.StaysColoured);
            painter.Now.Alpha *= group.Alpha;
            if (group is { IsFlat: true, Alpha: < 1 })
            {
                layers = Layer(painter, (byte)(255 * painter.Now.Alpha));
                painter.Now.Alpha = 1;
            }
        }

        if (area.Mask is { Enabled: true } mask)
        {
            var count = painter.Surface.Save();
            layers = layers < 0 ? count : layers;
            painter.Surface.SetMatrix(Place(view, area));
            if (mask.Picture != null)
                painter.Surface.SaveLayer();
            else
                mask.Clip(painter.Surface);
            painter.Now.Shown = SKRect.Intersect(painter.Now.Shown, area.CanvasRect);
        }

        if (area.Graphics.Length > 0)
            DrawGraphics(area, painter, ref view);

        for (var i = 0; i < area.ChildCount; i++)
            if (area.GetChild(i) is Area child)
                Draw(child, painter, view, false);

        if (area.Mask is { Enabled: true, Picture: { } shape })
            Cut(area, painter, view, shape);
        if (layers >= 0)
            painter.Surface.RestoreToCount(layers);
        painter.Now = before;
    }

    private static void DrawGraphics(Area area, Painter painter, ref SKMatrix view)
    {
        painter.Surface.SetMatrix(Place(view, area));
        foreach (var graphic in area.Graphics)
        {
            if (!graphic.Enabled || graphic.Colour.Alpha == 0)
                continue;

            Draw(graphic, painter);
            if (painter.Sink == 0)
                continue;

            view.TransY += painter.Sink * view.ScaleY;
            painter.Sink = 0;
            painter.Surface.SetMatrix(Place(view, area));
        }
    }

    /// <summary>One that fails is reported once and not drawn again; the rest of the frame goes on.</summary>
    private static void Draw(Graphic graphic, Painter painter)
    {
        var count = painter.Surface.SaveCount;
        painter.Take(graphic);
        try
        {
            graphic.Draw(painter);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            graphic.Enabled = false;
            painter.Surface.RestoreToCount(count);
        }
    }

    /// <summary>Leads from the area to the pixels. The view only scales and moves.</summary>
    private static SKMatrix Place(in SKMatrix view, Area area)
    {
        var m = area.ToCanvas;
        return new SKMatrix(
            m.ScaleX * view.ScaleX,
            m.SkewX * view.ScaleX,
            m.TransX * view.ScaleX + view.TransX,
            m.SkewY * view.ScaleY,
            m.ScaleY * view.ScaleY,
            m.TransY * view.ScaleY + view.TransY,
            0,
            0,
            1
        );
    }

    /// <summary>Whether a piece of something that scrolls lies beyond its window.</summary>
    private static bool IsOutOfSight(Area area, Painter painter)
    {
        if (area.Parent is not Area { IsScrolled: true })
            return false;

        var rect = area.CanvasRect;
        rect.Inflate(StandingOut, StandingOut);
        return !rect.IntersectsWith(painter.Now.Shown);
    }

    private static int Layer(Painter painter, byte alpha)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(alpha) };
        return painter.Surface.SaveLayer(paint);
    }

    /// <summary>Leaves of the open layer only what lies under the picture. A layer of its own keeps the edge clean when scaled.</summary>
    private static void Cut(Area area, Painter painter, SKMatrix view, SKImage shape)
    {
        painter.Surface.SetMatrix(Place(view, area));
        using var keep = new SKPaint { BlendMode = SKBlendMode.DstIn };
        painter.Surface.SaveLayer(keep);
        painter.Surface.DrawImage(shape, area.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        painter.Surface.Restore();
    }
}
