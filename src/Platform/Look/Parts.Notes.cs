namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <content>Lists, and what pops up to tell something.</content>
public static partial class Parts
{
    private static readonly PartPainter ToastAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        using var corner = Slant(Rect(-40, 0, 160, part.Height), 16, 0);
        pen.Shadow(box, Theme.Ink, 16, 90);
        pen.Fill(box, Theme.Paper);
        using (pen.Clip(box))
            pen.Fill(corner, part.Hue.Base);
    };

    private static readonly PartPainter BubbleAnew = static (pen, in part) =>
    {
        using var bubble = Bubble(part.Box, part.Round, (Tail)(int)part.Line, part.Amount);
        pen.Shadow(bubble, part.Hue.Deep, part.Lip, 90);
        pen.Fill(bubble, part.Ink);
    };

    /// <summary>A short explanation with a tail towards what it explains; <paramref name="at"/> is where the tail points.</summary>
    public static void Tooltip(this Pen pen, SKRect r, string text, Tail tail, float at)
    {
        pen.Speech(r, Theme.Night, Theme.Ink, tail, at, 28, 12);
        var limits = new TextLimits(r.Width - 48, r.Height - 24, true, HorizontalAlign.Centre, VerticalAlign.Middle);
        pen.Draw(TextBlock.Of(text, new TextStyle(Theme.Body, SKColors.White), limits), r.Left + 24, r.Top + 12);
    }

    /// <summary>The bubble of a message; a player's own ones are dark and hang from the right.</summary>
    public static void Message(this Pen pen, SKRect r, Hue ground, bool isMine, bool hasTail = true)
    {
        var tail =
            !hasTail ? Tail.None
            : isMine ? Tail.Right
            : Tail.Left;
        pen.Speech(r, ground, isMine ? Theme.Ink : Theme.Paper, tail, 0, 34, 8);
    }

    private static void Speech(this Pen pen, SKRect r, Hue ground, SKColor paper, Tail tail, float at, float round, float depth)
    {
        var isCorner = tail is Tail.Left or Tail.Right or Tail.None;
        var part = new PartKey(BubbleAnew, r.Width, r.Height, ground, Round: round, Lip: depth, Line: (int)tail, Ink: paper, Room: 60);
        pen.Draw(
            isCorner
                ? part with
                {
                    Even = 90,
                    IsEvenDown = true,
                }
                : part with
                {
                    Amount = at - (tail is Tail.Leftwards or Tail.Rightwards ? r.Top : r.Left),
                },
            r
        );
    }
}
