namespace Vorn.ApiServerResponseMap;

using Vorn.CommonData;
using Vorn.Table;

/// <summary>Where records are kept from one run to the next.</summary>
/// <param name="persistentFolder">The folder in which this application may keep data.</param>
/// <param name="key128">The key of all cache files.</param>
public sealed class RecordCache(string persistentFolder, string key128)
{
    private readonly TableAES128Cryptor cryptor = new(key128);

    /// <summary>The file of one record. It belongs to nobody until a player has logged in.</summary>
    public RecordFile GetFile(string cacheName) => new(persistentFolder, cacheName, cryptor);
}

/// <summary>The enciphered text of one record, a file for each player.</summary>
public sealed class RecordFile(string persistentFolder, string cacheName, ITableCryptor cryptor)
{
    private CacheFileReference? file;

    public int? UserId { get; private set; }

    /// <summary>Turns to another player's file.</summary>
    public void Open(int userId)
    {
        UserId = userId;
        file = new CacheFileReference(persistentFolder, userId, cacheName);
    }

    /// <summary>The empty text when nothing was written yet. A damaged file fails.</summary>
    public string Read() => file?.Read() is { Length: > 0 } text ? cryptor.Decrypt(text) : "";

    public void Write(string text) => file?.Write(cryptor.Encrypt(text));

    public void Delete() => file?.Delete();
}
