namespace Vorn.Tiel.Platform.Text;

using SkiaSharp;

/// <summary>How letters look. <paramref name="Edge"/> is the width of their dark outline.</summary>
public readonly record struct TextStyle(float Size, SKColor Colour, Face Face = Face.Text, float Edge = 0)
{
    /// <summary>Height of a line for letters of size 1.</summary>
    public const float Leading = 1.32f;

    /// <summary>How far the middle of the capitals lies above the base line, for letters of size 1.</summary>
    public const float Middle = 0.352f;

    public TextStyle In(SKColor colour) => this with { Colour = colour };

    public TextStyle At(float size) => this with { Size = size };
}
