namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;

/// <summary>One colour in four steps: Tint for paper, Light for gradients, Base for fields, Deep for lips, shadows and text.</summary>
public readonly record struct Hue(SKColor Tint, SKColor Light, SKColor Base, SKColor Deep)
{
    public Hue(uint tint, uint light, uint @base, uint deep)
        : this(Solid(tint), Solid(light), Solid(@base), Solid(deep)) { }

    /// <summary>The colour of letters on Base.</summary>
    public SKColor Text => 0.3f * Base.Red + 0.59f * Base.Green + 0.11f * Base.Blue > 165 ? Theme.Ink : SKColors.White;

    /// <summary>The colour of small letters on Base and Light, for which white is mostly too faint.</summary>
    public SKColor SmallText =>
        0.21f * Base.Red * Base.Red + 0.72f * Base.Green * Base.Green + 0.07f * Base.Blue * Base.Blue > 0.2f * 255 * 255
            ? Theme.Ink
            : SKColors.White;

    /// <summary>The ground of tags and badges: as deep as small white letters need, so that those side by side match.</summary>
    public SKColor Plate => Text == SmallText ? Base : Base.Mix(Deep, 0.65f);

    private static SKColor Solid(uint rgb) => new(0xFF000000 | rgb);
}
