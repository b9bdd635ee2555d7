namespace Vorn.Tiel.UI;

using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>How the player's half of a battle looks with a skin: its road and its cells, seen from above.</summary>
[JoinsParts]
public sealed class BattleSkinPicture : Graphic
{
    private const int Columns = 5;
    private const int Rows = 3;

    private Hue? hue;

    public void Show(tc_battle_skin skin) => hue = GroundSkin.Find($"{skin.rid_mat}_Bottom")?.Hue;

    public override void Draw(Painter painter)
    {
        if (hue is not { } colours)
            return;

        var (pen, r) = (painter.Pen, Area.Rect);
        var unit = r.Height / 10;
        pen.Flat(r, colours.Base, 2 * unit);
        var road = SKRect.Inflate(r, -unit, -unit);
        pen.Flat(road, Theme.Paper, 1.6f * unit);
        var board = SKRect.Inflate(road, -unit, -unit);
        pen.Flat(board, colours.Base, unit);

        var gap = unit / 3;
        var cell = new SKSize((board.Width - gap) / Columns - gap, (board.Height - gap) / Rows - gap);
        for (var i = 0; i < Columns * Rows; i++)
        {
            var place = SKRect.Create(
                board.Left + gap + i % Columns * (cell.Width + gap),
                board.Top + gap + i / Columns * (cell.Height + gap),
                cell.Width,
                cell.Height
            );
            pen.Flat(place, i % 2 == 0 ? Theme.Paper : colours.Tint, unit / 2);
        }
    }
}
