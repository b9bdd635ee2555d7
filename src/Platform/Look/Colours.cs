namespace Vorn.Tiel.Platform.Look;

using System;
using System.Globalization;
using SkiaSharp;

/// <summary>Mixing and reading colours.</summary>
public static class Colours
{
    public static SKColor Mix(this SKColor a, SKColor b, float part) =>
        new(Mix(a.Red, b.Red, part), Mix(a.Green, b.Green, part), Mix(a.Blue, b.Blue, part), a.Alpha);

    /// <summary>The same colour out of the light: darker and cooler.</summary>
    public static SKColor Shade(this SKColor c) => new((byte)(c.Red * 0.82f), (byte)(c.Green * 0.75f), (byte)(c.Blue * 0.86f), c.Alpha);

    public static SKColor Multiply(this SKColor a, SKColor b) =>
        (uint)b == 0xFFFFFFFF
            ? a
            : new(
                (byte)(a.Red * b.Red / 255),
                (byte)(a.Green * b.Green / 255),
                (byte)(a.Blue * b.Blue / 255),
                (byte)(a.Alpha * b.Alpha / 255)
            );

    public static SKColor Faded(this SKColor c, float alpha) => c.WithAlpha((byte)(c.Alpha * Math.Clamp(alpha, 0, 1) + 0.5f));

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA", or a name, which stands for the game's own shade of it.</summary>
    public static SKColor? Parse(string text)
    {
        if (!text.StartsWith('#'))
            return Named(text);

        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var digits))
            return null;

        return text.Length switch
        {
            7 => new SKColor(0xFF000000 | digits),
            9 => new SKColor((digits >> 8) | (digits << 24)),
            _ => null,
        };
    }

    private static SKColor? Named(string name) =>
        name switch
        {
            "white" => SKColors.White,
            "black" => Theme.Ink,
            "grey" or "gray" => Theme.Quiet,
            "red" => Theme.Bad.Base,
            "lightred" => Theme.Bad.Light, // for letters on dark plates, or with a dark edge
            "green" => Theme.Good.Deep, // for letters on paper
            "lightgreen" => Theme.Good.Light,
            "blue" => Theme.Battle.Base,
            "yellow" => Theme.Go.Base,
            "orange" => Theme.Grades[4].Base,
            "purple" => Theme.Cards.Base,
            "cyan" => Theme.Clan.Light,
            _ => null,
        };

    private static byte Mix(byte a, byte b, float part) => (byte)(a + (b - a) * part);
}
