namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Globalization;
using System.Linq;

/// <summary>A value that moves through evenly spaced points during a sound: "400>900>500".</summary>
internal readonly struct Curve(params float[] points)
{
    public static Curve Parse(string text) => new([.. text.Split('>').Select(ParseNumber)]);

    public static float ParseNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : throw new FormatException($"expected a number, found \"{text}\"");

    /// <summary><paramref name="t"/> runs from 0 to 1. Glides by ratio, as pitch is heard, unless a point is zero.</summary>
    public float At(float t)
    {
        if (points.Length == 1)
            return points[0];

        var place = Math.Clamp(t, 0, 1) * (points.Length - 1);
        var i = Math.Min((int)place, points.Length - 2);
        var from = points[i];
        var to = points[i + 1];
        var part = place - i;
        return from > 0 && to > 0 ? from * MathF.Pow(to / from, part) : from + (to - from) * part;
    }
}
