namespace Vorn.Tiel.Platform.Text;

public enum HorizontalAlign
{
    Left,
    Centre,
    Right,
}

public enum VerticalAlign
{
    Top,
    Middle,
    Bottom,
}

/// <summary>The room a text has and how it lies in it. Without a width or a height it lies about the point it is drawn at.</summary>
/// <param name="Width">0 for as wide as it likes.</param>
/// <param name="Height">0 for as high as it likes.</param>
/// <param name="MostLines">0 for as many as there is room for.</param>
/// <param name="SmallestScale">How small the letters may get before the text is cut: 1 keeps their size, 0 stands for two thirds.</param>
/// <param name="HasTags">Whether tags count, as in a <see cref="Markup"/>; else they are letters like all others.</param>
public readonly record struct TextLimits(
    float Width = 0,
    float Height = 0,
    bool Wraps = false,
    HorizontalAlign Align = HorizontalAlign.Left,
    VerticalAlign Stand = VerticalAlign.Top,
    int MostLines = 0,
    float SmallestScale = 0,
    bool HasTags = false
);
