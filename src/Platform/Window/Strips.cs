namespace Vorn.Tiel.Platform;

using System;
using System.Threading;
using SkiaSharp;

/// <summary>
/// Lets several processors draw a window that is too large for one: what the picture consists of is written down first, then each thread
/// draws the next strip of it until none is left.
/// </summary>
internal sealed class Strips : IDisposable
{
    /// <summary>Up to here one processor has enough time for a crowded battle, and others keep theirs.</summary>
    private const int MostPixelsAlone = 3_000_000;
    private const int MostThreads = 4;
    private const int Height = 120;

    private static readonly Workshop Helpers = new("strips", Threads - 1);

    private readonly SKPictureRecorder recorder = new();
    private readonly ManualResetEventSlim isDrawn = new();
    private readonly SKSurface[] strips;
    private readonly SKRect box;
    private readonly Action drawRest;
    private SKPicture? picture;
    private int next;
    private int drawn;

    public Strips(SKImageInfo info, nint pixels, int rowBytes)
    {
        box = info.Rect;
        drawRest = DrawRest;
        strips = new SKSurface[(info.Height + Height - 1) / Height];
        next = strips.Length;
        for (var i = 0; i < strips.Length; i++)
        {
            var top = i * Height;
            var size = info.WithSize(info.Width, Math.Min(Height, info.Height - top));
            strips[i] = SKSurface.Create(size, pixels + top * rowBytes, rowBytes);
            strips[i].Canvas.Translate(0, -top);
        }
    }

    private static int Threads => Math.Min(Environment.ProcessorCount, MostThreads);

    public static bool AreWorthIt(int width, int height) => Threads > 1 && width * height > MostPixelsAlone;

    /// <summary>What is drawn here shows once it has ended.</summary>
    public SKCanvas Begin() => recorder.BeginRecording(box);

    public void End()
    {
        isDrawn.Reset();
        drawn = 0;
        picture = recorder.EndRecording();
        Volatile.Write(ref next, 0);
        for (var i = 1; i < Threads; i++)
            Helpers.Run(drawRest);
        DrawRest();
        isDrawn.Wait(); // for strips that others have begun, not for threads that had no time yet
        picture.Dispose();
    }

    public void Dispose()
    {
        foreach (var strip in strips)
            strip.Dispose();
        recorder.Dispose();
    }

    private void DrawRest()
    {
        while (Interlocked.Increment(ref next) - 1 is var i && i < strips.Length)
        {
            strips[i].Canvas.DrawPicture(picture);
            if (Interlocked.Increment(ref drawn) == strips.Length)
                isDrawn.Set();
        }
    }
}
