namespace Vorn.Tiel.Platform.Text;

using System;
using System.Collections.Generic;
using System.Threading;
using SkiaSharp;

/// <summary>Placed glyphs of a text in one face, for letters of size 1. Independent of size and colour, so it is kept and used again.</summary>
internal sealed class ShapedText
{
    private const int MostKept = 400_000;
    private static readonly Lock Door = new();
    private static readonly Kept<(string, FontChain), ShapedText> Known = new(MostKept);

    private ShapedText(string text, FontChain fonts)
    {
        Edges = new float[text.Length + 1];
        Array.Fill(Edges, float.NaN);
        var runs = new List<GlyphRun>();
        float x = 0;
        for (var i = 0; i < text.Length; )
        {
            var start = i;
            var (font, lean) = fonts.For(Character(text, ref i));
            while (i < text.Length)
            {
                var next = i;
                var character = Character(text, ref next);
                if (!Joins(character) && fonts.For(character).Font != font)
                    break;

                i = next;
            }

            if (font != null)
                runs.Add(Place(text.AsSpan(start, i - start), start, font, lean, ref x));
        }

        Edges[text.Length] = x;
        Runs = [.. runs];
    }

    public GlyphRun[] Runs { get; }

    /// <summary>Where each character starts; not a number inside of what belongs together, such as a letter and its mark.</summary>
    public float[] Edges { get; }

    public static ShapedText Of(string text, Face face)
    {
        var fonts = Fonts.Chain(face);
        lock (Door)
        {
            if (Known.TryGet((text, fonts), out var shaped))
                return shaped;

            shaped = new ShapedText(text, fonts);
            Known.Add((text, fonts), shaped, text.Length + 20);
            return shaped;
        }
    }

    private static int Character(string text, ref int i)
    {
        if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
        {
            i += 2;
            return char.ConvertToUtf32(text[i - 2], text[i - 1]);
        }

        return text[i++];
    }

    /// <summary>Marks stay in the font of the letter before them, or they would lose their place on it.</summary>
    private static bool Joins(int c) =>
        c is 0xAD or (>= 0x200B and <= 0x200D) or 0x2060 or (>= 0xFE00 and <= 0xFE0F)
        || c is (>= 0x300 and <= 0x36F) or 0xE31 or (>= 0xE34 and <= 0xE3A) or (>= 0xE47 and <= 0xE4E) or (>= 0x1F3FB and <= 0x1F3FF);

    private GlyphRun Place(ReadOnlySpan<char> text, int start, OpenFont font, float lean, ref float x)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = HarfBuzzSharp.Direction.LeftToRight;
        font.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var unit = 1f / font.Type.UnitsPerEm;
        var run = new GlyphRun(font, lean, new ushort[infos.Length], new SKPoint[infos.Length], new int[infos.Length]);
        for (var i = 0; i < infos.Length; i++)
        {
            var character = start + (int)infos[i].Cluster;
            if (float.IsNaN(Edges[character]))
                Edges[character] = x;
            run.Glyphs[i] = (ushort)infos[i].Codepoint;
            run.Places[i] = new SKPoint(x + positions[i].XOffset * unit, -positions[i].YOffset * unit);
            run.Characters[i] = character;
            x += positions[i].XAdvance * unit;
        }

        return run;
    }
}

/// <summary>Glyphs of one font, in the order of their characters.</summary>
internal sealed record GlyphRun(OpenFont Font, float Lean, ushort[] Glyphs, SKPoint[] Places, int[] Characters)
{
    /// <summary>Index of the first glyph that belongs to this character or a later one.</summary>
    public int First(int character)
    {
        var found = Array.BinarySearch(Characters, character);
        if (found < 0)
            return ~found;

        while (found > 0 && Characters[found - 1] == character)
            found--;
        return found;
    }
}
