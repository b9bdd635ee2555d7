namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <summary>Colours finished pictures: faded, tinted, or without colour.</summary>
internal static class Dyes
{
    /// <summary>The cool grey of what isn't owned.</summary>
    private static readonly SKColorFilter Greying = SKColorFilter.CreateColorMatrix([
        0.26f,
        0.35f,
        0.09f,
        0,
        0.24f,
        0.26f,
        0.35f,
        0.09f,
        0,
        0.23f,
        0.26f,
        0.35f,
        0.09f,
        0,
        0.29f,
        0,
        0,
        0,
        1,
        0,
    ]);

    [ThreadStatic]
    private static SKPaint? paint;

    [ThreadStatic]
    private static (SKColor Colour, SKColorFilter? Filter) lastTint;

    public static SKColor Grey(SKColor c)
    {
        float light = 0.26f * c.Red + 0.35f * c.Green + 0.09f * c.Blue;
        return new SKColor((byte)(light + 61), (byte)(light + 59), (byte)(light + 74), c.Alpha);
    }

    /// <summary>The paint for a picture. It is this thread's own and holds until the next call.</summary>
    public static SKPaint For(SKColor multiply, bool isGrey)
    {
        paint ??= new SKPaint { IsAntialias = true };
        paint.Color = SKColors.White.WithAlpha(multiply.Alpha);
        paint.ColorFilter = Filter(multiply.WithAlpha(255), isGrey);
        return paint;
    }

    private static SKColorFilter? Filter(SKColor tint, bool isGrey)
    {
        if (tint == SKColors.White)
            return isGrey ? Greying : null;

        if (lastTint.Filter is null || lastTint.Colour != tint)
        {
            lastTint.Filter?.Dispose();
            lastTint = (tint, SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate));
        }

        return isGrey ? Greying : lastTint.Filter;
    }
}
