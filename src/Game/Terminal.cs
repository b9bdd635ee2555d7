namespace Vorn.Tiel;

using System;
using System.IO;
using System.Runtime.InteropServices;
using System.Text;

/// <summary>On Windows the game has no terminal of its own, or each start would open one beside the window.</summary>
internal static class Terminal
{
    private const int OfParent = -1;

    /// <summary>Who starts the game from a terminal reads there what it says. To be called before anything is written.</summary>
    public static void Join()
    {
        if (!OperatingSystem.IsWindows())
            return;

        _ = AttachConsole(OfParent);
        try
        {
            Console.OutputEncoding = new UTF8Encoding(false); // or Korean is written as question marks
        }
        catch (IOException)
        {
            // There is no terminal, or it can't.
        }
    }

    [DllImport("kernel32")]
    private static extern int AttachConsole(int process);
}
