namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Platform.Look;

/// <summary>A golden frame around a whole column or row, whose units belong together.</summary>
/// <param name="columns">How many cells it is wide.</param>
/// <param name="rows">How many cells it is deep.</param>
public sealed class LineMark(int columns, int rows) : BattleGraphic
{
    private const float CellDepth = 129;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        using var frame = Form.Box(part.Box, 28);
        pen.Fill(frame, part.Hue.Light.WithAlpha(70));
        pen.Line(frame, 11, Theme.Ink);
        pen.Line(frame, 6, part.Hue.Light);
    };

    public override void PaintGround(BattlePen pen)
    {
        var (width, depth) = (columns * BattlePen.Metre - 4, rows * CellDepth - 6);
        pen.Pen.Draw(new PartKey(Anew, width, depth, Theme.Go, Room: 10), pen.Foot.X - width / 2, pen.Foot.Y - depth / 2);
    }
}
