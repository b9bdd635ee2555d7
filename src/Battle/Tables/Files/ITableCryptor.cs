namespace Vorn.Table;

/// <summary>What stands between a table's text and its file.</summary>
public interface ITableCryptor
{
    string Encrypt(string text);
    string Decrypt(string text);
}

/// <summary>Leaves the text as it is, so that the files can be read and edited.</summary>
public sealed class EmptyTableCryptor : ITableCryptor
{
    public string Encrypt(string text) => text;

    public string Decrypt(string text) => text;
}
