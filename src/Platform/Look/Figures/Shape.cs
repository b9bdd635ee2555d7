namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;
using Several = System.Numerics.Vector<float>;

/// <summary>Distances from several points at once to an outline, negative inside.</summary>
internal delegate Several Distance(Several x, Several y);

/// <summary>
/// A shape of which figures are built, in figure units: one is half a cell, y points up. It is known by the distance to its
/// outline, so lines, light and white borders of any width follow it by themselves.
/// </summary>
internal sealed class Shape(Distance distance, Bounds bounds)
{
    public Distance Distance { get; } = distance;

    public Bounds Bounds { get; } = bounds;

    public static Shape Dot(float cx, float cy, float r) =>
        new(
            (x, y) =>
            {
                var dx = x - new Several(cx);
                var dy = y - new Several(cy);
                return Vector.SquareRoot(dx * dx + dy * dy) - new Several(r);
            },
            Bounds.Around(cx, cy, r, r)
        );

    public static Shape Oval(float cx, float cy, float rx, float ry) =>
        new(
            (x, y) =>
            {
                var px = (x - new Several(cx)) * (1 / rx);
                var py = (y - new Several(cy)) * (1 / ry);
                var gx = px * (1 / rx);
                var gy = py * (1 / ry);
                var k = Vector.SquareRoot(px * px + py * py);
                var slope = Vector.SquareRoot(gx * gx + gy * gy) + new Several(1e-6f);
                return Vector.Max(k * (k - Several.One) / slope, new Several(-MathF.Min(rx, ry)));
            },
            Bounds.Around(cx, cy, rx, ry)
        );

    /// <summary>A rod with round ends whose thickness runs from r1 to r2.</summary>
    public static Shape Rod(float x1, float y1, float x2, float y2, float r1, float r2 = -1)
    {
        var growth = (r2 < 0 ? r1 : r2) - r1;
        var dx = x2 - x1;
        var dy = y2 - y1;
        var per = 1 / (dx * dx + dy * dy + 1e-9f);
        return new Shape(
            (x, y) =>
            {
                x -= new Several(x1);
                y -= new Several(y1);
                var t = Clamp((x * dx + y * dy) * per);
                x -= t * dx;
                y -= t * dy;
                return Vector.SquareRoot(x * x + y * y) - (new Several(r1) + t * growth);
            },
            Bounds.Around(x1, y1, r1, r1) | Bounds.Around(x2, y2, r1 + growth, r1 + growth)
        );
    }

    public static Shape Box(float cx, float cy, float halfWidth, float halfHeight, float round = 0.03f) =>
        new(
            (x, y) =>
            {
                var qx = Vector.Abs(x - new Several(cx)) - new Several(halfWidth - round);
                var qy = Vector.Abs(y - new Several(cy)) - new Several(halfHeight - round);
                var ox = Vector.Max(qx, Several.Zero);
                var oy = Vector.Max(qy, Several.Zero);
                return Vector.SquareRoot(ox * ox + oy * oy) + Vector.Min(Vector.Max(qx, qy), Several.Zero) - new Several(round);
            },
            Bounds.Around(cx, cy, halfWidth, halfHeight)
        );

    /// <summary>Any polygon, given as x, y pairs.</summary>
    public static Shape Poly(params float[] points) => new((x, y) => ToPolygon(points, x, y), Bounds.Around(points));

    public static Shape Gon(float cx, float cy, float r, int corners)
    {
        var points = new float[2 * corners];
        for (var i = 0; i < corners; i++)
            Put(points, i, cx, cy, r, MathF.Tau * i / corners);
        return Poly(points);
    }

    /// <summary>A star; the first tip points up.</summary>
    public static Shape Star(float cx, float cy, float r, int tips = 5, float inner = 0.45f)
    {
        var points = new float[4 * tips];
        for (var i = 0; i < 2 * tips; i++)
            Put(points, i, cx, cy, i % 2 == 0 ? r : r * inner, MathF.PI * i / tips);
        return Poly(points);
    }

    public static Shape Ring(float cx, float cy, float r, float halfWidth) =>
        new(
            (x, y) =>
            {
                var dx = x - new Several(cx);
                var dy = y - new Several(cy);
                return Vector.Abs(Vector.SquareRoot(dx * dx + dy * dy) - new Several(r)) - new Several(halfWidth);
            },
            Bounds.Around(cx, cy, r + halfWidth, r + halfWidth)
        );

    public static Shape Heart(float cx, float cy, float r) =>
        Or(
            Dot(cx - r * 0.45f, cy + r * 0.25f, r * 0.55f),
            Dot(cx + r * 0.45f, cy + r * 0.25f, r * 0.55f),
            Poly(cx - r * 0.95f, cy + 0.02f, cx + r * 0.95f, cy + 0.02f, cx, cy - r)
        );

    public static Shape Moon(float cx, float cy, float r) => Dot(cx, cy, r).Without(Dot(cx + r * 0.5f, cy + r * 0.25f, r * 0.85f));

    public static Shape Drop(float cx, float cy, float r) => Rod(cx, cy - r * 0.3f, cx, cy + r * 0.9f, r * 0.65f, 0.01f);

    /// <summary>All of them together.</summary>
    public static Shape Or(params Shape[] parts)
    {
        var all = Bounds.None;
        foreach (var part in parts)
            all |= part.Bounds;
        return new Shape(
            (x, y) =>
            {
                var d = parts[0].Distance(x, y);
                for (var i = 1; i < parts.Length; i++)
                    d = Vector.Min(d, parts[i].Distance(x, y));
                return d;
            },
            all
        );
    }

    /// <summary>All of them together, with soft joints of this width.</summary>
    public static Shape Melt(float softness, params Shape[] parts)
    {
        var all = Bounds.None;
        foreach (var part in parts)
            all |= part.Bounds;
        return new Shape(
            (x, y) =>
            {
                var d = parts[0].Distance(x, y);
                for (var i = 1; i < parts.Length; i++)
                {
                    var e = parts[i].Distance(x, y);
                    var h = Vector.Max(new Several(softness) - Vector.Abs(d - e), Several.Zero);
                    d = Vector.Min(d, e) - h * h * (0.25f / softness);
                }

                return d;
            },
            all.Grow(softness / 4)
        );
    }

    public Shape Without(Shape other) => new((x, y) => Vector.Max(Distance(x, y), -other.Distance(x, y)), Bounds);

    public Shape Within(Shape other) => new((x, y) => Vector.Max(Distance(x, y), other.Distance(x, y)), Bounds & other.Bounds);

    /// <summary>The right half, and the same again mirrored to the left.</summary>
    public Shape Twin() =>
        new((x, y) => Distance(Vector.Abs(x), y), Bounds | new Bounds(-Bounds.Right, Bounds.Low, -Bounds.Left, Bounds.High));

    public Shape Move(float dx, float dy) =>
        new((x, y) => Distance(x - new Several(dx), y - new Several(dy)), Bounds.Through(Matrix3x2.CreateTranslation(dx, dy)));

    public Shape Turn(float degrees, float cx = 0, float cy = 0)
    {
        var angle = degrees * MathF.PI / 180;
        var (s, c) = MathF.SinCos(angle);
        return new Shape(
            (x, y) =>
            {
                x -= new Several(cx);
                y -= new Several(cy);
                return Distance(x * c + y * s + new Several(cx), y * c - x * s + new Several(cy));
            },
            Bounds.Through(Matrix3x2.CreateRotation(angle, new Vector2(cx, cy)))
        );
    }

    /// <summary>Larger about the origin.</summary>
    public Shape Grow(float factor) =>
        new((x, y) => Distance(x * (1 / factor), y * (1 / factor)) * factor, Bounds.Through(Matrix3x2.CreateScale(factor)));

    private static Several Clamp(Several v) => Vector.Min(Vector.Max(v, Several.Zero), Several.One);

    private static void Put(float[] points, int i, float cx, float cy, float r, float angle)
    {
        var (s, c) = MathF.SinCos(angle + MathF.PI / 2);
        (points[2 * i], points[2 * i + 1]) = (cx + r * c, cy + r * s);
    }

    private static Several ToPolygon(float[] p, Several x, Several y)
    {
        var nearest = new Several(float.MaxValue);
        var isInside = Vector<int>.Zero;
        for (int i = 0, j = p.Length - 2; i < p.Length; j = i, i += 2)
        {
            var ex = p[j] - p[i];
            var ey = p[j + 1] - p[i + 1];
            var wx = x - new Several(p[i]);
            var wy = y - new Several(p[i + 1]);
            var t = Clamp((wx * ex + wy * ey) * (1 / (ex * ex + ey * ey)));
            var bx = wx - t * ex;
            var by = wy - t * ey;
            nearest = Vector.Min(nearest, bx * bx + by * by);

            // an edge that a ray to the side crosses turns outside into inside
            var isAbove = Vector.GreaterThanOrEqual(y, new Several(p[i + 1]));
            var isBelow = Vector.LessThan(y, new Several(p[j + 1]));
            var isLeft = Vector.GreaterThan(wy * ex, wx * ey);
            isInside ^= (isAbove & isBelow & isLeft) | ~(isAbove | isBelow | isLeft);
        }

        var d = Vector.SquareRoot(nearest);
        return Vector.ConditionalSelect(isInside, -d, d);
    }
}
