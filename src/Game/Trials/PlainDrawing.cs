namespace Vorn.Tiel;

using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform;

/// <summary>
/// What the picture that a stage shows would cost a program that does nothing but draw it: the same shapes and pictures in the same places,
/// written down once and drawn again and again.
/// </summary>
internal static class PlainDrawing
{
    private const int Times = 100;

    /// <returns>In milliseconds.</returns>
    public static double Measure(Stage stage, IDisplay display)
    {
        using var recorder = new SKPictureRecorder();
        stage.Draw(
            recorder.BeginRecording(SKRect.Create(display.PixelWidth, display.PixelHeight)),
            display.PixelWidth,
            display.PixelHeight
        );
        using var picture = recorder.EndRecording();
        using var surface = display.CreateSurface(display.PixelWidth, display.PixelHeight);
        var times = new double[Times];
        for (var i = 0; i < Times; i++)
        {
            var begin = ThreadTime.Now;
            surface.Canvas.DrawPicture(picture);
            surface.Flush();
            times[i] = (ThreadTime.Now - begin).TotalMilliseconds;
        }

        return times.Order().ElementAt(Times / 2);
    }
}
