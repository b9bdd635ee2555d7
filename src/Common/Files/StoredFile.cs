namespace Vorn.CommonData;

using System;
using System.Collections.Concurrent;
using System.IO;
using System.Text;
using System.Threading;

/// <summary>
/// Files that must survive a crash: whoever reads one finds the old content or the new, never half of it. Other users of the machine can't
/// read them, for some hold what proves who a player is.
/// </summary>
public static class StoredFile
{
    private static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>A lock for each file: whoever waits for one keeps nobody from another.</summary>
    private static readonly ConcurrentDictionary<string, Lock> Writing = new();

    private static readonly FileStreamOptions Private = new()
    {
        Mode = FileMode.Create,
        Access = FileAccess.Write,
        Share = FileShare.None,
        BufferSize = 0,
    };

    static StoredFile()
    {
        if (!OperatingSystem.IsWindows())
            Private.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    }

    /// <summary>Creates the file, with its folders, or replaces it.</summary>
    /// <param name="path">The file.</param>
    /// <param name="content">What it holds from now on.</param>
    /// <param name="waits">Whether there is time to wait while somebody else has it open. Otherwise it fails as <see cref="HeldFile"/> explains.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool waits = true)
    {
        path = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = path + ".tmp";
        lock (Writing.GetOrAdd(path, static _ => new Lock()))
        {
            using (var stream = HeldFile.Change(temporary, static path => new FileStream(path, Private), waits))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }

            try
            {
                HeldFile.Change(path, path => File.Move(temporary, path, overwrite: true), waits);
            }
            catch (FileNotFoundException)
            {
                // Another window has written the same file since, and put it in its place.
            }
        }
    }

    /// <inheritdoc cref="Write(string, ReadOnlySpan{byte}, bool)"/>
    public static void Write(string path, string text, bool waits = true) => Write(path, Encoding.UTF8.GetBytes(text), waits);

    /// <summary>The whole content, or none when there is no such file.</summary>
    public static byte[]? Read(string path)
    {
        // Far cheaper than the exception, which comes all the same when the file goes in between.
        if (!File.Exists(path))
            return null;

        try
        {
            return HeldFile.Await(() => File.ReadAllBytes(path));
        }
        catch (System.Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    /// <summary>The whole text, or none when there is no such file. Bytes that are no text fail: the disk has damaged the file.</summary>
    public static string? ReadText(string path)
    {
        if (Read(path) is not { } content)
            return null;

        try
        {
            return Utf8.GetString(content);
        }
        catch (DecoderFallbackException e)
        {
            throw new InvalidDataException($"{path} is damaged: it holds no UTF-8 text", e);
        }
    }
}
