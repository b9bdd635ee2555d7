namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>Anything that a pen can draw: the parts of the look that no other control shows.</summary>
public sealed class Drawn(Action<Pen, SKRect>? paint = null) : Graphic
{
    public Drawn()
        : this(null) { }

    /// <summary>Draws into the area's box, every frame. Parts keep their pictures; outlines drawn here are made anew each time.</summary>
    public Action<Pen, SKRect>? Paint { get; set; } = paint;

    public override void Draw(Painter painter) => Paint?.Invoke(painter.Pen, Area.Rect);
}
