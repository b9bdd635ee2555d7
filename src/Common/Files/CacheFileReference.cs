namespace Vorn.CommonData;

using System.IO;

/// <summary>A small text file that one part of the game keeps for itself, mostly one for each user.</summary>
public class CacheFileReference
{
    private readonly string cacheFilePath;

    /// <param name="persistentFolder">The folder in which this application may keep data.</param>
    public CacheFileReference(string persistentFolder, int userId, string fileName)
        : this(persistentFolder, $"{userId}_{fileName}") { }

    /// <inheritdoc cref="CacheFileReference(string, int, string)"/>
    public CacheFileReference(string persistentFolder, string fileName) => cacheFilePath = Path.Join(persistentFolder, "Caches", fileName);

    public void Write(string data) => StoredFile.Write(cacheFilePath, data);

    /// <summary>The whole text; the empty text when nothing was written yet.</summary>
    public string Read() => StoredFile.ReadText(cacheFilePath) ?? "";

    public void Delete()
    {
        if (File.Exists(cacheFilePath))
            File.Delete(cacheFilePath);
    }

    public override string ToString() => cacheFilePath;
}
