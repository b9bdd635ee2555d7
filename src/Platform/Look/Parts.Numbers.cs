namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <content>Amounts, bars and marks: the loudest things on a page.</content>
public static partial class Parts
{
    private static readonly PartPainter TrackAnew = static (pen, in part) =>
    {
        using var box = RoundBox(part);
        pen.Line(box, part.Line * 2);
        pen.Fill(box, part.Ink);
    };

    private static readonly PartPainter FillingAnew = static (pen, in part) =>
    {
        var h = part.Height;
        using var box = RoundBox(part);
        using var light = Box(h * 0.4f, h * 0.16f, part.Width - h * 0.8f, h * 0.2f, h * 0.1f);
        pen.Fill(box, part.Hue.Base);
        pen.Fill(light, SKColors.White.WithAlpha(130));
    };

    private static readonly PartPainter DiscAnew = static (pen, in part) =>
    {
        using var disc = Disc(0, 0, part.Width);
        pen.Fill(disc, part.Hue.Light, part.Hue.Base);
    };

    private static readonly PartPainter SlantAnew = static (pen, in part) =>
    {
        using var ribbon = Slant(part.Box, 6, 10);
        pen.Fill(ribbon, part.Ink);
    };

    private static readonly PartPainter BurstAnew = static (pen, in part) =>
    {
        using var burst = Burst(0, 0, part.Width, 12, 0.8f, 0, 6);
        pen.Line(burst, Theme.Line * 2);
        pen.Fill(burst, part.Ink);
    };

    /// <summary>A sign and an amount, placed as one.</summary>
    public static void Amount(
        this Pen pen,
        Icon? icon,
        string amount,
        float x,
        float y,
        TextStyle style,
        HorizontalAlign align = HorizontalAlign.Centre,
        float width = 400
    )
    {
        const float signSpace = 1.42f;
        var text = TextBlock.Of(
            amount,
            style,
            new TextLimits(width - (icon is null ? 0 : style.Size * signSpace), Stand: VerticalAlign.Middle)
        );
        var size = style.Size * text.Scale;
        var sign = icon is null ? 0 : size * signSpace;
        x -= (text.Width + sign) * (int)align / 2;
        if (icon != null)
            pen.Icon(icon, x + sign * 0.42f, y, sign * 0.84f, style.Colour);
        pen.Draw(text, x + sign, y);
    }

    /// <summary>What the player owns: a big number, and a plus where more can be had.</summary>
    public static void Purse(this Pen pen, SKRect r, Icon icon, string amount, bool hasPlus = true)
    {
        pen.Pill(r);
        pen.Icon(icon, r.Left + 20, r.MidY, r.Height * 1.28f);
        var right = r.Right - (hasPlus ? 58 : 20);
        pen.Text(amount, (r.Left + 62 + right) / 2, r.MidY, Loud(38, Theme.Ink), HorizontalAlign.Centre, right - r.Left - 70);
        if (!hasPlus)
            return;

        var plus = r.Right - r.Height / 2;
        pen.Draw(new PartKey(DiscAnew, r.Height / 2 - 7, 0, Theme.Good, Room: r.Height), plus, r.MidY);
        pen.Icon(Icons.Plus, plus, r.MidY, 36, SKColors.White);
    }

    /// <summary>How much of something there is; the text lies on it.</summary>
    /// <param name="isBare">Without its dark ground, because it lies on another bar.</param>
    public static void Bar(this Pen pen, SKRect r, float part, Hue hue, string text = "", float size = 0, bool isBare = false)
    {
        var round = r.Height / 2;
        if (!isBare)
            pen.Draw(
                new PartKey(TrackAnew, r.Width, r.Height, Round: round, Line: Theme.Thin, Ink: Theme.Night.Light, Room: 8, Even: round + 1),
                r
            );
        if (part > 0)
        {
            var width = MathF.Max(MathF.Round(r.Width * MathF.Min(part, 1)), r.Height);
            pen.Draw(new PartKey(FillingAnew, width, r.Height, hue, Round: round, Room: 1, Even: round + 1), r);
        }

        if (text.Length > 0)
            pen.Text(
                text,
                r.MidX,
                r.MidY,
                Loud(size > 0 ? size : r.Height * 0.78f, SKColors.White, 3.5f),
                HorizontalAlign.Centre,
                r.Width - 20
            );
    }

    /// <summary>Something new or waiting; without text a dot.</summary>
    public static void Badge(this Pen pen, float x, float y, string text = "")
    {
        var letters = text.Length > 0 ? TextBlock.Of(text, Loud(32, SKColors.White), Centred) : null;
        float height = letters is null ? 26 : 48;
        var width = letters is null ? height : MathF.Max(height, letters.Width + 24);
        var part = new PartKey(
            TrackAnew,
            width,
            height,
            Round: height / 2,
            Line: Theme.Thin,
            Ink: Theme.Bad.Base,
            Room: 8,
            Even: height / 2 + 1
        );
        pen.Draw(part, x - width / 2, y - height / 2);
        if (letters != null)
            pen.Draw(letters, x, y);
    }

    /// <summary>A dark plate with a white number that sits on the lower edge of a card.</summary>
    public static void Level(this Pen pen, string text, float x, float y, float size, Icon? icon = null) =>
        pen.Level(text, x, y, size, icon, SKColors.White);

    public static void Level(this Pen pen, string text, float x, float y, float size, Icon? icon, SKColor ink)
    {
        var style = Loud(size, ink);
        var width = TextBlock.Of(text, style, Centred).Width + size * (icon is null ? 0.9f : 2.1f);
        var height = size * 1.45f;
        pen.Flat(Rect(x - width / 2, y - height / 2, width, height), Theme.Ink, height / 2);
        pen.Amount(icon, text, x, y, style);
    }

    private static readonly TextLimits Centred = new(Align: HorizontalAlign.Centre, Stand: VerticalAlign.Middle);
}
