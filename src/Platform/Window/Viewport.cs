namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;

/// <summary>
/// Where the portrait screen lies on a drawing surface of any size: centred, as large as it fits. It is 1080 units wide and
/// 1920 high; taller windows show more of it.
/// </summary>
public readonly record struct Viewport(float Scale, float Left, float Top, float ShownHeight)
{
    public const int Width = 1080;
    public const int Height = 1920;
    private const float MostHeight = 2400;

    public static Viewport Fit(int pixelWidth, int pixelHeight)
    {
        var scale = Math.Min((float)pixelWidth / Width, (float)pixelHeight / Height);
        var height = Math.Clamp(pixelHeight / scale, Height, MostHeight);
        return new Viewport(scale, MathF.Round((pixelWidth - Width * scale) / 2), MathF.Round((pixelHeight - height * scale) / 2), height);
    }

    public SKMatrix Matrix => SKMatrix.CreateScaleTranslation(Scale, Scale, Left, Top);

    public SKPoint ToPixels(SKPoint point) => new(point.X * Scale + Left, point.Y * Scale + Top);

    public SKPoint FromPixels(SKPoint pixel) => new((pixel.X - Left) / Scale, (pixel.Y - Top) / Scale);
}
