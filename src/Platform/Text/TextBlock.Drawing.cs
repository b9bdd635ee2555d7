namespace Vorn.Tiel.Platform.Text;

using System;
using System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <content>Glyphs of one colour become one piece that Skia draws at once.</content>
public sealed partial class TextBlock
{
    private const float SignAdvance = 1.3f;
    private const float SignSize = 1.16f;

    [ThreadStatic]
    private static SKPaint? fill;

    [ThreadStatic]
    private static SKPaint? outline;

    private Piece[] pieces;
    private PlacedSign[] signs;

    /// <summary>Draws it with its upper left corner here, or about this point where it has no limits.</summary>
    /// <param name="multiply">Multiplies all colours; fades with its alpha.</param>
    public void Draw(SKCanvas surface, float x, float y, SKColor multiply, bool isGrey = false) =>
        Draw(surface, x, y, style.Colour, multiply, isGrey);

    /// <summary>The same with another colour in place of the style's.</summary>
    public void Draw(SKCanvas surface, float x, float y, SKColor ink, SKColor multiply, bool isGrey)
    {
        DrawEdge(surface, x, y, multiply, isGrey);
        DrawFace(surface, x, y, ink, multiply, isGrey);
    }

    /// <summary>Only the dark line around the letters: where several texts stand close together, all lines come first.</summary>
    internal void DrawEdge(SKCanvas surface, float x, float y, SKColor multiply, bool isGrey)
    {
        if (style.Edge <= 0)
            return;

        outline ??= new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeJoin = SKStrokeJoin.Round,
        };
        var edge = style.Edge * Scale;
        outline.StrokeWidth = edge * 2;
        outline.Color = (isGrey ? Dyes.Grey(Theme.Ink) : Theme.Ink).Multiply(multiply);
        foreach (var piece in pieces)
        {
            surface.DrawText(piece.Glyphs, x, y + edge * 0.7f, outline);
            surface.DrawText(piece.Glyphs, x, y, outline);
        }
    }

    internal void DrawFace(SKCanvas surface, float x, float y, SKColor ink, SKColor multiply, bool isGrey)
    {
        fill ??= new SKPaint { IsAntialias = true };
        foreach (var piece in pieces)
        {
            var colour = piece.Colour ?? ink;
            if (colour == Theme.Bad.Base && ink == SKColors.White)
                colour = Theme.Bad.Light; // what a text calls red is as deep as paper needs
            fill.Color = (isGrey ? Dyes.Grey(colour) : colour).Multiply(multiply);
            surface.DrawText(piece.Glyphs, x, y, fill);
        }

        foreach (var sign in signs)
            sign.Icon.Draw(surface, x + sign.Place.X, y + sign.Place.Y, sign.Size, sign.Colour ?? ink, multiply, isGrey);
    }

    public void Draw(SKCanvas surface, float x, float y, float alpha = 1) => Draw(surface, x, y, SKColors.White.Faded(alpha));

    /// <summary>The same text with only its first letters to be seen, each where it stays. A letter comes with its marks.</summary>
    public TextBlock Beginning(int count)
    {
        var beginning = (TextBlock)MemberwiseClone();
        (beginning.pieces, beginning.signs) = Compose(count);
        return beginning;
    }

    private (Piece[], PlacedSign[]) Compose(int count)
    {
        var builders = new List<(SKColor? Colour, SKTextBlobBuilder Glyphs)>(1);
        List<PlacedSign>? found = null;
        foreach (var line in lines)
        {
            var baseline = line.Top + line.Size * (TextStyle.Leading / 2 + TextStyle.Middle);
            var last = 0;
            for (var i = 0; i < passages.Length; i++)
            {
                var passage = passages[i];
                var from = Math.Max(line.Start, starts[i]);
                var to = Math.Min(Math.Min(line.End, count), starts[i] + passage.Text.Length);
                if (from >= to)
                    continue;

                last = i;
                if (passage.Sign != null)
                {
                    var size = passage.Size * Scale;
                    var x = line.Left + (edges[from] - edges[line.Start]) * Scale + size * SignAdvance / 2;
                    (found ??= []).Add(
                        new(passage.Sign, new SKPoint(x, baseline - size * TextStyle.Middle), size * SignSize, passage.Colour)
                    );
                    continue;
                }

                var origin = new SKPoint(line.Left + (edges[starts[i]] - edges[line.Start]) * Scale, baseline);
                Add(For(builders, passage.Colour), shapes[i]!, from - starts[i], to - starts[i], passage.Size * Scale, origin);
            }

            if (line.Tail.Length > 0 && line.End <= count)
            {
                var tail = ShapedText.Of(line.Tail, style.Face);
                var origin = new SKPoint(line.Left + line.Width - tail.Edges[^1] * line.Size, baseline);
                Add(For(builders, passages[last].Colour), tail, 0, line.Tail.Length, line.Size, origin);
            }
        }

        var made = new List<Piece>(builders.Count);
        foreach (var (colour, builder) in builders)
        {
            if (builder.Build() is { } glyphs)
                made.Add(new Piece(glyphs, colour));
            builder.Dispose();
        }

        return ([.. made], found is null ? [] : [.. found]);
    }

    private static SKTextBlobBuilder For(List<(SKColor? Colour, SKTextBlobBuilder Glyphs)> builders, SKColor? colour)
    {
        foreach (var builder in builders)
            if (builder.Colour == colour)
                return builder.Glyphs;

        builders.Add((colour, new SKTextBlobBuilder()));
        return builders[^1].Glyphs;
    }

    private static void Add(SKTextBlobBuilder builder, ShapedText shape, int from, int to, float size, SKPoint origin)
    {
        foreach (var run in shape.Runs)
        {
            var first = run.First(from);
            var count = run.First(to) - first;
            if (count <= 0)
                continue;

            using var font = new SKFont(run.Font.Type, size)
            {
                Edging = SKFontEdging.Antialias,
                Subpixel = true,
                Hinting = SKFontHinting.None,
                SkewX = run.Lean,
            };
            var places = run.Places.AsSpan(first, count).ToArray();
            for (var i = 0; i < count; i++)
                places[i] = new SKPoint(origin.X + places[i].X * size, origin.Y + places[i].Y * size);
            builder.AddPositionedRun(run.Glyphs.AsSpan(first, count), font, places);
        }
    }

    /// <summary>Blobs are small and shared by whoever keeps the block, so the collector ends them.</summary>
    private readonly record struct Piece(SKTextBlob Glyphs, SKColor? Colour);

    private readonly record struct PlacedSign(Icon Icon, SKPoint Place, float Size, SKColor? Colour);
}
