namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Marks a cell, a row or a column. In a loop it breathes; otherwise it fills up from the middle until the effect is over: then it
/// happens.
/// </summary>
public sealed class MarkShape(ShapeRow row) : EffectShape(row)
{
    /// <summary>A cell in the picture, and how much it keeps free of its metre.</summary>
    private const float Deep = 129;
    private const float Gap = 13;

    /// <summary>Narrower ones have no edge: they lie under mobs.</summary>
    private const float Small = 90;
    private const byte FlatAlpha = 120;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        var share = Math.Abs(part.Amount) / Steps;
        var isLoop = part.Amount < 0;
        var whole = SKRect.Create(-part.Width / 2, -part.Height / 2, part.Width, part.Height);
        var round = part.Width < Small ? part.Height / 2 : 26;
        using var edge = Form.Box(whole, round);
        pen.Fill(edge, part.Ink.WithAlpha((byte)(isLoop ? 50 + 60 * share : 70)));
        if (!isLoop)
        {
            var filled = whole;
            filled.Inflate(-(1 - share) * whole.Width / 2, -(1 - share) * whole.Height / 2);
            using var full = Form.Box(filled, round * share);
            pen.Fill(full, part.Ink.WithAlpha(130));
        }

        if (part.Width < Small)
            return;

        pen.Line(edge, 14, Theme.Ink);
        pen.Line(edge, isLoop ? 7 + 2 * share : 8, part.Ink);
    };

    /// <summary>The cell itself has another colour.</summary>
    private static readonly PartPainter FlatAnew = static (pen, in part) =>
    {
        using var cell = Form.Box(SKRect.Create(-part.Width / 2, -part.Height / 2, part.Width, part.Height), 26);
        pen.Fill(cell, part.Ink.WithAlpha(FlatAlpha));
    };

    public override void PaintGround(BattlePen pen)
    {
        if (!IsThere)
            return;

        var width = MathF.Round(Row.Width * Metre - Gap);
        var height = MathF.Round(Row.Depth * Deep - Gap);

        // there and back in one pass of a loop
        float amount =
            Row.IsFlat ? 0
            : Effect.IsEndless ? -1 - Math.Abs(Step - Steps / 2) * 2
            : Step + 1;
        var x = pen.KeepShown(pen.Foot.X, width);
        pen.Pen.Draw(
            new PartKey(Row.IsFlat ? FlatAnew : Anew, width, height, Ink: Colour, Amount: amount, Room: width / 2 + 12),
            x,
            pen.Foot.Y
        );
        if (Sign is { } sign)
            pen.Pen.Icon(sign, x, pen.Foot.Y, Math.Min(width, height) * 0.6f);
    }
}
