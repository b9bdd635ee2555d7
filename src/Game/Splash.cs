namespace Vorn.Tiel;

using System;
using System.IO;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>The first picture: shown as soon as there is a window, while everything else is still being read.</summary>
internal static class Splash
{
    private const float Side = 360;

    public static void Show(IDisplay display)
    {
        var surface = display.BeginFrame();
        surface.Clear(Theme.Battle.Base);
        using var picture = SKImage.FromEncodedData(Path.Combine(AppContext.BaseDirectory, "content", "icon.png"));
        if (picture != null)
        {
            var view = Viewport.Fit(display.PixelWidth, display.PixelHeight);
            var box = SKRect.Create((Viewport.Width - Side) / 2, (view.ShownHeight - Side) / 2, Side, Side);
            surface.DrawImage(picture, view.Matrix.MapRect(box), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        display.EndFrame(false);
    }
}
