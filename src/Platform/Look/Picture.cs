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
        var room = (int)MathF.Ceiling(part.Room * scale);
        var width = (int)MathF.Ceiling(part.Width * scale) + 2 * room;
        var height = (int)MathF.Ceiling(part.Height * scale) + 2 * room;
        if (width < 1 || height < 1)
            return new Picture(null, 0, 0, default); // it has only begun to grow

        var info = new SKImageInfo(width, height);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Translate(room, room);
        surface.Canvas.Scale(scale);
        part.Painter(new Pen(surface.Canvas) { IsMaking = true }, part);

        if (Cut(surface, out var shown) is not { } image)
            return new Picture(null, 0, 0, default);

        // the columns and rows that may be repeated
        var middleX = Math.Clamp(room + (int)(part.Width * scale / 2) - shown.Left, 1, Math.Max(1, shown.Width - 1));
        var middleY = Math.Clamp(room + (int)(part.Height * scale / 2) - shown.Top, 1, Math.Max(1, shown.Height - 1));
        var middle = new SKRectI(middleX - 1, middleY - 1, Math.Min(middleX + 1, shown.Width), Math.Min(middleY + 1, shown.Height));
        return new Picture(image, shown.Left - room, shown.Top - room, middle);
    }

    /// <summary>Draws it with the part's corner here; pixel by pixel where it stands still at its own scale.</summary>
    /// <param name="scale">Pixels per unit that it was made for.</param>
    /// <param name="wider">By how many pixels its middle is stretched.</param>
    public void Draw(
        SKCanvas surface,
        float x,
        float y,
        float scale,
        SKColor multiply,
        bool isGrey,
        bool isMoving = false,
        float wider = 0,
        float higher = 0,
        SKColor glow = default
    )
    {
        if (Image is not { } image)
            return;

        var view = surface.TotalMatrix;
        var isStill = !isMoving && MathF.Abs(view.ScaleX - scale) < 0.0005f * scale && view.SkewX == 0 && view.SkewY == 0;
        surface.Save();
        if (isStill)
        {
            var corner = view.MapPoint(x, y);
            surface.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X) + Left, MathF.Round(corner.Y) + Top));
        }
        else
        {
            surface.Translate(x, y);
            surface.Scale(1 / scale);
            surface.Translate(Left, Top);
        }

        var paint = Dyes.For(multiply, isGrey, glow);
        if (wider != 0 || higher != 0)
            surface.DrawImageNinePatch(
                image,
                Middle,
                new SKRect(0, 0, image.Width + wider, image.Height + higher),
                isStill ? SKFilterMode.Nearest : SKFilterMode.Linear,
                paint
            );
        else
            surface.DrawImage(image, 0, 0, isStill ? SKSamplingOptions.Default : new SKSamplingOptions(SKFilterMode.Linear), paint);
        surface.Restore();
    }

    /// <summary>A picture of its own for how it looks turned, stretched and dyed.</summary>
    /// <param name="scale">Pixels per unit that this picture was made for.</param>
    public Picture Finish(in Finish finish, float scale)
    {
        if (Image is not { } image)
            return this;

        var matrix = finish.Matrix;
        var box = matrix.MapRect(SKRect.Create(Left / scale, Top / scale, image.Width / scale, image.Height / scale));
        var (left, top) = ((int)MathF.Floor(box.Left) - 1, (int)MathF.Floor(box.Top) - 1);
        using var surface = SKSurface.Create(
            new SKImageInfo((int)MathF.Ceiling(box.Right) + 1 - left, (int)MathF.Ceiling(box.Bottom) + 1 - top)
        );
        surface.Canvas.Translate(-left, -top);
        surface.Canvas.Concat(matrix);
        Draw(surface.Canvas, 0, 0, scale, finish.Tint, finish.IsGrey, isMoving: !finish.IsStraight(scale));
        return Cut(surface, out var shown) is { } turned
            ? new Picture(turned, left + shown.Left, top + shown.Top, default)
            : new Picture(null, 0, 0, default);
    }

    /// <summary>Copies a picture that was finished for this surface.</summary>
    public void DrawFinished(SKCanvas surface, float x, float y, byte alpha)
    {
        if (Image is not { } image)
            return;

        var corner = surface.TotalMatrix.MapPoint(x, y);
        surface.Save();
        surface.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X) + Left, MathF.Round(corner.Y) + Top));
        surface.DrawImage(image, 0, 0, SKSamplingOptions.Default, Dyes.For(SKColors.White.WithAlpha(alpha), false));
        surface.Restore();
    }

    public void Dispose() => Image?.Dispose();

    /// <summary>A copy of what isn't empty, if anything is.</summary>
    internal static SKImage? Cut(SKSurface surface, out SKRectI shown)
    {
        using var pixels = surface.PeekPixels()!;
        shown = Trim(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()), pixels.Width, pixels.Height, out var isOpaque);
        if (shown.IsEmpty)
            return null;

        // a copy that is known to be opaque is drawn several times as fast
        using var subset = pixels.ExtractSubset(shown)!;
        return SKImage.FromPixelCopy(
            isOpaque ? subset.Info.WithAlphaType(SKAlphaType.Opaque) : subset.Info,
            subset.GetPixels(),
            subset.RowBytes
        );
    }

    private static SKRectI Trim(ReadOnlySpan<uint> pixels, int width, int height, out bool isOpaque)
    {
        var top = 0;
        var bottom = height;
        while (top < bottom && IsEmpty(pixels.Slice(top * width, width)))
            top++;
        while (bottom > top && IsEmpty(pixels.Slice((bottom - 1) * width, width)))
            bottom--;

        var left = width;
        var right = 0;
        for (var y = top; y < bottom; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;

            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }

        isOpaque = true;
        for (var y = top; y < bottom && isOpaque; y++)
            isOpaque = pixels.Slice(y * width + left, Math.Max(right - left, 0)).IndexOfAnyExceptInRange(0xFF000000, uint.MaxValue) < 0;
        return right > left ? new SKRectI(left, top, right, bottom) : SKRectI.Empty;
    }

    private static bool IsEmpty(ReadOnlySpan<uint> row) => row.IndexOfAnyExcept(0u) < 0;
}
