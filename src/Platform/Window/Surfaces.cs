namespace Vorn.Tiel.Platform;

using System.IO;
using SkiaSharp;

/// <summary>What all displays do with the surface they draw on.</summary>
internal static class Surfaces
{
    public static SKCanvas StartFrame(this SKSurface surface)
    {
        var canvas = surface.Canvas;
        canvas.RestoreToCount(1);
        canvas.ResetMatrix();
        return canvas;
    }

    public static void SavePng(this SKSurface surface, string path)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder)
            Directory.CreateDirectory(folder);

        using var pixels = surface.PeekPixels(); // in memory a snapshot wouldn't show what others have drawn there
        using var image = pixels == null ? surface.Snapshot() : null;
        using var png = pixels?.Encode(SKEncodedImageFormat.Png, 100) ?? image!.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }
}
