namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <summary>The outlines everything is made of. Corners are soft everywhere: nothing in this world can prick.</summary>
public static class Form
{
    public static SKRect Rect(float x, float y, float width, float height) => SKRect.Create(x, y, width, height);

    /// <summary>Field i of n equal ones between the page's edges; further fields start the next row at the same height.</summary>
    public static SKRect Column(int i, int n, float top, float height)
    {
        var width = (Theme.Width - 2 * Theme.Edge - (n - 1) * Theme.Gap) / n;
        return Rect(Theme.Edge + i % n * (width + Theme.Gap), top, width, height);
    }

    public static SKRect Grow(this SKRect r, float by) => new(r.Left - by, r.Top - by, r.Right + by, r.Bottom + by);

    /// <summary>A box whose corners swing in gently instead of starting with a jerk.</summary>
    public static SKPath Box(SKRect r, float round)
    {
        var half = MathF.Min(r.Width, r.Height) / 2;
        var radius = MathF.Min(round, half);
        var a = MathF.Min(1.35f * radius, half); // where the corner starts
        var c = (2.343f * radius - a) / 3; // where its handles end
        using var b = new SKPathBuilder();
        b.MoveTo(r.Left + a, r.Top);
        b.LineTo(r.Right - a, r.Top);
        b.CubicTo(r.Right - c, r.Top, r.Right, r.Top + c, r.Right, r.Top + a);
        b.LineTo(r.Right, r.Bottom - a);
        b.CubicTo(r.Right, r.Bottom - c, r.Right - c, r.Bottom, r.Right - a, r.Bottom);
        b.LineTo(r.Left + a, r.Bottom);
        b.CubicTo(r.Left + c, r.Bottom, r.Left, r.Bottom - c, r.Left, r.Bottom - a);
        b.LineTo(r.Left, r.Top + a);
        b.CubicTo(r.Left, r.Top + c, r.Left + c, r.Top, r.Left + a, r.Top);
        b.Close();
        return b.Detach();
    }

    public static SKPath Box(float x, float y, float width, float height, float round) => Box(Rect(x, y, width, height), round);

    public static SKPath Disc(float x, float y, float radius) => Oval(x, y, radius, radius);

    public static SKPath Oval(float x, float y, float radiusX, float radiusY)
    {
        using var b = new SKPathBuilder();
        b.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY));
        return b.Detach();
    }

    /// <summary>An outline written as in SVG.</summary>
    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException($"Not an outline: {data}");

    /// <summary>Any polygon with softened corners; the points as x, y pairs.</summary>
    public static SKPath Poly(float round, params ReadOnlySpan<float> points)
    {
        var n = points.Length / 2;
        using var b = new SKPathBuilder();
        for (var i = 0; i < n; i++)
        {
            var corner = At(points, i);
            var start = Toward(corner, At(points, (i + n - 1) % n), round);
            if (i == 0)
                b.MoveTo(start);
            else
                b.LineTo(start);
            b.QuadTo(corner, Toward(corner, At(points, (i + 1) % n), round));
        }

        b.Close();
        return b.Detach();
    }

    public static SKPath Gon(float x, float y, float radius, int corners, float turn = 0, float round = 0) =>
        Burst(x, y, radius, corners, 0, turn, round);

    /// <summary>A star, or with inner 0 a regular polygon; the first tip points up.</summary>
    public static SKPath Burst(float x, float y, float radius, int tips = 5, float inner = 0.5f, float turn = 0, float round = 0)
    {
        var n = inner > 0 ? 2 * tips : tips;
        Span<float> points = stackalloc float[2 * n];
        for (var i = 0; i < n; i++)
        {
            var angle = turn + MathF.Tau * i / n - MathF.PI / 2;
            var r = inner > 0 && i % 2 == 1 ? radius * inner : radius;
            (points[2 * i], points[2 * i + 1]) = (x + r * MathF.Cos(angle), y + r * MathF.Sin(angle));
        }

        return Poly(round, points);
    }

    /// <summary>
    /// The plates of the six roles: 1 dealer, 2 sub-dealer, 3 supporter, 4 buffer, 5 specialist, 6 tower. They are the only
    /// ornament: on grounds, behind figures, as confetti.
    /// </summary>
    public static SKPath Role(int role, float x, float y, float radius, float turn = 0) =>
        role switch
        {
            1 => Gon(x, y + radius * 0.15f, radius * 1.12f, 3, turn, radius * 0.3f),
            2 => Gon(x, y, radius * 1.05f, 4, turn, radius * 0.28f),
            3 => Disc(x, y, radius * 0.88f),
            4 => Gon(x, y, radius, 6, turn, radius * 0.25f),
            5 => Gon(x, y, radius * 1.1f, 4, turn + MathF.PI / 4, radius * 0.3f),
            _ => Gon(x, y, radius, 8, turn + MathF.PI / 8, radius * 0.2f),
        };

    /// <summary>A ribbon that leans forward.</summary>
    public static SKPath Slant(SKRect r, float lean, float round) =>
        Poly(round, r.Left + lean, r.Top, r.Right + lean, r.Top, r.Right - lean, r.Bottom, r.Left - lean, r.Bottom);

    /// <summary>A slice of a disc; angles in parts of a full turn, 0 at the top, clockwise.</summary>
    public static SKPath Pie(float x, float y, float radius, float from, float part)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(x, y);
        b.ArcTo(new SKRect(x - radius, y - radius, x + radius, y + radius), from * 360 - 90, MathF.Min(part, 0.9999f) * 360, false);
        b.Close();
        return b.Detach();
    }

    /// <summary>A box with a tail towards what it belongs to; <paramref name="at"/> is where on its edge a tail stands.</summary>
    public static SKPath Bubble(SKRect r, float round, Tail tail, float at = 0)
    {
        if (tail == Tail.None)
            return Box(r, round);

        using var box = Box(r, round);
        using var point = tail switch
        {
            Tail.Down => Poly(6, at - 24, r.Bottom - 6, at + 24, r.Bottom - 6, at, r.Bottom + 26),
            Tail.Up => Poly(6, at - 24, r.Top + 6, at + 24, r.Top + 6, at, r.Top - 26),
            Tail.Leftwards => Poly(6, r.Left + 6, at - 24, r.Left + 6, at + 24, r.Left - 26, at),
            Tail.Rightwards => Poly(6, r.Right - 6, at - 24, r.Right - 6, at + 24, r.Right + 26, at),
            Tail.Left => Corner(r.Left, r.Bottom, 1),
            _ => Corner(r.Right, r.Bottom, -1),
        };
        return box.Op(point, SKPathOp.Union);
    }

    /// <summary>The curl at a lower corner; side 1 is the left one, -1 the right one.</summary>
    private static SKPath Corner(float x, float y, int side)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(x, y - 44);
        b.QuadTo(new SKPoint(x, y - 10), new SKPoint(x - 18 * side, y - 2));
        b.QuadTo(new SKPoint(x + 14 * side, y + 2), new SKPoint(x + 40 * side, y - 8));
        b.Close();
        return b.Detach();
    }

    private static SKPoint At(ReadOnlySpan<float> points, int i) => new(points[2 * i], points[2 * i + 1]);

    private static SKPoint Toward(SKPoint from, SKPoint to, float distance)
    {
        var way = to - from;
        var part = MathF.Min(distance / MathF.Max(way.Length, 0.01f), 0.5f);
        return new SKPoint(from.X + way.X * part, from.Y + way.Y * part);
    }
}

/// <summary>Where a bubble points: from one of its edges, or from a lower corner.</summary>
public enum Tail
{
    Down,
    Up,
    Left,
    Right,
    Leftwards,
    Rightwards,
    None,
}
