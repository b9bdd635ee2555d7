namespace Vorn.Tiel.Platform;

using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// What graphics draw with, and what they stand on. Whatever a graphic changes here holds for all that lies on it: letters on
/// a dark ground turn white by themselves.
/// </summary>
public sealed class Painter
{
    private Setting now;

    internal Painter() { }

    /// <summary>Draws in the area's own coordinates, faded, coloured and greyed as the graphic and the groups above it say.</summary>
    public Pen Pen { get; } = new(null!);

    public SKCanvas Surface => Pen.Surface;

    /// <summary>Pixels per logical unit; pictures that are kept are made at this scale.</summary>
    public float PixelScale { get; private set; } = 1;

    /// <summary>The colour of the area that everything lies in: shadows and tabs take it.</summary>
    public Hue Ground
    {
        get => now.Ground;
        set => now.Ground = value;
    }

    /// <summary>The colour of letters and marks that have none of their own.</summary>
    public SKColor Ink
    {
        get => now.Ink;
        set => now.Ink = now.SmallInk = value;
    }

    /// <summary>The same for small letters. It follows <see cref="Ink"/> until it is set itself.</summary>
    public SKColor SmallInk
    {
        get => now.SmallInk;
        set => now.SmallInk = value;
    }

    /// <summary>The same for what is said in passing.</summary>
    public SKColor QuietInk
    {
        get => now.QuietInk;
        set => now.QuietInk = value;
    }

    /// <summary>Takes the colour out of all that stands on the graphic.</summary>
    public bool IsGrey
    {
        get => now.IsGrey;
        set => now.IsGrey = value;
    }

    /// <summary>How far all that stands on the graphic goes down with it: set by what sinks under the finger.</summary>
    public float Sink { get; set; }

    /// <summary>Draws a picture, or a part of it, into a box.</summary>
    public void Draw(SKImage image, SKRect part, SKRect box) =>
        Surface.DrawImage(image, part, box, new SKSamplingOptions(SKFilterMode.Linear), Dyes.For(Pen.Multiply, Pen.IsGrey));

    internal ref Setting Now => ref now;

    internal void Begin(SKCanvas surface, float pixelScale, SKRect shown)
    {
        (Pen.Surface, PixelScale, Sink) = (surface, pixelScale, 0);
        now = new Setting
        {
            Alpha = 1,
            Shown = shown,
            Ground = Theme.Night,
            Ink = SKColors.White,
            SmallInk = SKColors.White,
            QuietInk = Theme.Night.Tint,
        };
    }

    internal void Take(Graphic graphic)
    {
        Pen.Multiply = now.Alpha >= 1 ? graphic.Colour : graphic.Colour.Faded(now.Alpha);
        Pen.IsGrey = now.IsGrey || graphic.IsGrey;
    }

    /// <summary>All that holds for an area and what is in it, until the areas beside it are drawn.</summary>
    internal struct Setting
    {
        public float Alpha;
        public bool IsGrey;
        public SKRect Shown;
        public Hue Ground;
        public SKColor Ink;
        public SKColor SmallInk;
        public SKColor QuietInk;
    }
}
