namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;
using static Form;

/// <content>Marks on buttons and beside texts.</content>
public static partial class Icons
{
    public static readonly Icon Close = Mark(
        (p, ink) =>
        {
            p.Stroke(17, ink, -26, -26, 26, 26);
            p.Stroke(17, ink, 26, -26, -26, 26);
        }
    );

    public static readonly Icon Back = Mark((p, ink) => p.Stroke(17, ink, 14, -32, -18, 0, 14, 32));

    public static readonly Icon Next = Mark((p, ink) => p.Stroke(17, ink, -14, -32, 18, 0, -14, 32));

    public static readonly Icon Plus = Mark(
        (p, ink) =>
        {
            p.Stroke(18, ink, -30, 0, 30, 0);
            p.Stroke(18, ink, 0, -30, 0, 30);
        }
    );

    public static readonly Icon Minus = Mark((p, ink) => p.Stroke(18, ink, -30, 0, 30, 0));

    public static readonly Icon Check = Mark((p, ink) => p.Stroke(18, ink, -30, 2, -9, 24, 32, -24));

    public static readonly Icon Info = Mark(
        (p, ink) =>
        {
            p.Fill(Disc(0, -30, 11), ink);
            p.Stroke(19, ink, 0, -4, 0, 32);
        }
    );

    public static readonly Icon Lock = Mark(
        (p, ink) =>
        {
            p.Line(Svg("M-19-6V-20A19 19 0 0 1 19-20V-6"), 12, ink);
            p.Fill(Box(-33, -8, 66, 50, 12), ink);
        }
    );

    public static readonly Icon Timer = Mark(
        (p, ink) =>
        {
            p.Line(Disc(0, 0, 36), 12, ink);
            p.Stroke(12, ink, 0, -18, 0, 2, 14, 10);
        }
    );

    public static readonly Icon Search = Mark(
        (p, ink) =>
        {
            p.Line(Disc(-8, -8, 26), 14, ink);
            p.Stroke(17, ink, 14, 14, 34, 34);
        }
    );

    public static readonly Icon Filter = Mark((p, ink) => p.Fill(Poly(8, -38, -34, 38, -34, 10, 4, 10, 34, -10, 24, -10, 4), ink));

    public static readonly Icon Menu = Mark(
        (p, ink) =>
        {
            for (var y = -25; y <= 25; y += 25)
                p.Stroke(14, ink, -30, y, 30, y);
        }
    );

    public static readonly Icon Refresh = Mark(
        (p, ink) =>
        {
            p.Line(Svg("M30-18A34 34 0 1 0 34 8"), 14, ink);
            p.Fill(Poly(4, 40, -42, 38, -4, 6, -18), ink);
        }
    );

    /// <summary>A pencil: what can be written anew.</summary>
    public static readonly Icon Edit = Mark(
        (p, ink) =>
        {
            p.Fill(Poly(4, -42, 42, -34, 14, 14, -34, 34, -14, -14, 34), ink);
            p.Fill(Poly(4, 22, -42, 32, -46, 46, -32, 42, -22), ink);
        }
    );

    public static readonly Icon Send = Mark((p, ink) => p.Fill(Poly(8, -40, -36, 44, 0, -40, 36, -26, 0), ink));

    public static readonly Icon Smile = Mark(
        (p, ink) =>
        {
            p.Line(Disc(0, 0, 38), 11, ink);
            p.Fill(Disc(-14, -9, 6.5f), ink);
            p.Fill(Disc(14, -9, 6.5f), ink);
            p.Line(Svg("M-18 9Q0 28 18 9"), 9, ink);
        }
    );

    public static readonly Icon Play = Mark((p, ink) => p.Fill(Poly(12, -24, -38, 40, 0, -24, 38), ink));

    public static readonly Icon Up = Mark((p, ink) => Arrow(p, ink, 0));

    public static readonly Icon Down = Mark((p, ink) => Arrow(p, ink, 180));

    public static readonly Icon ArrowRight = Mark((p, ink) => Arrow(p, ink, 90));

    public static readonly Icon Copy = Mark(
        (p, ink) =>
        {
            p.Line(Svg("M-14-36H26Q36-36 36-26V14"), 12, ink);
            p.Fill(Box(-36, -18, 54, 54, 12), ink);
        }
    );

    public static readonly Icon Flag = Mark(
        (p, ink) =>
        {
            p.Stroke(13, ink, -26, -38, -26, 40);
            p.Fill(Poly(6, -22, -40, 36, -34, 22, -14, 36, 8, -22, 8), ink);
        }
    );

    public static readonly Icon Settings = Mark(
        (p, ink) =>
        {
            var gear = Disc(0, 0, 32);
            for (var i = 0; i < 8; i++)
            {
                var c = MathF.Cos(i * MathF.Tau / 8);
                var s = MathF.Sin(i * MathF.Tau / 8);
                var tooth = Poly(
                    4,
                    [
                        28 * c - 11 * s,
                        28 * s + 11 * c,
                        45 * c - 8 * s,
                        45 * s + 8 * c,
                        45 * c + 8 * s,
                        45 * s - 8 * c,
                        28 * c + 11 * s,
                        28 * s - 11 * c,
                    ]
                );
                gear = gear.Op(tooth, SKPathOp.Union);
            }

            p.Fill(gear.Op(Disc(0, 0, 14), SKPathOp.Difference), ink);
        }
    );

    /// <summary>Stands in texts beside what can be explained.</summary>
    public static readonly Icon Tooltip = Mark(
        (p, ink) =>
        {
            using var disc = Disc(0, 0, 42);
            using var dot = Disc(0, -21, 8);
            using var stem = Box(-7.5f, -7, 15, 32, 7);
            using var pierced = disc.Op(dot, SKPathOp.Difference);
            p.Fill(pierced.Op(stem, SKPathOp.Difference), ink);
        }
    );

    private static void Arrow(Pen p, SKColor ink, float turn)
    {
        using (p.At(0, 0, 1, turn))
            p.Fill(Poly(7, 0, -42, 38, 0, 15, 0, 15, 38, -15, 38, -15, 0, -38, 0), ink);
    }
}
