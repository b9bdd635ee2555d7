namespace Vorn.Tiel.Api;

using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>What a client sends when its player has read the letters of a picture.</summary>
public static class HumanProof
{
    private const string Prefix = "vtielh";

    /// <param name="securityNumber">The server's question.</param>
    /// <param name="sessionToken">Of the player who was asked.</param>
    public static string Create(int securityNumber, string sessionToken) =>
        Convert.ToHexStringLower(
            SHA1.HashData(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{Prefix}_{securityNumber}_{sessionToken}")))
        );
}
