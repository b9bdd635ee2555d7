namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// What a window that is wider or much higher than the page shows around it: the ground goes on there, a little darker. Whatever covers the
/// page from top to bottom says so while it is drawn.
/// </summary>
public sealed class Surroundings
{
    private const float Darker = 0.3f;

    /// <summary>Parts of the page's height that a ground may leave free.</summary>
    private const float Rest = 0.02f;

    /// <summary>So close to its edge a ground counts as reaching it.</summary>
    private const float Near = 12;

    /// <summary>How far the sides lie over the page, so that nothing shines through between them.</summary>
    private const float Seam = 2;

    private readonly List<Layer> layers = [];
    private readonly Pen pen = new(null!);
    private readonly SKPoint[] cut = new SKPoint[2];
    private readonly SKPaint shade = new();
    private Viewport view;

    /// <summary>What lies below the slanted line, for as long as it stays where it is.</summary>
    private SKPath? below;

    /// <summary>Something in the colour of an area.</summary>
    /// <param name="box">Where it lies on the canvas.</param>
    /// <param name="hue">Its colour.</param>
    /// <param name="alpha">How far it has come.</param>
    public void Add(SKRect box, Hue hue, byte alpha = 255) => Add(box, new Layer { Hue = hue, Alpha = alpha });

    /// <summary>Two areas that a slanted line parts.</summary>
    /// <param name="upper">The colour above.</param>
    /// <param name="lower">The colour below.</param>
    /// <param name="from">A point of the line, in pixels.</param>
    /// <param name="to">Another one, further right.</param>
    public void Add(Hue upper, Hue lower, SKPoint from, SKPoint to) =>
        Add(
            SKRect.Create(Viewport.Width, view.ShownHeight),
            new Layer
            {
                Hue = upper,
                Lower = lower,
                From = view.FromPixels(from),
                To = view.FromPixels(to),
                Alpha = 255,
            }
        );

    /// <summary>Something that darkens all below it.</summary>
    public void AddShade(SKRect box, SKColor colour) => Add(box, new Layer { Shade = colour });

    internal void Begin(Viewport shown)
    {
        (view, IsShaded) = (shown, false);
        layers.Clear();
    }

    internal void Draw(SKCanvas surface)
    {
        if (!HasRoom)
            return;

        surface.SetMatrix(view.Matrix);
        pen.Surface = surface;
        if (view.Left >= 1)
            DrawBeside();
        else
            DrawAboveAndBelow();
    }

    private void DrawBeside()
    {
        var width = MathF.Ceiling(view.Left / view.Scale) + Seam;
        var left = SKRect.Create(Seam - width, 0, width, view.ShownHeight);
        var right = SKRect.Create(Viewport.Width - Seam, 0, width, view.ShownHeight);
        foreach (ref readonly var layer in CollectionsMarshal.AsSpan(layers))
        {
            if (layer.IsLeft)
                Draw(layer, left);
            if (layer.IsRight)
                Draw(layer, right);
        }
    }

    /// <summary>Pages that slide past each other take their part along.</summary>
    private void DrawAboveAndBelow()
    {
        var height = MathF.Ceiling(view.Top / view.Scale) + Seam;
        foreach (ref readonly var layer in CollectionsMarshal.AsSpan(layers))
        {
            if (!layer.IsLeft && !layer.IsRight)
                continue;

            var left = layer.IsLeft ? 0 : layer.Left;
            var right = layer.IsRight ? Viewport.Width : layer.Right;
            Draw(layer, new SKRect(left, Seam - height, right, Seam));
            Draw(layer, new SKRect(left, view.ShownHeight - Seam, right, view.ShownHeight - Seam + height));
        }
    }

    private static Hue Darken(Hue hue) => hue with { Light = hue.Light.Mix(hue.Deep, Darker), Base = hue.Base.Mix(hue.Deep, Darker) };

    private bool HasRoom => view.Left >= 1 || view.Top >= 1;

    /// <summary>Whether all that was drawn so far is darkened already.</summary>
    public bool IsShaded { get; private set; }

    private void Add(SKRect box, Layer layer)
    {
        var rest = view.ShownHeight * Rest;
        if (box.Top > rest || box.Bottom < view.ShownHeight - rest)
            return;

        (layer.IsLeft, layer.IsRight) = (
            box.Left <= Near && box.Right > Near,
            box.Right >= Viewport.Width - Near && box.Left < Viewport.Width - Near
        );
        (layer.Left, layer.Right) = (box.Left, box.Right);
        if (layer is { IsLeft: true, IsRight: true })
            IsShaded = layer.Shade.Alpha > 0 || (IsShaded && layer.Alpha < 255);
        if (!HasRoom)
            return;

        if (layer is { IsLeft: true, IsRight: true, Alpha: 255 })
            layers.Clear();
        layers.Add(layer);
    }

    /// <summary>Every layer ends with the same whole pixel: a lower one would shine beside a shade that ends before it.</summary>
    private void Draw(in Layer layer, SKRect side)
    {
        side = view.Matrix.Invert().MapRect(SKRectI.Ceiling(view.Matrix.MapRect(side), outwards: true));
        var count = pen.Surface.Save();
        pen.Surface.ClipRect(side);
        Fill(layer, side);
        pen.Surface.RestoreToCount(count);
    }

    private void Fill(in Layer layer, SKRect side)
    {
        if (layer.Shade.Alpha > 0)
        {
            shade.Color = layer.Shade;
            pen.Surface.DrawRect(side, shade);
            return;
        }

        pen.Multiply = SKColors.White.WithAlpha(layer.Alpha);
        pen.Field(Darken(layer.Hue), side);
        if (layer.Lower is not { } lower)
            return;

        var rise = (layer.To.Y - layer.From.Y) / (layer.To.X - layer.From.X);
        var beyond = side.Width + 10;
        var from = new SKPoint(-beyond, layer.From.Y - rise * (layer.From.X + beyond));
        var to = new SKPoint(Viewport.Width + beyond, layer.From.Y + rise * (Viewport.Width + beyond - layer.From.X));
        if (below is null || cut[0] != from || cut[1] != to)
        {
            var depth = 2 * view.ShownHeight;
            below?.Dispose();
            below = Form.Poly(0, from.X, from.Y, to.X, to.Y, to.X, depth, from.X, depth);
            (cut[0], cut[1]) = (from, to);
        }

        pen.Surface.Save();
        pen.Surface.ClipPath(below);
        pen.Field(Darken(lower), side);
        pen.Surface.Restore();
        pen.Stroke(10, Theme.Paper.Mix(Theme.Ink, Darker / 2), cut);
    }

    private struct Layer
    {
        public bool IsLeft;
        public bool IsRight;
        public float Left;
        public float Right;
        public Hue Hue;
        public Hue? Lower;
        public SKPoint From;
        public SKPoint To;
        public byte Alpha;
        public SKColor Shade;
    }
}
