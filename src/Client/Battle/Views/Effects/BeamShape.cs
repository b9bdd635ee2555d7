namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Lightning through all that it is to strike, or a ray between two; with nothing to run through it comes down from the sky.</summary>
public sealed class BeamShape(ShapeRow row) : EffectShape(row)
{
    /// <summary>How often lightning bends between two things.</summary>
    private const int Bends = 4;
    private const float SkyHeight = 420;

    private readonly SKPoint[] sky = new SKPoint[2];
    private SKPoint[] line = [];

    /// <summary>Whether it is straight and steady.</summary>
    private bool IsRay => Row.Count == 1;

    /// <summary>Thinner and thinner until it is gone, or flickering for as long as it lasts.</summary>
    private float Width => Row.Width * Metre * (Effect.IsEndless ? 0.85f + 0.15f * (Step % 2) : 1 - Share * Share);

    /// <summary>A flat one lies below all who stand there.</summary>
    public override void PaintGround(BattlePen pen)
    {
        if (IsThere && Row.IsFlat)
            pen.Pen.Stroke(Width, Colour, Run(pen));
    }

    public override void PaintAir(BattlePen pen)
    {
        if (!IsThere || Row.IsFlat)
            return;

        var points = Run(pen);
        var width = Width;
        pen.Pen.Stroke(width + 9, Theme.Ink, points);
        pen.Pen.Stroke(width, Colour, points);
        pen.Pen.Stroke(width * 0.35f, SKColors.White, points);
    }

    private SKPoint[] Run(BattlePen pen)
    {
        var through = Object.GetComponent<Beam>() is { } beam ? beam.Points : [];
        if (through.Length < 2)
        {
            (sky[0], sky[1]) = (pen.Foot, pen.Foot - new SKPoint(0, SkyHeight));
            return sky;
        }

        var parts = IsRay ? 1 : Bends;
        var count = (through.Length - 1) * parts + 1;
        if (line.Length != count)
            line = new SKPoint[count];
        for (var i = 0; i < count - 1; i++)
        {
            var (from, to) = (BattlePen.At(through[i / parts]), BattlePen.At(through[i / parts + 1]));
            var way = to - from;
            line[i] = from + new SKPoint(way.X * (i % parts) / parts, way.Y * (i % parts) / parts);
            if (i % parts == 0)
                continue;

            // to one side and the other, anew with every step
            var aside = (i % 2 * 2 - 1) * (14 + (i * 7 + Step * 5) % 12) / MathF.Max(way.Length, 1);
            line[i] += new SKPoint(-way.Y * aside, way.X * aside);
        }

        line[^1] = BattlePen.At(through[^1]);
        return line;
    }
}
