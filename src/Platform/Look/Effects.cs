namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>
/// What flies and bursts in a battle, in the colour of whoever caused it: lined like everything else, gone in a third of a
/// second.
/// </summary>
public static class Effects
{
    private static readonly TextStyle Critical = new(66, Theme.Go.Light, Face.Fast, 7);
    private static readonly TextStyle Plain = new(38, SKColors.White, Face.Fast, 5);

    private static readonly PartPainter PowAnew = static (pen, in part) =>
    {
        using var outer = Burst(0, 0, part.Width, 9, 0.62f, 0.2f, 4);
        using var inner = Burst(0, 0, part.Width * 0.6f, 9, 0.6f, 0, 3);
        pen.Line(outer, 9);
        pen.Fill(outer, part.Ink);
        pen.Fill(inner, SKColors.White);
    };

    private static readonly PartPainter PuffAnew = static (pen, in part) =>
    {
        using var disc = Disc(0, 0, part.Width);
        pen.Fill(disc, part.Ink);
    };

    /// <summary>Something hits.</summary>
    public static void Pow(this Pen pen, float x, float y, float radius, SKColor colour) =>
        pen.Draw(new PartKey(PowAnew, radius, 0, Ink: colour, Room: radius + 8), x, y, true);

    /// <summary>A thrown sign with its trail; <paramref name="part"/> is how much of the way it has behind it.</summary>
    public static void Shot(this Pen pen, SKPoint from, SKPoint to, float part, Icon head, SKColor trail, float size = 58)
    {
        const int puffs = 10;
        for (int i = puffs; i > 0; i--)
        {
            var at = OnArc(from, to, MathF.Max(0, part - i * 0.035f));
            float radius = size * 0.42f * (1 - i / 12f);
            pen.Draw(new PartKey(PuffAnew, radius, 0, Ink: trail.WithAlpha((byte)(230 - i * 18)), Room: radius + 1), at.X, at.Y, true);
        }

        var tip = OnArc(from, to, part);
        pen.Icon(head, tip.X, tip.Y, size);
    }

    /// <summary>A flash from one to the other.</summary>
    public static void Zap(this Pen pen, SKPoint from, SKPoint to, SKColor colour)
    {
        ReadOnlySpan<float> bends = [0, 22, -18, 16, -20, 0];
        Span<float> line = stackalloc float[2 * bends.Length];
        var way = to - from;
        float length = MathF.Max(way.Length, 1);
        for (int i = 0; i < bends.Length; i++)
        {
            float part = i / (bends.Length - 1f);
            line[2 * i] = from.X + way.X * part - way.Y / length * bends[i];
            line[2 * i + 1] = from.Y + way.Y * part + way.X / length * bends[i];
        }

        pen.Stroke(20, Theme.Ink, line);
        pen.Stroke(11, colour, line);
        pen.Stroke(4, SKColors.White, line);
    }

    /// <summary>Damage: white and quick; a critical hit is yellow and nearly twice as large.</summary>
    public static void Hit(this Pen pen, string amount, float x, float y, bool isCritical = false) =>
        pen.Text(amount, x, y, isCritical ? Critical : Plain, HorizontalAlign.Centre);

    private static SKPoint OnArc(SKPoint from, SKPoint to, float part) =>
        new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part - MathF.Sin(part * MathF.PI) * 60);
}
