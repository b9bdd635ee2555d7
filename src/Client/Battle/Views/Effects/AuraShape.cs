namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>Something holds a body in its power: signs that circle around it, or without any a bubble.</summary>
public sealed class AuraShape(ShapeRow row) : EffectShape(row)
{
    private const float Flat = 0.4f;
    private const int Phases = 6;

    private static readonly PartPainter BubbleAnew = static (pen, in part) =>
    {
        var radius = part.Width / 2 * (1 + 0.03f * MathF.Sin(part.Amount * MathF.Tau / Phases));
        using var bubble = Form.Disc(0, 0, radius);
        using var light = Form.Oval(-radius * 0.42f, -radius * 0.5f, radius * 0.2f, radius * 0.12f);
        pen.Fill(bubble, part.Ink.WithAlpha(60));
        pen.Line(bubble, 10, Theme.Ink.WithAlpha(150));
        pen.Line(bubble, 5, part.Ink);
        pen.Fill(light, SKColors.White.WithAlpha(200));
    };

    private static readonly PartPainter DotAnew = static (pen, in part) =>
    {
        using var dot = Form.Disc(0, 0, part.Width / 2);
        pen.Line(dot, 7);
        pen.Fill(dot, part.Ink);
    };

    /// <summary>The half of the circle that lies behind the body.</summary>
    public override void PaintGround(BattlePen pen) => PaintHalf(pen, true);

    public override void PaintAir(BattlePen pen)
    {
        if (Row.Count > 0)
        {
            PaintHalf(pen, false);
            return;
        }

        if (!IsThere)
            return;

        var width = MathF.Round(Row.Width * Metre);
        var part = new PartKey(BubbleAnew, width, 0, Ink: Colour, Amount: (int)(Share * Phases), Room: width / 2 + 12);
        pen.Pen.Draw(part, pen.Foot.X, pen.Foot.Y - Row.Up * Metre);
    }

    private void PaintHalf(BattlePen pen, bool isBehind)
    {
        if (!IsThere)
            return;

        var radius = Row.Width * Metre / 2;
        var size = Row.Depth == Row.Width ? 30 : Row.Depth * Metre;
        for (var i = 0; i < Row.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(((float)i / Row.Count + Share) * MathF.Tau);
            if (sin < 0 != isBehind)
                continue;

            var x = pen.Foot.X + cos * radius;
            var y = pen.Foot.Y - Row.Up * Metre + sin * radius * Flat;
            if (Sign is { } sign)
                pen.Pen.Icon(sign, x, y, size, Colour);
            else
                pen.Pen.Draw(new PartKey(DotAnew, size / 2, 0, Ink: Colour, Room: size), x, y);
        }
    }
}
