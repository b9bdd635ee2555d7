namespace Vorn.Tiel.Platform.Look;

using System;
using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>A kept picture, cut to what isn't empty, and where it lies from the part's corner, in pixels.</summary>
internal sealed record Picture(SKImage? Image, int Left, int Top, SKRectI Middle) : IDisposable
{
    private const int Overhead = 200;

    public long Size => Overhead + (Image is null ? 0 : 4L * Image.Width * Image.Height);

    public static Picture Make(in PartKey part, float scale)
    {
        int room = (int)MathF.Ceiling(part.Room * scale);
        int width = (int)MathF.Ceiling(part.Width * scale) + 2 * room;
        int height = (int)MathF.Ceiling(part.Height * scale) + 2 * room;
        var info = new SKImageInfo(width, height);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Translate(room, room);
        surface.Canvas.Scale(scale);
        part.Painter(new Pen(surface.Canvas) { IsMaking = true }, part);

        using var pixels = surface.PeekPixels()!;
        var shown = Trim(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()), width, height, out bool isOpaque);
        if (shown.IsEmpty)
            return new Picture(null, 0, 0, default);

        // a copy that is known to be opaque is drawn several times as fast
        using var subset = pixels.ExtractSubset(shown)!;
        var image = SKImage.FromPixelCopy(
            isOpaque ? subset.Info.WithAlphaType(SKAlphaType.Opaque) : subset.Info,
            subset.GetPixels(),
            subset.RowBytes
        );

        int middleX = room + (int)(part.Width * scale / 2) - shown.Left;
        int middleY = room + (int)(part.Height * scale / 2) - shown.Top;
        var middle = new SKRectI(middleX - 1, Math.Max(middleY - 1, 0), middleX + 1, Math.Max(middleY + 1, 1));
        return new Picture(image, shown.Left - room, shown.Top - room, middle);
    }

    public void Dispose() => Image?.Dispose();

    private static SKRectI Trim(ReadOnlySpan<uint> pixels, int width, int height, out bool isOpaque)
    {
        int top = 0;
        int bottom = height;
        while (top < bottom && IsEmpty(pixels.Slice(top * width, width)))
            top++;
        while (bottom > top && IsEmpty(pixels.Slice((bottom - 1) * width, width)))
            bottom--;

        int left = width;
        int right = 0;
        for (int y = top; y < bottom; y++)
        {
            var row = pixels.Slice(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;

            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }

        isOpaque = true;
        for (int y = top; y < bottom && isOpaque; y++)
            foreach (uint pixel in pixels.Slice(y * width + left, Math.Max(right - left, 0)))
                isOpaque &= pixel >> 24 == 255;
        return right > left ? new SKRectI(left, top, right, bottom) : SKRectI.Empty;
    }

    private static bool IsEmpty(ReadOnlySpan<uint> row) => row.IndexOfAnyExcept(0u) < 0;
}
