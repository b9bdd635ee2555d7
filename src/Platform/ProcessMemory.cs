namespace Vorn.Tiel.Platform;

using System;
using System.Runtime.InteropServices;

/// <summary>
/// Keeps what the program takes from the machine near to what it uses. Pictures are made on all threads and come and go, and Linux gives
/// threads heaps of their own, which seldom give anything back: a third of the memory would lie idle.
/// </summary>
public static class ProcessMemory
{
    private const int MostHeaps = -8;
    private const int LeastOwnBlock = -3;
    private static bool isLimited;

    /// <summary>To be called before there are threads.</summary>
    public static void Limit()
    {
        isLimited = true;
        Try(static () =>
        {
            _ = SetOption(MostHeaps, 2);
            _ = SetOption(LeastOwnBlock, 20 << 10); // most pictures, so that they leave no holes
        });
    }

    /// <summary>
    /// Gives back what isn't used, in a program with a limit. It takes longer than a frame, so nothing should move meanwhile.
    /// </summary>
    public static void Clean()
    {
        if (!isLimited)
            return;

        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        Try(static () => _ = Trim(0));
    }

    private static void Try(Action act)
    {
        if (!OperatingSystem.IsLinux())
            return;

        try
        {
            act();
        }
        catch (EntryPointNotFoundException)
        {
            // other libraries than the usual one can't do it
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);

    [DllImport("libc", EntryPoint = "malloc_trim")]
    private static extern int Trim(nint kept);
}
