namespace Vorn.CommonData;

using System;
using System.Diagnostics;
using System.IO;
using System.Threading;

/// <summary>
/// Windows lets nobody replace, move or delete a file that somebody else has open, and virus scanners, backups and indexers look into each one
/// that changes. They are soon done, so whoever changes a file that the game keeps does it through here, and waits. Files that came back from a
/// backup may be write-protected; that is taken off them.
/// </summary>
public static class HeldFile
{
    /// <summary>Nobody looks longer into a small file.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    /// <summary>Whether something failed because somebody else has the file open at this moment.</summary>
    public static bool Explains(System.Exception failure)
    {
        const int windows = unchecked((int)0x80070000);
        const int sharing = windows | 32;
        const int locked = windows | 33;
        const int notEmpty = windows | 145; // a folder whose last file goes when somebody has read it
        const int beingDeleted = windows | 303;
        const int mapped = windows | 1224;
        const int linux = 11;
        const int mac = 35;
        return OperatingSystem.IsWindows()
            ? failure is UnauthorizedAccessException or IOException { HResult: sharing or locked or notEmpty or beingDeleted or mapped }
            : failure is IOException { HResult: linux or mac }; // only other windows of the game
    }

    /// <summary>Creates a file, changes or deletes it.</summary>
    /// <param name="path">The file.</param>
    /// <param name="change">Leaves everything as it was when it fails.</param>
    /// <param name="waits">Otherwise it is tried once, for whoever has no time.</param>
    public static T Change<T>(string path, Func<string, T> change, bool waits = true)
    {
        if (!OperatingSystem.IsWindows()) // where such a folder only has a look of its own
            Unprotect(new DirectoryInfo(Path.GetDirectoryName(Path.GetFullPath(path))!));
        Unprotect(new FileInfo(path));
        return Await(() => change(path), waits);
    }

    /// <inheritdoc cref="Change{T}(string, Func{string, T}, bool)"/>
    public static void Change(string path, Action<string> change, bool waits = true) =>
        Change(
            path,
            path =>
            {
                change(path);
                return true;
            },
            waits
        );

    /// <summary>Does something with a file, again and again while others have it open.</summary>
    /// <param name="change">Leaves everything as it was when it fails.</param>
    /// <param name="waits">Otherwise it is tried once, for whoever has no time.</param>
    public static T Await<T>(Func<T> change, bool waits = true)
    {
        var start = Stopwatch.GetTimestamp();
        for (var pause = 1; ; pause = Math.Min(2 * pause, 32))
            try
            {
                return change();
            }
            catch (System.Exception e) when (waits && Explains(e) && Stopwatch.GetElapsedTime(start) < Patience)
            {
                Thread.Sleep(pause);
            }
    }

    /// <inheritdoc cref="Await{T}(Func{T}, bool)"/>
    public static void Await(Action change, bool waits = true) =>
        Await(
            () =>
            {
                change();
                return true;
            },
            waits
        );

    private static void Unprotect(FileSystemInfo one)
    {
        if (!one.Exists || !one.Attributes.HasFlag(FileAttributes.ReadOnly))
            return;

        try
        {
            one.Attributes &= ~FileAttributes.ReadOnly;
        }
        catch (System.Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It isn't ours. The change says what follows from that.
        }
    }
}
