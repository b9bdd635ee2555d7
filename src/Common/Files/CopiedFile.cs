namespace Vorn.CommonData;

using System;
using System.IO;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;

/// <summary>
/// Text files that can't be had again. A crash can't damage them, as they are written whole or not at all; for what a disk or somebody may
/// do to them, there is a copy beside each of how it was before its last change.
/// </summary>
/// <remarks>
/// Whoever reads says what makes something of the text. Where that gives none, or fails with a <see cref="JsonException"/>, the text is damaged.
/// </remarks>
public static class CopiedFile
{
    /// <summary>Ends the name of the copy.</summary>
    private const string Before = ".before";

    /// <summary>Ends the name of a damaged file that is kept aside.</summary>
    private const string Damaged = ".damaged";

    /// <summary>Whether there is a file, or at least its copy.</summary>
    public static bool Exists(string path) => File.Exists(path) || File.Exists(path + Before);

    /// <summary>Creates the file or replaces it, and keeps what it held.</summary>
    /// <param name="path">The file.</param>
    /// <param name="text">What it holds from now on.</param>
    /// <param name="waits">Whether there is time to wait while somebody else has it open.</param>
    public static void Write(string path, string text, bool waits = true)
    {
        var isNew = !File.Exists(path);
        if (!isNew)
            Copy();
        StoredFile.Write(path, text, waits);
        if (isNew)
            Copy();

        void Copy() => HeldFile.Change(path + Before, copy => File.Copy(path, copy, overwrite: true), waits);
    }

    /// <summary>Deletes the file, and its copy first: otherwise that would take its place.</summary>
    public static void Delete(string path, bool waits = true)
    {
        foreach (var one in new[] { path + Before, path })
            if (File.Exists(one))
                HeldFile.Change(one, File.Delete, waits);
    }

    /// <summary>What the file says; if it is damaged or gone, what its copy says, which takes its place. None without either.</summary>
    public static T? Read<T>(string path, Func<string, T?> read)
        where T : class
    {
        if (!Exists(path))
            return null;
        if (ReadAlone(path, read) is { } value)
            return value;

        var saved = ReadCopy(path, read);
        Replace(path, saved is null ? null : StoredFile.ReadText(path + Before));
        return saved;
    }

    /// <summary>What the file itself says; none if it is damaged or missing.</summary>
    public static T? ReadAlone<T>(string path, Func<string, T?> read)
        where T : class
    {
        try
        {
            return StoredFile.ReadText(path) is { } text ? read(text) : null;
        }
        catch (System.Exception e) when (e is JsonException or InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>What the file said before its last change; none if that is damaged or missing, too.</summary>
    public static T? ReadCopy<T>(string path, Func<string, T?> read)
        where T : class => ReadAlone(path + Before, read);

    /// <summary>Keeps a damaged file aside, and puts something better in its place if there is anything.</summary>
    public static void Replace(string path, string? better)
    {
        var isGone = !File.Exists(path);
        try
        {
            if (!isGone)
                HeldFile.Change(path + Damaged, aside => File.Copy(path, aside, overwrite: true));
            if (better is null)
                HeldFile.Change(path, File.Delete);
            else
                StoredFile.Write(path, better);
        }
        catch (System.Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CommonLogger.Log(LogLevel.Warning, $"{path} is damaged, and nothing can be written in its place: {e.Message}");
            return;
        }

        var rest = better is null ? "Nothing could take its place." : "Something older, or what could be read, has taken its place.";
        CommonLogger.Log(
            LogLevel.Warning,
            isGone ? $"{path} was gone. {rest}" : $"{path} was damaged. {rest} What was left of it is in {path}{Damaged}."
        );
    }
}
