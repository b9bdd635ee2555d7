namespace Vorn.Tiel.UI;

using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>A battery of five cells that says how much power a card has.</summary>
[JoinsParts("stack")]
public sealed class PowerCells : Graphic
{
    private const int Cells = 5;

    private static readonly PartPainter CellAnew = static (pen, in part) =>
    {
        using var cell = Form.Box(part.Box.Left, part.Box.Top, part.Width, part.Height, 5);
        pen.Line(cell, 6);
        pen.Fill(cell, part.Ink);
    };

    public int Power { get; set; }

    /// <summary>From the lowest cell up.</summary>
    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        var step = r.Height / Cells;
        for (var i = 0; i < Cells; i++)
        {
            var colour = i < Power ? Theme.Good.Light : Theme.Night.Light;
            var cell = SKRect.Create(r.Left, r.Bottom - (i + 1) * step, r.Width, step - 5);
            painter.Pen.Draw(new PartKey(CellAnew, cell.Width, cell.Height, Ink: colour, Room: 6), cell.Left, cell.Top);
        }
    }
}
