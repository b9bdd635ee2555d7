namespace Vorn.CommonData;

using System;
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
    private static readonly Lock Writing = new();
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
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".tmp";
        lock (Writing)
        {
            using (var stream = new FileStream(temporary, Private))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }

            File.Move(temporary, path, overwrite: true);
        }
    }

    /// <inheritdoc cref="Write(string, ReadOnlySpan{byte})"/>
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>The whole content, or none when there is no such file.</summary>
    public static byte[]? Read(string path)
    {
        // Far cheaper than the exception, which comes all the same when the file goes in between.
        if (!File.Exists(path))
            return null;

        try
        {
            return File.ReadAllBytes(path);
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
