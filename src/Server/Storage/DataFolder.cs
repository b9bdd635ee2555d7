namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;

/// <summary>
/// The folder in which the server keeps everything. Files that are written together change together: what was given to one player and
/// taken from another is on the disk for both or for neither, whenever the server dies.
/// </summary>
internal sealed class DataFolder
{
    private readonly string folder;

    /// <summary>On the disk as a whole, but not yet in their places.</summary>
    private IReadOnlyDictionary<string, string> unfinished;

    public DataFolder(string folder)
    {
        this.folder = folder;
        unfinished = VornJsonMapper
            .ToObject(StoredFile.ReadText(Promise) ?? "{}")!
            .Members.ToDictionary(file => file.Key, file => file.Value!.GetString());
        Finish();
    }

    private string Promise => Path.Join(folder, "unfinished.json");

    /// <summary>Makes sure that there is a folder, and names the files in it that were finished.</summary>
    public IEnumerable<string> GetNames(string kind) =>
        Directory
            .CreateDirectory(Path.Join(folder, kind))
            .EnumerateFiles("*.json")
            .Select(file => Path.GetFileNameWithoutExtension(file.Name));

    /// <summary>The text of a file; none when there is no such file.</summary>
    public string? Read(string name) => unfinished.GetValueOrDefault(name) ?? StoredFile.ReadText(Path.Join(folder, name));

    /// <summary>Writes files, each by its name: all of them, or none.</summary>
    /// <exception cref="IOException">The disk is full, or the like. Nothing has changed.</exception>
    public void Write(IReadOnlyDictionary<string, string> files)
    {
        Finish();
        if (files.Count == 1)
        {
            var (name, text) = files.First();
            StoredFile.Write(Path.Join(folder, name), text);
            return;
        }

        var promise = new JsonData(JsonType.Object);
        foreach (var (name, text) in files)
            promise[name] = text;
        StoredFile.Write(Promise, promise.ToJson());
        unfinished = files;
        try
        {
            Finish();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CommonLogger.Log(LogLevel.Warning, $"The server goes on with its files when it writes again: {e.Message}");
        }
    }

    private void Finish()
    {
        if (unfinished.Count == 0)
            return;

        foreach (var (name, text) in unfinished)
            StoredFile.Write(Path.Join(folder, name), text);
        File.Delete(Promise);
        unfinished = new Dictionary<string, string>();
    }
}
