namespace Vorn.CommonData;

using System.IO;
using System.Threading;
using Vorn.CommonData.Enum;

/// <summary>All that writes fails while the disk is full, but it is one thing to tell.</summary>
public static class FullDisk
{
    private const int Unix = 28;
    private const int Windows = unchecked((int)0x80070070);

    private static int isTold;

    /// <summary>Whether that is why something failed. The log hears of it once in a run, and needs no other line.</summary>
    public static bool Explains(System.Exception? failure)
    {
        if (failure?.GetBaseException() is not IOException { HResult: Unix or Windows } full)
            return false;

        if (Interlocked.Exchange(ref isTold, 1) == 0)
            CommonLogger.Log(LogLevel.Warning, $"The disk is full, and nothing can be saved before there is room. ({full.Message})");
        return true;
    }
}
