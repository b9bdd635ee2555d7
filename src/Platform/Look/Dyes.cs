namespace Vorn.Tiel.Platform.Look;

using System;
using System.Linq;
using SkiaSharp;

/// <summary>Colours finished pictures as they are drawn: faded, tinted, lit, or without colour.</summary>
internal static class Dyes
{
    private const int MostFilters = 1000;

    /// <summary>Light goes on in steps of these bits and one.</summary>
    private const byte GlowStep = 7;

    /// <summary>Up to here nothing lights up, and from there on all of it.</summary>
    private const int Darkest = 64;
    private const int Bright = 110;

    private static readonly byte[] Unchanged = [.. Enumerable.Range(0, 256).Select(static i => (byte)i)];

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
        var light = 0.26f * c.Red + 0.35f * c.Green + 0.09f * c.Blue;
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
            using (var light = Light(glow))
                tinted = SKColorFilter.CreateCompose(light, dull)!;
        return tinted;
    }

    /// <summary>Colours what is bright, so that whoever lights up keeps the dark line by which one knows him.</summary>
    private static SKColorFilter Light(SKColor glow)
    {
        var share = glow.Alpha / 255f;
        var (red, green, blue) = (share * 0.3f, share * 0.59f, share * 0.11f);
        // csharpier-ignore
        using var dull = SKColorFilter.CreateColorMatrix(
        [
            1 - share + red, green, blue, 0, 0,
            red, 1 - share + green, blue, 0, 0,
            red, green, 1 - share + blue, 0, 0,
            0, 0, 0, 1, 0,
        ]);
        using var coloured = SKColorFilter.CreateTable(Unchanged, Table(glow.Red), Table(glow.Green), Table(glow.Blue))!;
        return SKColorFilter.CreateCompose(coloured, dull)!;

        byte[] Table(byte aim)
        {
            var table = new byte[256];
            for (var i = 0; i < table.Length; i++)
                table[i] = (byte)(i + share * Math.Clamp((i - Darkest) / (float)(Bright - Darkest), 0, 1) * (aim - i));
            return table;
        }
    }
}
