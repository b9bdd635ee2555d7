namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;
using static Form;

/// <content>What everything else stands on.</content>
public static partial class Parts
{
    private const float PlateColumn = 340;
    private const float PlateRow = 250;
    private const float PlateRadius = 92;
    private static readonly SKColor PlateInk = SKColors.White.WithAlpha(26);

    private static readonly PartPainter FieldAnew = static (pen, in part) =>
    {
        using var box = Box(part.Box, 0);
        using (pen.Clip(box))
        {
            pen.Fill(box, part.Hue.Light, part.Hue.Base);
            pen.Plates(part.Box, 0);
        }
    };

    private static readonly PartPainter GradientAnew = static (pen, in part) =>
    {
        using var box = Box(part.Box, 0);
        pen.Fill(box, part.Hue.Light, part.Hue.Base);
    };

    private static readonly PartPainter PlateAnew = static (pen, in part) =>
        pen.Fill(Role((int)part.Amount, 0, 0, part.Width, part.Line), part.Ink);

    private static readonly PartPainter PaperAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        pen.Shadow(box, part.Hue.Deep, part.Amount, 110);
        pen.Fill(box, Theme.Paper);
    };

    private static readonly PartPainter FlatAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        pen.Fill(box, part.Ink);
    };

    private static readonly PartPainter BlockAnew = static (pen, in part) =>
    {
        var isOff = part.State == State.Off;
        var hue = isOff ? Theme.Off : part.Hue;
        var down = Sink(part.State, part.Lip);
        using var body = Box(new SKRect(0, down, part.Width, part.Height), part.Round);
        using var face = Box(new SKRect(0, down, part.Width, part.Height - part.Lip + down), part.Round);
        using var lower = Box(new SKRect(1, down + 5, part.Width + 40, part.Height + 40), part.Round);
        using var light = face.Op(lower, SKPathOp.Difference);
        if (part.State == State.Rest)
            pen.Shadow(body, Theme.Ink, 10, 60);
        pen.Line(body, part.Line * 2, isOff ? Theme.Quiet : Theme.Ink);
        pen.Fill(body, hue.Deep);
        pen.Fill(face, hue.Light, hue.Base);
        pen.Fill(light, SKColors.White.WithAlpha(150));
    };

    private static readonly PartPainter PillAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        pen.Shadow(box, Theme.Ink, 8, 50);
        pen.Line(box, Theme.Line * 2);
        pen.Fill(box, Theme.Paper);
    };

    /// <summary>
    /// The ground of an area: its colour, with the role plates on it, tone on tone. They drift slowly to the upper right;
    /// without drift the whole ground is one picture.
    /// </summary>
    public static void Field(this Pen pen, Hue hue, SKRect r, float drift = 0)
    {
        if (drift == 0)
        {
            pen.Draw(new PartKey(FieldAnew, r.Width, r.Height, hue, Room: 0), r);
            return;
        }

        pen.Draw(new PartKey(GradientAnew, r.Width, r.Height, hue, Room: 0, Even: 4), r);
        pen.Surface.Save();
        pen.Surface.ClipRect(r);
        pen.Plates(r, drift);
        pen.Surface.Restore();
    }

    /// <summary>The ground of a whole page.</summary>
    public static void Field(this Pen pen, Hue hue) => pen.Field(hue, Rect(0, 0, Theme.Width, Theme.Height));

    /// <summary>One role plate, as ornament.</summary>
    public static void Plate(this Pen pen, int role, float x, float y, float radius, SKColor colour, float turn = 0)
    {
        var part = new PartKey(PlateAnew, radius, 0, Ink: colour, Amount: role, Line: turn, Room: radius * 1.3f);
        pen.Draw(part, x, y);
    }

    /// <summary>White paper with a soft shadow in the colour of the ground: facts lie on it.</summary>
    public static void Paper(this Pen pen, SKRect r, Hue ground, float round = Theme.Large, float depth = 12)
    {
        var even = Reach(round) + 3 * MathF.Abs(depth);
        pen.Draw(new PartKey(PaperAnew, r.Width, r.Height, ground, Round: round, Amount: depth, Even: even, IsEvenDown: true), r);
    }

    /// <summary>A sunk field inside paper: values, inputs, lists.</summary>
    public static void Well(this Pen pen, SKRect r, float round = Theme.Medium) => pen.Flat(r, Theme.Mist, round);

    /// <summary>A plain round box.</summary>
    public static void Flat(this Pen pen, SKRect r, SKColor colour, float round = Theme.Medium) =>
        pen.Draw(
            new PartKey(
                FlatAnew,
                r.Width,
                r.Height,
                Round: round,
                Ink: colour,
                Room: 2,
                Even: Reach(MathF.Min(round, r.Height / 2)),
                IsEvenDown: true
            ),
            r
        );

    /// <summary>A solid piece: it stands on a lip, and sinks onto it when pressed.</summary>
    public static void Block(
        this Pen pen,
        SKRect r,
        Hue hue,
        float round = Theme.Medium,
        State state = State.Rest,
        float lip = Theme.Lip,
        float line = Theme.Line
    ) => pen.Draw(new PartKey(BlockAnew, r.Width, r.Height, hue, state, round, lip, line, Even: Reach(round) + 30), r);

    /// <summary>How far that sinks what stands on the piece.</summary>
    public static float Sink(State state, float lip = Theme.Lip) => state == State.Pressed ? lip * 0.75f : 0;

    /// <summary>A flat white piece that can be pressed.</summary>
    public static void Pill(this Pen pen, SKRect r) =>
        pen.Draw(new PartKey(PillAnew, r.Width, r.Height, Round: r.Height / 2, Even: r.Height / 2 + 26), r);

    private static void Plates(this Pen pen, SKRect r, float drift)
    {
        var firstColumn = (int)MathF.Floor((-drift - PlateRadius) / PlateColumn) - 1;
        var firstRow = (int)MathF.Floor((drift * 0.7f - PlateRadius) / PlateRow) - 1;
        for (var row = firstRow; row * PlateRow < r.Height + drift * 0.7f + PlateRadius; row++)
        for (var column = firstColumn; column * PlateColumn < r.Width - drift + PlateRadius; column++)
        {
            var role = ((column + row * 2) % 6 + 6) % 6 + 1;
            var x = r.Left + column * PlateColumn + (row & 1) * (PlateColumn / 2) + drift;
            var y = r.Top + row * PlateRow + 90 - drift * 0.7f;
            pen.Plate(role, x, y, PlateRadius, PlateInk, 0.26f);
        }
    }
}
