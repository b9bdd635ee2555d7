namespace Vorn.Table;

using System;
using System.IO;
using System.Linq;

/// <summary>Where the tables' files lie, how they are enciphered and how much one download may hold.</summary>
/// <param name="PersistentFolder">The folder in which this application may keep data.</param>
/// <param name="Key128">16 ASCII characters, shared with the records that the client keeps of the server's answers.</param>
public sealed record TableSetting(string PersistentFolder, string Key128)
{
    /// <summary>The folder of the files within the persistent folder.</summary>
    public string LocalCacheDirectory { get; init; } = "const_tables";

    /// <summary>A download stays below this sum of table sizes, in bytes, unless its first table alone is larger.</summary>
    public int MaxPatchSize { get; init; } = 1_000_000;

    public string LocalCachePath => Path.Join(PersistentFolder, LocalCacheDirectory);

    /// <summary>The folder for the tables of a recorded battle, named by their main hash.</summary>
    /// <remarks>The hash comes out of a replay file, so anything that could lead elsewhere is refused.</remarks>
    public string GetRecordedPath(string mainHash) =>
        IsMainHash(mainHash)
            ? Path.Join(LocalCachePath, mainHash)
            : throw new ArgumentException("A main hash has 32 lowercase hexadecimal digits.", nameof(mainHash));

    public static bool IsMainHash(string text) => text.Length == 32 && text.All(char.IsAsciiHexDigitLower);
}
