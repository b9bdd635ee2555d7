namespace Vorn.Tiel;

using System;
using System.Runtime.InteropServices;

/// <summary>
/// Linux gives many threads a heap of their own and seldom takes memory back. Pictures are made on all threads and come and go, so a third
/// of the game's memory would lie idle.
/// </summary>
internal static class NativeHeap
{
    private const int MostHeaps = -8;
    private const int LeastOwnBlock = -3;

    /// <summary>To be called before there are threads.</summary>
    public static void KeepSmall()
    {
        if (!OperatingSystem.IsLinux())
            return;

        try
        {
            _ = SetOption(MostHeaps, 2);
            _ = SetOption(LeastOwnBlock, 64 << 10);
        }
        catch (EntryPointNotFoundException)
        {
            // other libraries than the usual one have no such options
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
