namespace Vorn.Tiel.Platform.Look;

using System;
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

    /// <summary>A line of a list; the right end stays free for amounts and buttons.</summary>
    public static void Row(this Pen pen, SKRect r, Icon icon, string title, string note, bool isMine = false, float free = 240)
    {
        pen.Flat(r, isMine ? Theme.Go.Tint : Theme.Mist);
        pen.Icon(icon, r.Left + 70, r.MidY, 84);
        pen.TitleAndNote(title, note, r.Left + 136, r.MidY, r.Width - 150 - free);
    }

    /// <summary>News that comes by itself, with a sign on the colour of its area.</summary>
    public static void Toast(this Pen pen, SKRect r, Icon icon, string title, string note, Hue hue, float free = 0)
    {
        pen.Draw(new PartKey(ToastAnew, r.Width, r.Height, hue, Round: Theme.Medium, Room: 56, Even: 190), r);
        pen.Sticker(icon, r.Left + 62, r.MidY, 84, 6, hue.Deep);
        pen.TitleAndNote(title, note, r.Left + 164, r.MidY, r.Width - 190 - free);
    }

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

    /// <summary>Something takes a while: the role plates hop one after the other.</summary>
    public static void Busy(this Pen pen, float x, float y, float seconds, SKColor colour)
    {
        for (int i = 0; i < 3; i++)
        {
            float hop = MathF.Max(0, MathF.Sin(seconds * 6 - i * 0.9f));
            pen.Plate(i * 2 + 1, x + (i - 1) * 56, y - hop * 22, 20, colour);
        }
    }

    private static void Speech(this Pen pen, SKRect r, Hue ground, SKColor paper, Tail tail, float at, float round, float depth)
    {
        bool isCorner = tail is Tail.Left or Tail.Right or Tail.None;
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

    private static void TitleAndNote(this Pen pen, string title, string note, float x, float y, float width)
    {
        pen.Text(title, x, y - 22, Loud(36, Theme.Ink), HorizontalAlign.Left, width);
        pen.Text(note, x, y + 24, Quiet, HorizontalAlign.Left, width);
    }
}
