namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Concurrent;
using System.Threading.Tasks;

/// <summary>Makes pictures beside the frames. The next frame takes them in, so that nobody here waits for who draws, nor the other way round.</summary>
internal static class PictureMaker
{
    private static readonly Workshop Workshop = new("make pictures", Math.Max(1, Environment.ProcessorCount - 1));
    private static readonly ConcurrentQueue<Action> Made = new();

    /// <param name="make">Makes a picture, and returns how to keep it.</param>
    public static Task Run(Func<Action> make) => Workshop.Run(() => Made.Enqueue(make()));

    /// <summary>Keeps all that was made meanwhile.</summary>
    public static void TakeIn()
    {
        while (Made.TryDequeue(out var keep))
            keep();
    }
}
