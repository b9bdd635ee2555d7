namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;
using static Form;

/// <content>Grounds with round corners, and plates for letters that are laid out by themselves.</content>
public static partial class Parts
{
    private static readonly PartPainter RoundFieldAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        using (pen.Clip(box))
            pen.Field(part.Hue, part.Box);
    };

    private static readonly PartPainter SheetAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        pen.Shadow(box, Theme.Ink, 26, 130);
        pen.Fill(box, Theme.Paper);
        if (part.Amount <= 0)
            return;

        var slant = part.Width * SheetSlant;
        using var head = Poly(0, 0, 0, part.Width, 0, part.Width, part.Amount - slant, 0, part.Amount);
        using (pen.Clip(box))
        using (pen.Clip(head))
            pen.Field(part.Hue, Rect(0, 0, part.Width, part.Amount));
    };

    /// <summary>How far the cut between head and paper rises, in parts of the sheet's width.</summary>
    public const float SheetSlant = 0.03f;

    /// <summary>A field with round corners, for a piece of a page in a colour of its own.</summary>
    public static void RoundField(this Pen pen, Hue hue, SKRect r, float round = Theme.Large) =>
        pen.Draw(new PartKey(RoundFieldAnew, r.Width, r.Height, hue, Round: round, Room: 2), r);

    /// <summary>The sheet of a window; a head in the colour of its area is cut off aslant.</summary>
    public static void Sheet(this Pen pen, SKRect r, Hue hue, float head = 0, float round = 64)
    {
        var part = new PartKey(SheetAnew, r.Width, r.Height, hue, Round: round, Amount: head, Room: 90);
        pen.Draw(head > 0 ? part : part with { Even = Reach(round) + 80, IsEvenDown = true }, r);
    }

    /// <summary>The paper of a toast: its left end has the colour of its area.</summary>
    public static void ToastPaper(this Pen pen, SKRect r, Hue hue) =>
        pen.Draw(new PartKey(ToastAnew, r.Width, r.Height, hue, Round: Theme.Medium, Room: 56, Even: 190), r);

    /// <summary>A leaning plate behind a short word.</summary>
    public static void Ribbon(this Pen pen, SKRect r, SKColor colour) =>
        pen.Draw(new PartKey(SlantAnew, r.Width, r.Height, Ink: colour, Room: 8, Even: 30), r);

    /// <summary>The paper of the chosen tab.</summary>
    public static void ChosenTab(this Pen pen, SKRect r) =>
        pen.Draw(new PartKey(ChosenAnew, r.Width, r.Height, Round: r.Height / 2, Room: 20, Even: r.Height / 2 + 16), r);

    /// <summary>A small plate with a dark line that says: new, waiting.</summary>
    public static void Mark(this Pen pen, SKRect r, Hue hue)
    {
        var round = r.Height / 2;
        var ink = r.Height < Theme.LeastWhite ? hue.Base : hue.Plate; // a mere dot has no letters
        pen.Draw(new PartKey(TrackAnew, r.Width, r.Height, Round: round, Line: Theme.Thin, Ink: ink, Room: 8, Even: round + 1), r);
    }
}
