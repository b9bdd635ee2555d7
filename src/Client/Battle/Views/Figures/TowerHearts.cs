namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Globalization;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>The hearts of the player's tower, on a dark plate at its feet. Each has its place: there it breaks, and there it is missing.</summary>
internal sealed class TowerHearts
{
    /// <summary>More are written as a number.</summary>
    private const int MostHearts = 5;

    private const float Size = 40;
    private const float Step = 42;
    private const float Height = 48;
    private const float SkullSize = 60;

    /// <summary>It swells, cracks, and its halves fall.</summary>
    private const float SwellSeconds = 0.12f;
    private const float BreakSeconds = 0.5f;

    /// <summary>Several break one after the other.</summary>
    private const float SecondsBetween = 0.2f;
    private const float SizeStep = 6;
    private const int Turns = 4;

    /// <summary>What is left of one that is lost.</summary>
    private static readonly SKColor Hollow = new(0xFF5A5690);

    private static readonly PartPainter PlateAnew = static (pen, in part) => pen.Flat(part.Box, Theme.Ink, Height / 2);

    private static readonly PartPainter HalfAnew = static (pen, in part) =>
    {
        var half = part.Width / 2 + 4;
        var side = part.Lip;
        using (pen.At(0, 0, 1, side * part.Amount * 16))
        using (var edge = Form.Poly(0, side * half, -half, 4, -half, -5, -half / 3, 5, half / 4, 0, half, side * half, half))
        using (pen.Clip(edge))
            pen.Icon(Icons.Heart, 0, 0, part.Width);
    };

    private readonly double[] brokenAt = new double[MostHearts];
    private int left;
    private int written;
    private string text = "";

    /// <param name="most">So many have a place.</param>
    /// <param name="isThreatened">Whether somebody is about to strike.</param>
    /// <param name="isLast">Whether the next blow decides, however many hearts there are.</param>
    public void Paint(BattlePen pen, float x, float y, int hearts, int most, bool isThreatened, bool isLast, double now)
    {
        if (hearts != left)
            Change(hearts, now);
        if (isLast || most > MostHearts)
        {
            if (isLast && hearts > 0)
                pen.Pen.Icon(Icons.Skull, x, y, SkullSize);
            else if (!isLast)
                PaintCount(pen, x, y, hearts);
            return;
        }

        var width = most * Step + 14;
        pen.Pen.Draw(new PartKey(PlateAnew, width, Height, Room: 2), x - width / 2, y - Height / 2);
        for (var i = 0; i < most; i++)
        {
            var at = x + (i - (most - 1) / 2f) * Step;
            var since = (float)(now - brokenAt[i]);
            if (i >= hearts && since >= 0)
                PaintLost(pen, at, y, since);
            else
                pen.Pen.Icon(
                    Icons.Heart,
                    isThreatened ? at + MathF.Sin((float)(now * 70 % MathF.Tau) + i * 2) * 3 : at,
                    y,
                    hearts == 1 && now % 1 < 0.15 ? Size + SizeStep : Size
                );
        }
    }

    private void PaintCount(BattlePen pen, float x, float y, int hearts)
    {
        if (hearts != written)
            (written, text) = (hearts, hearts.ToString(CultureInfo.InvariantCulture));
        pen.Pen.Draw(new PartKey(PlateAnew, 3 * Step, Height, Room: 2), x - 1.5f * Step, y - Height / 2);
        pen.Pen.Icon(Icons.Heart, x - Step * 0.6f, y, Size);
        pen.Write(text, x + Step / 2, y, BattlePen.Lettering.Small);
    }

    private static void PaintLost(BattlePen pen, float x, float y, float since)
    {
        var before = pen.Pen.Multiply;
        pen.Pen.Multiply = Hollow;
        pen.Pen.Icon(Icons.Heart, x, y, Size);
        pen.Pen.Multiply = before;
        if (since > BreakSeconds)
            return;

        if (since < SwellSeconds)
        {
            pen.Pen.Icon(Icons.Heart, x, y, MathF.Round(Size * (1 + since / SwellSeconds) / SizeStep) * SizeStep);
            return;
        }

        var fall = (since - SwellSeconds) / (BreakSeconds - SwellSeconds);
        for (var side = -1; side <= 1; side += 2)
            pen.Pen.Draw(
                new PartKey(HalfAnew, Size * 2, 0, Amount: (int)(fall * Turns), Lip: side, Room: Size * 1.5f),
                x + side * (6 + 40 * fall),
                y - 30 * fall + 130 * fall * fall
            );
    }

    private void Change(int hearts, double now)
    {
        var at = now;
        for (var i = Math.Min(left, MostHearts) - 1; i >= Math.Max(0, hearts); i--, at += SecondsBetween)
            brokenAt[i] = at;
        left = hearts;
    }
}
