namespace Vorn.CommonData;

using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using Vorn.CommonData.Enum;

/// <summary>A small text file that one part of the game keeps for itself, mostly one for each user.</summary>
/// <remarks>It is written between two pictures. Where somebody else has the file open, a thread of its own waits for that.</remarks>
public class CacheFileReference
{
    /// <summary>What is to be in files that others have open, by their paths; none where the file is to go.</summary>
    private static readonly Dictionary<string, string?> Late = [];

    private readonly string cacheFilePath;

    /// <param name="persistentFolder">The folder in which this application may keep data.</param>
    public CacheFileReference(string persistentFolder, int userId, string fileName)
        : this(persistentFolder, $"{userId}_{fileName}") { }

    /// <inheritdoc cref="CacheFileReference(string, int, string)"/>
    public CacheFileReference(string persistentFolder, string fileName) => cacheFilePath = Path.Join(persistentFolder, "Caches", fileName);

    public void Write(string data) => Change(data);

    /// <summary>The whole text; the empty text when nothing was written yet.</summary>
    public string Read()
    {
        lock (Late)
            if (Late.TryGetValue(cacheFilePath, out var late))
                return late ?? "";
        return Get(cacheFilePath) ?? "";
    }

    public void Delete() => Change(null);

    public override string ToString() => cacheFilePath;

    protected virtual string? Get(string path) => StoredFile.ReadText(path);

    /// <param name="path">The file.</param>
    /// <param name="data">None deletes it.</param>
    /// <param name="waits">Whether there is time to wait while somebody else has it open.</param>
    protected virtual void Put(string path, string? data, bool waits)
    {
        if (data is not null)
            StoredFile.Write(path, data, waits);
        else if (File.Exists(path))
            HeldFile.Change(path, File.Delete, waits);
    }

    private void Change(string? data)
    {
        lock (Late)
        {
            if (!Late.ContainsKey(cacheFilePath))
                try
                {
                    Put(cacheFilePath, data, waits: false);
                    return;
                }
                catch (System.Exception e) when (HeldFile.Explains(e))
                {
                    new Thread(PutLate) { Name = "wait for a cache file" }.Start(); // the program doesn't end before it
                }

            Late[cacheFilePath] = data;
        }
    }

    private void PutLate()
    {
        while (true)
        {
            string? data;
            lock (Late)
                data = Late[cacheFilePath];
            try
            {
                Put(cacheFilePath, data, waits: true);
            }
            catch (System.Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (!FullDisk.Explains(e))
                    CommonLogger.Log(LogLevel.Warning, $"{this} keeps what it held: {e.Message}");
            }

            lock (Late)
                if (ReferenceEquals(Late[cacheFilePath], data) && Late.Remove(cacheFilePath))
                    return;
        }
    }
}
