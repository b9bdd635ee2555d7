namespace Vorn.Table;

using System;
using System.Security.Cryptography;
using System.Text;

/// <summary>Names the version of a table by its text.</summary>
public interface ITableHashGenerator
{
    string GenerateHash(string text);
}

/// <summary>MD5 of the UTF-8 text as 32 lowercase hexadecimal digits, as the table service computes it.</summary>
public sealed class TableMD5HashGenerator : ITableHashGenerator
{
    public string GenerateHash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
