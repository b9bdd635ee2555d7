namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Something hits or bursts: a comic star that swells and breaks open.</summary>
public sealed class BurstShape(ShapeRow row) : EffectShape(row)
{
    private const int Turns = 3;
    private const float Line = 9;

    /// <summary>How large the hole may be, as a part of the star, for what is left to have an edge.</summary>
    private const float MostWithLine = 0.85f;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        var share = (part.Amount + 0.7f) / Steps;
        var radius = part.Width / 2 * Ease.OutCubic.At(Math.Min(1, share * 2.4f));
        var hole = radius * Math.Clamp(1.9f * share - 0.4f, 0, 0.95f);
        var turn = part.Lip * MathF.Tau / 9 / Turns;
        using var outer = Form.Burst(0, 0, radius, 9, 0.62f, turn, 4);
        if (hole <= 0)
        {
            using var inner = Form.Burst(0, 0, radius * 0.6f, 9, 0.6f, turn - 0.2f, 3);
            pen.Line(outer, Line);
            pen.Fill(outer, part.Ink);
            pen.Fill(inner, SKColors.White);
            return;
        }

        using var gap = Form.Burst(0, 0, hole, 9, 0.7f, turn, 3);
        using var rest = outer.Op(gap, SKPathOp.Difference);
        if (hole < radius * MostWithLine) // of the last tips it would leave dark crumbs
            pen.Line(rest, Line * (1 - share * 0.6f));
        pen.Fill(rest, part.Ink);
    };

    private int turn;

    public override void PaintAir(BattlePen pen)
    {
        if (!IsThere)
            return;

        var width = MathF.Round(Row.Width * Metre);
        var part = new PartKey(Anew, width, 0, Ink: Colour, Amount: Step, Lip: turn, Room: width / 2 + Line);
        pen.Pen.Draw(part, pen.Foot.X, pen.Foot.Y - Row.Up * Metre);
    }

    /// <summary>No two in a row look the same.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        turn = (turn + 1) % Turns;
    }
}
