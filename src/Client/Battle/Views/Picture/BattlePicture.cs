namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>All that a battle's scene shows of its world, and the order in which it is painted.</summary>
public sealed class BattlePicture
{
    private static readonly Action<BattleGraphic, BattlePen>[] Layers =
    [
        static (g, pen) => g.PaintGround(pen),
        static (g, pen) => g.PaintBody(pen),
        static (g, pen) => g.PaintAir(pen),
        static (g, pen) => g.PaintBars(pen),
        static (g, pen) => g.PaintNumbers(pen),
    ];

    /// <summary>Farther than anything is from anything else.</summary>
    private const float Apart = 1000;

    private readonly List<BattleGraphic> graphics = [];
    private readonly BattlePen pen = new();

    public int Count => graphics.Count;

    public void Add(BattleGraphic graphic) => graphics.Add(graphic);

    public void Remove(BattleGraphic graphic) => graphics.Remove(graphic);

    /// <summary>Paints what a camera sees, its upper left corner at the origin.</summary>
    /// <param name="toWindow">Leads from the surface's pixels to those of the window.</param>
    public void Paint(SKCanvas surface, BattleCamera camera, SKMatrix toWindow)
    {
        Sort();
        var count = surface.Save();
        var eye = BattlePen.At(camera.Transform.Position);
        surface.Translate(camera.ViewSize.X / 2, camera.ViewSize.Y / 2);
        surface.Scale(camera.Scale / BattlePen.Metre);
        surface.Translate(-eye.X, -eye.Y);
        pen.Begin();
        pen.Pen.Surface = surface;
        pen.ToWindow = toWindow;
        var seen = camera.ViewSize * (BattlePen.Metre / camera.Scale);
        pen.Shown = SKRect.Create(eye.X - seen.X / 2, eye.Y - seen.Y / 2, seen.X, seen.Y);

        // pictures are made for the size at which they are shown while the camera rests
        var pixels = PartCache.PixelScale;
        PartCache.PixelScale = pixels * camera.RestScale / BattlePen.Metre;
        foreach (var paint in Layers)
            for (var i = 0; i < graphics.Count; i++)
                Paint(graphics[i], paint);
        PartCache.PixelScale = pixels;
        surface.RestoreToCount(count);
    }

    /// <summary>The farthest first. From one frame to the next the order hardly changes, so each moves a few places at most.</summary>
    private void Sort()
    {
        for (var i = 0; i < graphics.Count; i++)
        {
            var graphic = graphics[i];
            graphic.Depth =
                graphic.Place.Z
                + (
                    graphic.IsInFront ? -Apart
                    : graphic.IsBehind ? Apart
                    : 0
                );
            var place = i;
            for (; place > 0 && graphics[place - 1].Depth < graphic.Depth; place--)
                graphics[place] = graphics[place - 1];
            graphics[place] = graphic;
        }
    }

    /// <summary>One that fails is reported once and switched off; the rest of the frame goes on.</summary>
    private void Paint(BattleGraphic graphic, Action<BattleGraphic, BattlePen> paint)
    {
        var count = pen.Pen.Surface.SaveCount;
        pen.Foot = BattlePen.At(graphic.Place);
        try
        {
            paint(graphic, pen);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            pen.Pen.Surface.RestoreToCount(count);
            graphic.Enabled = false;
        }
    }
}
