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
    private const string Ending = ".json";

    private readonly string folder;

    /// <summary>On the disk as a whole, but not yet in their places.</summary>
    private readonly Dictionary<string, string> unfinished;

    /// <summary>Whether there is a promise on the disk. What it names may only change together with it.</summary>
    private bool isPromised;
    private bool isClosed;

    public DataFolder(string folder)
    {
        this.folder = folder;
        isPromised = File.Exists(Promise);
        unfinished = ReadPromise();
        Finish(waits: true);
    }

    private string Promise => Path.Join(folder, "unfinished.json");

    /// <summary>Makes sure that there is a folder, and names the files in it that were finished, also those of which only a copy is left.</summary>
    public IEnumerable<string> GetNames(string kind) =>
        Directory
            .CreateDirectory(Path.Join(folder, kind))
            .EnumerateFiles($"*{Ending}*")
            .Select(file => file.Name)
            .Concat(unfinished.Keys.Where(name => Path.GetDirectoryName(name) == kind).Select(name => Path.GetFileName(name)))
            .Select(name => name[..name.IndexOf(Ending, StringComparison.Ordinal)]);

    /// <summary>Whether there is such a file, or at least a copy.</summary>
    public bool Has(string name) => unfinished.ContainsKey(name) || CopiedFile.Exists(Path.Join(folder, name));

    /// <summary>What a file holds; none if it is damaged.</summary>
    public JsonData? Read(string name) =>
        unfinished.TryGetValue(name, out var text) ? ReadObject(text) : CopiedFile.ReadAlone(Path.Join(folder, name), ReadObject);

    /// <summary>What a file held before its last change; none if that is damaged, too.</summary>
    public JsonData? ReadCopy(string name) => CopiedFile.ReadCopy(Path.Join(folder, name), ReadObject);

    /// <summary>Keeps a damaged file aside, and puts something better in its place if there is anything.</summary>
    public void Replace(string name, string? better)
    {
        if (!isClosed)
            CopiedFile.Replace(Path.Join(folder, name), better);
    }

    /// <summary>From now on the files belong to the next server, also if something is still read.</summary>
    public void Close() => isClosed = true;

    /// <summary>Writes files, each by its name: all of them, or none. Those that somebody else has open get into their places later.</summary>
    /// <exception cref="IOException">The disk is full, or the like. Nothing has changed.</exception>
    public void Write(IReadOnlyDictionary<string, string> files)
    {
        Finish();
        if (!isPromised && files.Count == 1 && TryPut(files.First(), waits: false))
            return;

        var promise = new JsonData(JsonType.Object);
        foreach (var (name, text) in unfinished.Concat(files))
            promise[name] = text;
        StoredFile.Write(Promise, promise.ToJson());
        isPromised = true;
        foreach (var (name, text) in files)
            unfinished[name] = text;
        Finish();
    }

    private static JsonData? ReadObject(string text) => VornJsonMapper.ToObject(text) is { IsObject: true } file ? file : null;

    /// <summary>Without a promise that can be read, all files are as they were before it.</summary>
    private Dictionary<string, string> ReadPromise()
    {
        if (!File.Exists(Promise))
            return [];
        if (CopiedFile.ReadAlone(Promise, ReadObject) is { } promise && promise.Members.Values.All(text => text is { IsString: true }))
            return promise.Members.ToDictionary(file => file.Key, file => file.Value!.GetString());

        CopiedFile.Replace(Promise, null);
        return [];
    }

    /// <summary>Puts into their places what can be put there now.</summary>
    private void Finish(bool waits = false)
    {
        if (!isPromised)
            return;

        try
        {
            foreach (var file in unfinished)
                if (TryPut(file, waits))
                    unfinished.Remove(file.Key);
            if (unfinished.Count > 0)
                return;

            HeldFile.Change(Promise, File.Delete, waits);
            isPromised = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!HeldFile.Explains(e))
                CommonLogger.Log(LogLevel.Warning, $"The server goes on with its files when it writes again: {e.Message}");
        }
    }

    /// <returns>False while somebody else has the file open.</returns>
    private bool TryPut(KeyValuePair<string, string> file, bool waits)
    {
        try
        {
            CopiedFile.Write(Path.Join(folder, file.Key), file.Value, waits);
            return true;
        }
        catch (Exception e) when (HeldFile.Explains(e))
        {
            return false;
        }
    }
}
