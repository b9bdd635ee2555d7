namespace Vorn.Tiel.Platform;

using SkiaSharp;

/// <summary>What graphics draw with: the surface, and how faded, grey and magnified everything is at this moment.</summary>
public sealed class Painter
{
    private static readonly SKColorFilter Greying = SKColorFilter.CreateColorMatrix([
        0.26f,
        0.35f,
        0.09f,
        0,
        0.24f,
        0.26f,
        0.35f,
        0.09f,
        0,
        0.23f,
        0.26f,
        0.35f,
        0.09f,
        0,
        0.29f,
        0,
        0,
        0,
        1,
        0,
    ]);

    private readonly SKPaint picture = new() { IsAntialias = true };

    /// <summary>The surface, already turned so that a graphic's area lies at its own coordinates.</summary>
    public SKCanvas Surface { get; private set; } = null!;

    /// <summary>Pixels per logical unit; pictures that are kept are made at this scale.</summary>
    public float PixelScale { get; private set; } = 1;

    /// <summary>How opaque the groups above leave things, 0 to 1.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Whether a group above takes the colour out.</summary>
    public bool IsGrey { get; internal set; }

    public SKColorFilter? Filter => IsGrey ? Greying : null;

    /// <summary>The colour, faded as the groups above say.</summary>
    public SKColor Fade(SKColor colour) => Alpha >= 1 ? colour : colour.WithAlpha((byte)(colour.Alpha * Alpha + 0.5f));

    /// <summary>Draws a picture into a box, coloured, faded and greyed.</summary>
    public void Draw(SKImage image, SKRect box, SKColor colour) => Draw(image, SKRect.Create(image.Width, image.Height), box, colour);

    public void Draw(SKImage image, SKRect part, SKRect box, SKColor colour)
    {
        picture.Color = SKColors.White.WithAlpha(Fade(colour).Alpha);
        picture.ColorFilter = Filter;
        SKColorFilter? tint = null;
        if ((uint)colour << 8 != 0xFFFFFF00)
            picture.ColorFilter = tint = SKColorFilter.CreateBlendMode(colour.WithAlpha(255), SKBlendMode.Modulate);
        Surface.DrawImage(image, part, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None), picture);
        tint?.Dispose();
    }

    internal void Begin(SKCanvas surface, float pixelScale) => (Surface, PixelScale, Alpha, IsGrey) = (surface, pixelScale, 1, false);
}
