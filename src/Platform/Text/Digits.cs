namespace Vorn.Tiel.Platform.Text;

using System;
using System.Collections.Generic;
using SkiaSharp;

/// <summary>
/// Writes numbers with glyphs that are laid out once for a face and size: amounts that count, lists that move and damage cost
/// no layout and leave no garbage.
/// </summary>
public sealed class Digits
{
    /// <summary>All that stands in a number, whatever the language.</summary>
    public const string Letters = "0123456789,.:/+-×% kKM\u00A0\u202F";

    private const int MostKept = 100;

    [ThreadStatic]
    private static Dictionary<(Face, float, float, string), Digits>? known;

    private readonly TextBlock[] glyphs = new TextBlock[Letters.Length];
    private readonly float[] advances = new float[Letters.Length];
    private readonly float size;

    private Digits(Face face, float size, float edge)
    {
        this.size = size;
        for (var i = 0; i < Letters.Length; i++)
        {
            var letter = Letters[i].ToString();
            glyphs[i] = new TextBlock(letter, new TextStyle(size, SKColors.White, face, edge));
            advances[i] = ShapedText.Of(letter, face).Edges[^1] * size;
        }
    }

    /// <summary>Whether a text is a number as the game writes them: 1,280 or 12/20 or 1.2k.</summary>
    public static bool CanWrite(string text) => text.Length > 0 && text.AsSpan().IndexOfAnyExcept(Letters) < 0;

    public static Digits Of(Face face, float size, float edge = 0)
    {
        known ??= [];
        var key = (face, size, edge, Fonts.Language);
        if (known.TryGetValue(key, out var digits))
            return digits;

        if (known.Count >= MostKept)
            known.Clear();
        return known[key] = new Digits(face, size, edge);
    }

    public float Measure(ReadOnlySpan<char> text)
    {
        float width = 0;
        foreach (var c in text)
            width += advances[Letters.IndexOf(c)];
        return width;
    }

    /// <summary>Draws from x to the right; y is the middle of the line.</summary>
    public void Draw(SKCanvas surface, string text, float x, float y, SKColor ink, SKColor multiply, bool isGrey = false)
    {
        var top = y - size * TextStyle.Leading / 2;
        var left = x;
        foreach (var c in text)
        {
            var i = Letters.IndexOf(c);
            glyphs[i].DrawEdge(surface, left, top, multiply, isGrey);
            left += advances[i];
        }

        foreach (var c in text)
        {
            var i = Letters.IndexOf(c);
            glyphs[i].DrawFace(surface, x, top, ink, multiply, isGrey);
            x += advances[i];
        }
    }
}
