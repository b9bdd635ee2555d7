namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;
using static Form;

/// <content>What the player chooses, sets and writes.</content>
public static partial class Parts
{
    private static readonly PartPainter ChosenAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        pen.Shadow(box, Theme.Ink, 5, 60);
        pen.Fill(box, Theme.Paper);
    };

    private static readonly PartPainter KnobAnew = static (pen, in part) =>
    {
        using var disc = Disc(0, 0, part.Width);
        pen.Line(disc, part.Line * 2);
        pen.Fill(disc, Theme.Paper);
    };

    private static readonly PartPainter TickAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        var isOn = part.Amount > 0;
        pen.Line(box, Theme.Thin * 2);
        pen.Fill(box, isOn ? Theme.Good.Base : Theme.Paper);
        if (isOn)
            pen.Icon(Icons.Check, part.Width / 2, part.Height / 2, part.Width * 0.72f, SKColors.White);
    };

    private static readonly PartPainter InputAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        pen.Line(box, Theme.Thin * 2, part.Hue.Base);
        pen.Fill(box, Theme.Paper);
    };

    /// <summary>The row in which tabs lie.</summary>
    public static void TabRow(this Pen pen, SKRect r, Hue hue) => pen.Flat(r, hue.Deep.WithAlpha(225), r.Height / 2);

    /// <summary>A switch, 116 wide and 64 high; between 0 and 1 its knob is on the way.</summary>
    public static void Toggle(this Pen pen, float x, float y, float on)
    {
        const float height = 64;
        var isOn = on > 0.5f;
        var ink = isOn ? Theme.Good.Base : Theme.Off.Deep;
        pen.Draw(new PartKey(TrackAnew, 116, height, Round: height / 2, Line: Theme.Thin, Ink: ink, Room: 8), x, y - height / 2);
        var knob = x + 32 + 52 * on;
        pen.Draw(new PartKey(KnobAnew, 27, 0, Line: Theme.Thin / 2, Room: 34), knob, y);
        if (isOn)
            pen.Icon(Icons.Check, knob, y, 30, Theme.Good.Deep);
    }

    /// <summary>A box to tick.</summary>
    public static void Tick(this Pen pen, SKRect r, bool isOn) =>
        pen.Draw(new PartKey(TickAnew, r.Width, r.Height, Round: r.Height * 0.3f, Amount: isOn ? 1 : 0, Room: 8), r);

    /// <summary>A value between 0 and 1, to be set with the finger.</summary>
    public static void Slider(this Pen pen, SKRect r, float value, Hue hue, State state = State.Rest)
    {
        const float thickness = 28;
        var radius = r.Height / 2 - Theme.Thin;
        value = Math.Clamp(value, 0, 1);
        var knob = r.Left + radius + (r.Width - 2 * radius) * value;
        var track = Rect(r.Left, r.MidY - thickness / 2, r.Width, thickness);
        pen.Bar(track, (knob - r.Left) / r.Width, state == State.Off ? Theme.Off : hue);
        pen.Draw(
            new PartKey(KnobAnew, state == State.Pressed ? radius * 1.1f : radius, 0, Line: Theme.Thin, Room: radius * 1.3f),
            knob,
            r.MidY
        );
    }

    /// <summary>Where the player writes: a well that becomes paper while it has the focus.</summary>
    public static void Input(this Pen pen, SKRect r, Hue hue, bool hasFocus)
    {
        var round = MathF.Min(r.Height / 2, 40);
        if (hasFocus)
            pen.Draw(new PartKey(InputAnew, r.Width, r.Height, hue, Round: round, Room: 8, Even: Reach(round), IsEvenDown: true), r);
        else
            pen.Well(r, round);
    }

    /// <summary>Where one is in a long list.</summary>
    public static void ScrollMark(this Pen pen, SKRect r, Hue ground) =>
        pen.Flat(r, ground.Deep.WithAlpha(110), MathF.Min(r.Width, r.Height) / 2);

    /// <summary>Which of several pages is shown.</summary>
    public static void PageDots(this Pen pen, float x, float y, int count, int shown)
    {
        x -= (count * 30 + 10) / 2f;
        for (var i = 0; i < count; i++)
        {
            float width = i == shown ? 40 : 18;
            pen.Flat(Rect(x, y - 9, width, 18), SKColors.White.WithAlpha(i == shown ? (byte)255 : (byte)130), 9);
            x += width + 12;
        }
    }
}
