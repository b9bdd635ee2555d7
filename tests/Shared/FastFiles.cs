namespace Vorn.Tiel;

using System;
using System.IO;
using System.Runtime.CompilerServices;

/// <summary>Temporary files lie in memory where the system has a folder for that: servers write thousands, and wait for each to reach the disk.</summary>
internal static class FastFiles
{
    private const string InMemory = "/dev/shm";
    private const string Setting = "TMPDIR";
    private const long Enough = 2L << 30;

    [ModuleInitializer]
    internal static void Use()
    {
        if (
            Environment.GetEnvironmentVariable(Setting) is not null
            || !Directory.Exists(InMemory)
            || new DriveInfo(InMemory).AvailableFreeSpace <= Enough
        )
            return;

        try
        {
            File.Create(Path.Join(InMemory, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose).Dispose();
            Environment.SetEnvironmentVariable(Setting, InMemory);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Not everybody may write there.
        }
    }
}
