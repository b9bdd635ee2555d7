namespace Vorn.CommonData;

using System;
using System.Security.Cryptography;
using System.Text;

/// <summary>Digests of a text's UTF-8 bytes in lower-case hexadecimal, as the servers compare them. None of them protects a secret.</summary>
public static class CryptographyHelper
{
    public static string Md5Sum(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static string Sha1Sum(string text) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(text)));
}
