namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;

/// <summary>Where the portrait screen of 1080 x 1920 units lies on a drawing surface of any size: centred, as large as it fits.</summary>
public readonly record struct Viewport(float Scale, float Left, float Top)
{
    public const int Width = 1080;
    public const int Height = 1920;

    public static Viewport Fit(int pixelWidth, int pixelHeight)
    {
        float scale = Math.Min((float)pixelWidth / Width, (float)pixelHeight / Height);
        return new Viewport(scale, (pixelWidth - Width * scale) / 2, (pixelHeight - Height * scale) / 2);
    }

    public SKMatrix Matrix => SKMatrix.CreateScaleTranslation(Scale, Scale, Left, Top);

    public SKPoint ToPixels(SKPoint point) => new(point.X * Scale + Left, point.Y * Scale + Top);

    public SKPoint FromPixels(SKPoint pixel) => new((pixel.X - Left) / Scale, (pixel.Y - Top) / Scale);
}
