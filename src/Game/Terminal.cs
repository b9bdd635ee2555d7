namespace Vorn.Tiel;

using System;
using System.Runtime.InteropServices;

/// <summary>On Windows the game has no terminal of its own, or each start would open one beside the window.</summary>
internal static class Terminal
{
    private const int OfParent = -1;

    /// <summary>Who starts the game from a terminal reads there what it says. To be called before anything is written.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            _ = AttachConsole(OfParent);
    }

    [DllImport("kernel32")]
    private static extern int AttachConsole(int process);
}
