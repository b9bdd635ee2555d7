namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>A box around a shape, in figure units; y points up.</summary>
internal readonly record struct Bounds(float Left, float Low, float Right, float High)
{
    public static readonly Bounds None = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);

    public static Bounds Around(float x, float y, float radiusX, float radiusY) => new(x - radiusX, y - radiusY, x + radiusX, y + radiusY);

    public static Bounds Around(ReadOnlySpan<float> points)
    {
        var all = None;
        for (var i = 0; i < points.Length; i += 2)
            all |= new Bounds(points[i], points[i + 1], points[i], points[i + 1]);
        return all;
    }

    public static Bounds operator |(Bounds a, Bounds b) =>
        new(MathF.Min(a.Left, b.Left), MathF.Min(a.Low, b.Low), MathF.Max(a.Right, b.Right), MathF.Max(a.High, b.High));

    public static Bounds operator &(Bounds a, Bounds b) =>
        new(MathF.Max(a.Left, b.Left), MathF.Max(a.Low, b.Low), MathF.Min(a.Right, b.Right), MathF.Min(a.High, b.High));

    public Bounds Grow(float by) => new(Left - by, Low - by, Right + by, High + by);

    /// <summary>The box around this one after a transformation.</summary>
    public Bounds Through(Matrix3x2 matrix)
    {
        var a = Vector2.Transform(new Vector2(Left, Low), matrix);
        var b = Vector2.Transform(new Vector2(Right, Low), matrix);
        var c = Vector2.Transform(new Vector2(Right, High), matrix);
        var d = Vector2.Transform(new Vector2(Left, High), matrix);
        return Around([a.X, a.Y, b.X, b.Y, c.X, c.Y, d.X, d.Y]);
    }
}
