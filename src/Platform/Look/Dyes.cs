namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <summary>Colours finished pictures as they are drawn: faded, tinted, lit, or without colour.</summary>
internal static class Dyes
{
    private const int MostFilters = 1000;

    /// <summary>Light goes on in steps of these bits and one.</summary>
    private const byte GlowStep = 7;

    /// <summary>The cool grey of what isn't owned.</summary>
    // csharpier-ignore
    private static readonly SKColorFilter Greying = SKColorFilter.CreateColorMatrix(
    [
        0.26f, 0.35f, 0.09f, 0, 0.24f,
        0.26f, 0.35f, 0.09f, 0, 0.23f,
        0.26f, 0.35f, 0.09f, 0, 0.29f,
        0, 0, 0, 1, 0,
    ]);

    [ThreadStatic]
    private static SKPaint? paint;

    /// <summary>This thread's own, as long as they are in use.</summary>
    [ThreadStatic]
    private static Kept<(SKColor Tint, bool IsGrey, SKColor Glow), SKColorFilter>? filters;

    public static SKColor Grey(SKColor c)
    {
        float light = 0.26f * c.Red + 0.35f * c.Green + 0.09f * c.Blue;
        return new SKColor((byte)(light + 61), (byte)(light + 59), (byte)(light + 74), c.Alpha);
    }

    /// <summary>The paint for a picture. It is this thread's own and holds until the next call.</summary>
    /// <param name="glow">Lies over the picture as strongly as its alpha says.</param>
    public static SKPaint For(SKColor multiply, bool isGrey, SKColor glow = default)
    {
        paint ??= new SKPaint { IsAntialias = true };
        paint.Color = SKColors.White.WithAlpha(multiply.Alpha);
        paint.ColorFilter = Filter(multiply.WithAlpha(255), isGrey, glow);
        return paint;
    }

    private static SKColorFilter? Filter(SKColor tint, bool isGrey, SKColor glow)
    {
        if (tint == SKColors.White && glow.Alpha == 0)
            return isGrey ? Greying : null;

        // in steps too fine to be seen
        var key = (tint, isGrey, glow.WithAlpha((byte)(glow.Alpha | GlowStep)));
        filters ??= new(MostFilters);
        if (!filters.TryGet(key, out var filter))
            filters.Add(key, filter = Compose(tint, isGrey, key.Item3), 1);
        return filter;
    }

    private static SKColorFilter Compose(SKColor tint, bool isGrey, SKColor glow)
    {
        var tinted = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate)!;
        if (isGrey)
            using (var colourful = tinted)
                tinted = SKColorFilter.CreateCompose(colourful, Greying)!;
        if (glow.Alpha > 0)
            using (var dull = tinted)
            using (var light = SKColorFilter.CreateBlendMode(glow, SKBlendMode.SrcATop)!)
                tinted = SKColorFilter.CreateCompose(light, dull)!;
        return tinted;
    }
}
