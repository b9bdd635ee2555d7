namespace Vorn.Tiel.Platform.Look;

using System;
using System.Threading;
using SkiaSharp;

/// <summary>
/// Keeps the pictures of standing parts: each is drawn once for its size, state and pixel scale, and then costs one copy.
/// What hasn't been shown for a while is dropped.
/// </summary>
public static class PartCache
{
    private const long Room = 160 << 20;
    private static readonly Lock Door = new();
    private static readonly Kept<(PartKey, float), Picture> Known = new(Room);

    [ThreadStatic]
    private static float pixelScale;

    /// <summary>
    /// Pixels per logical unit on what this thread draws to. Pictures are made at this scale, and stay sharp and unchanged
    /// while they grow, shrink or turn for a moment.
    /// </summary>
    public static float PixelScale
    {
        get => pixelScale > 0 ? pixelScale : 1;
        set => pixelScale = value;
    }

    public static void Draw(SKCanvas surface, in PartKey part, float x, float y, SKColor multiply, bool isGrey)
    {
        var view = surface.TotalMatrix;
        float scale = MathF.Sqrt(view.ScaleX * view.ScaleX + view.SkewY * view.SkewY);
        if (scale < 0.001f || multiply.Alpha == 0)
            return;

        float own = Choose(scale);
        var key = part;
        bool stretchesAcross = part.Even > 0 && part.Width > 2 * part.Even + 4;
        bool stretchesDown = part.IsEvenDown && part.Even > 0 && part.Height > 2 * part.Even + 4;
        if (stretchesAcross)
            key = key with { Width = 2 * part.Even + 4 };
        if (stretchesDown)
            key = key with { Height = 2 * part.Even + 4 };

        lock (Door)
        {
            var picture = Find(key, own);
            if (picture.Image is not { } image)
                return;

            surface.Save();
            bool isStill = MathF.Abs(scale - own) < 0.0005f * own && view.SkewX == 0 && view.SkewY == 0 && view.ScaleX > 0;
            if (isStill)
            {
                var corner = view.MapPoint(x, y);
                surface.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X) + picture.Left, MathF.Round(corner.Y) + picture.Top));
            }
            else
            {
                surface.Translate(x, y);
                surface.Scale(1 / own);
                surface.Translate(picture.Left, picture.Top);
            }

            var paint = Dyes.For(multiply, isGrey);
            if (stretchesAcross || stretchesDown)
            {
                float wider = stretchesAcross ? MathF.Round((part.Width - key.Width) * own) : 0;
                float higher = stretchesDown ? MathF.Round((part.Height - key.Height) * own) : 0;
                var target = new SKRect(0, 0, image.Width + wider, image.Height + higher);
                surface.DrawImageNinePatch(image, picture.Middle, target, SKFilterMode.Linear, paint);
            }
            else
            {
                surface.DrawImage(image, 0, 0, isStill ? SKSamplingOptions.Default : new SKSamplingOptions(SKFilterMode.Linear), paint);
            }

            surface.Restore();
        }
    }

    /// <summary>The scale of the window as long as a part is shown at about its size, else the next half or double of it.</summary>
    private static float Choose(float scale)
    {
        float ratio = scale / PixelScale;
        return ratio is > 0.7f and < 1.42f ? PixelScale : PixelScale * MathF.Pow(2, MathF.Round(MathF.Log2(ratio)));
    }

    private static Picture Find(in PartKey part, float scale)
    {
        if (Known.TryGet((part, scale), out var picture))
            return picture;

        picture = Picture.Make(part, scale);
        Known.Add((part, scale), picture, picture.Size);
        return picture;
    }
}
