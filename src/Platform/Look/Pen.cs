namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <summary>
/// Draws the few things this style consists of. Light falls from the upper left; shadows are soft and coloured. Outlines are
/// drawn anew each time: what stands still belongs into <see cref="Parts"/>, which keeps pictures.
/// </summary>
public sealed partial class Pen
{
    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };

    public Pen(SKCanvas surface) => Surface = surface;

    public SKCanvas Surface { get; set; }

    /// <summary>Multiplies everything that is drawn; fades with its alpha.</summary>
    public SKColor Multiply { get; set; } = SKColors.White;

    /// <summary>Takes the colour out: not owned, sold, out of reach.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Whether a picture to be kept is being made; the parts in it are then drawn anew, exactly in their place.</summary>
    internal bool IsMaking { get; init; }

    public void Fill(SKPath shape, SKColor colour)
    {
        fill.Color = Dye(colour);
        Surface.DrawPath(shape, fill);
    }

    /// <summary>Fills from the top of the shape to its bottom.</summary>
    public void Fill(SKPath shape, SKColor top, SKColor bottom)
    {
        var bounds = shape.Bounds;
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, bounds.Top),
            new SKPoint(0, bounds.Bottom),
            [Dye(top), Dye(bottom)],
            SKShaderTileMode.Clamp
        );
        fill.Color = SKColors.White;
        fill.Shader = shader;
        Surface.DrawPath(shape, fill);
        fill.Shader = null;
    }

    public void Line(SKPath shape, float width = Theme.Line) => Line(shape, width, Theme.Ink);

    public void Line(SKPath shape, float width, SKColor colour)
    {
        line.StrokeWidth = width;
        line.Color = Dye(colour);
        Surface.DrawPath(shape, line);
    }

    /// <summary>A line through points, given as x, y pairs.</summary>
    public void Stroke(float width, SKColor colour, params ReadOnlySpan<float> points)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 2)
            b.LineTo(points[i], points[i + 1]);
        using var path = b.Detach();
        Line(path, width, colour);
    }

    /// <summary>A line through points that change from frame to frame; nothing is made anew.</summary>
    public void Stroke(float width, SKColor colour, SKPoint[] points)
    {
        line.StrokeWidth = width;
        line.Color = Dye(colour);
        Surface.DrawPoints(SKPointMode.Polygon, points, line);
    }

    /// <summary>A soft shadow below and a little to the right; a negative depth throws it upwards.</summary>
    public void Shadow(SKPath shape, SKColor colour, float depth, byte strength = 90)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, MathF.Abs(depth) * 0.8f);
        fill.Color = Dye(colour.WithAlpha(strength));
        fill.MaskFilter = blur;
        using (At(depth * 0.3f, depth))
            Surface.DrawPath(shape, fill);
        fill.MaskFilter = null;
    }

    /// <summary>
    /// An object: dark line, flat colour, one shade at the lower right, one light at the upper left. The figures follow the
    /// same recipe.
    /// </summary>
    public void Toon(SKPath shape, SKColor colour, float width = Theme.Line, float depth = 0.07f)
    {
        var matrix = Surface.TotalMatrix;
        var scale = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        width = MathF.Min(width, 10 / scale); // large signs keep the line of the figures
        if (width > 0)
            Line(shape, width * 2);
        Fill(shape, colour);

        var d = MathF.Min(shape.Bounds.Width, shape.Bounds.Height) * depth;
        using (Clip(shape))
        {
            Outside(shape, d * 0.45f, d * 0.55f, colour.Mix(SKColors.White, 0.38f));
            Outside(shape, -d, -d * 1.2f, colour.Shade());
        }
    }

    private void Outside(SKPath shape, float dx, float dy, SKColor colour)
    {
        using var rest = new SKPath(shape) { FillType = SKPathFillType.InverseWinding };
        using (At(dx, dy))
            Fill(rest, colour);
    }

    /// <summary>The colour as everything is dyed at this moment.</summary>
    private SKColor Dye(SKColor colour) => (IsGrey ? Dyes.Grey(colour) : colour).Multiply(Multiply);
}
