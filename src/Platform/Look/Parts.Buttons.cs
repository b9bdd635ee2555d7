namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;

/// <content>What can be pressed. Yellow is kept for the main action.</content>
public static partial class Parts
{
    /// <summary>One label, with a sign in front on wish.</summary>
    public static void Button(
        this Pen pen,
        SKRect r,
        string label,
        Hue hue,
        Icon? icon = null,
        State state = State.Rest,
        float size = Theme.Label
    )
    {
        pen.Block(r, hue, MathF.Min(Theme.Medium, r.Height * 0.34f), state);
        var ink = Ink(hue, state);
        float y = r.MidY - Theme.Lip / 2 + Sink(state);
        float sign = icon is null ? 0 : size * 1.25f;
        float gap = icon is null ? 0 : size * 0.3f;
        var text = TextBlock.Of(label, Loud(size, ink), new TextLimits(r.Width - 36 - sign - gap, Stand: VerticalAlign.Middle));
        float x = r.MidX - (text.Width + sign + gap) / 2;
        if (icon != null)
            pen.Icon(icon, x + sign / 2, y, sign, ink);
        pen.Draw(text, x + sign + gap, y);
    }

    /// <summary>The great buttons: what happens, and below it what it costs or brings.</summary>
    public static void Deal(
        this Pen pen,
        SKRect r,
        string label,
        Icon icon,
        string amount,
        Hue hue,
        float size = 56,
        State state = State.Rest
    )
    {
        const float lip = 16;
        pen.Block(r, hue, r.Height * 0.3f, state, lip);
        var ink = Ink(hue, state);
        float middle = r.MidY - lip / 2 + Sink(state, lip);
        pen.Text(label, r.MidX, middle - size * 0.52f, new TextStyle(size, ink, Face.Fast), HorizontalAlign.Centre, r.Width - 40);
        pen.Amount(icon, amount, r.MidX, middle + size * 0.56f, Loud(size * 0.86f, ink), HorizontalAlign.Centre, r.Width - 40);
    }

    /// <summary>A square button with one sign; a caption makes it hang from the side of a screen.</summary>
    public static void Sign(this Pen pen, SKRect r, Icon icon, Hue hue, string caption = "", State state = State.Rest, float fill = 0.6f)
    {
        bool isLarge = r.Height > 90;
        float lip = isLarge ? Theme.Lip : 8;
        pen.Block(r, hue, r.Height * 0.3f, state, lip, isLarge ? Theme.Line : Theme.Thin);
        pen.Icon(icon, r.MidX, r.MidY - 4 + Sink(state, lip), r.Height * fill, Ink(hue, state));
        if (caption.Length > 0)
            pen.Text(caption, r.MidX, r.Bottom + 26, Loud(Theme.Note, SKColors.White, 4), HorizontalAlign.Centre, r.Width + 34);
    }

    /// <summary>The colour of what is written on a button.</summary>
    public static SKColor Ink(Hue hue, State state) => state == State.Off ? Theme.Quiet : hue.Text;
}
