namespace Vorn.Table;

using System;
using System.Security.Cryptography;
using System.Text;

/// <summary>AES-128 as Base64 text. The records that the client keeps of the server's answers lie in the same form under the same key.</summary>
public sealed class TableAES128Cryptor : ITableCryptor, IDisposable
{
    private readonly byte[] key;
    private readonly Aes aes = Aes.Create();

    /// <param name="key128">16 ASCII characters; key and initialisation vector of every file.</param>
    public TableAES128Cryptor(string key128)
    {
        if (key128.Length != 16 || !Ascii.IsValid(key128))
            throw new ArgumentException("The key of the cache files must have 16 ASCII characters.", nameof(key128));

        key = Encoding.ASCII.GetBytes(key128);
        aes.Key = key;
    }

    public string Encrypt(string text) => Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), key));

    public string Decrypt(string text) => Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(text), key));

    public void Dispose() => aes.Dispose();
}
