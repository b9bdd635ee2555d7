namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>A wave that runs outwards on the ground, or one that closes.</summary>
public sealed class RingShape(ShapeRow row) : EffectShape(row)
{
    private const float Flat = 0.6f;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        var share = (part.Amount + 1) / Steps;
        var radius = part.Width / 2 * Ease.OutQuad.At(share);
        var hole = radius * Math.Min(0.97f, 0.55f + 0.45f * share);
        using var outer = Form.Oval(0, 0, radius, radius * Flat);
        using var inner = Form.Oval(0, 0, hole, hole * Flat);
        using var ring = outer.Op(inner, SKPathOp.Difference);
        pen.Line(ring, 7 * (1.2f - share));
        pen.Fill(ring, part.Ink);
    };

    public override void PaintGround(BattlePen pen)
    {
        if (!IsThere)
            return;

        var width = MathF.Round(Row.Width * Metre);
        pen.Pen.Draw(
            new PartKey(Anew, width, 0, Ink: Colour, Amount: Row.IsClosing ? Steps - 1 - Step : Step, Room: width / 2 + 9),
            pen.Foot.X,
            pen.Foot.Y
        );
    }
}
