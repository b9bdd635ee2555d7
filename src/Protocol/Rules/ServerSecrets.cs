namespace Vorn.Tiel.Rules;

using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// What players tell a server to prove who they are, made so that it is worth nothing to any other. Only the game's own server hears a secret
/// as it is; all others get one that is derived from it and from the address to which it is sent.
/// </summary>
/// <remarks>
/// A server may claim to be another, and pass on all that it hears. So nothing that it says of itself counts here, only where the client really
/// goes. One server may still have several addresses: it takes another port when its own is taken, and it may know a guest's plain secret from
/// times when all were told that. Then guests prove that they are known there. A proof is made of what the server has kept and of both
/// addresses, the one of then and the one of now, and a server takes only proofs for its own: nobody can pass one on, nor have a player ready
/// for somebody who comes later.
/// </remarks>
public static class ServerSecrets
{
    private const int Iterations = 100_000;

    /// <summary>
    /// The same for all ways to write an address, but not for those that lead to the same machine: at each of its names, "localhost" among them,
    /// somebody else may listen.
    /// </summary>
    public static string Normalise(string address)
    {
        var uri = new Uri(address);
        var host = uri.HostNameType == UriHostNameType.IPv6 ? uri.Host : uri.IdnHost; // the other one has no brackets
        return string.Create(CultureInfo.InvariantCulture, $"{uri.Scheme}://{host}:{uri.Port}{uri.AbsolutePath.TrimEnd('/')}");
    }

    /// <summary>A guest's secret for one server.</summary>
    public static string Derive(string secret, string address) => Sign(secret, $"guest at {Normalise(address)}");

    /// <summary>A password for one server. People choose passwords that can be guessed, so each guess has to take its time.</summary>
    public static string DerivePassword(string account, string password, string address) =>
        Convert.ToHexStringLower(
            Rfc2898DeriveBytes.Pbkdf2(
                password,
                Encoding.UTF8.GetBytes($"{account.Trim().ToLowerInvariant()} at {Normalise(address)}"),
                Iterations,
                HashAlgorithmName.SHA256,
                SHA256.HashSizeInBytes
            )
        );

    /// <summary>Under what a server keeps an account.</summary>
    public static string Hash(int platform, string secret) =>
        Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{platform}:{secret}")))
        );

    /// <summary>Shows a server that it knows an account.</summary>
    /// <param name="hash">Under what it keeps that.</param>
    /// <param name="before">The address for which the account's secret was derived; empty for a plain one.</param>
    /// <param name="address">Where the server is now.</param>
    public static string Prove(string hash, string before, string address) =>
        Sign(hash, $"known at {Normalise(address)}, before at {(before.Length > 0 ? Normalise(before) : "")}");

    private static string Sign(string key, string text) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(text)));
}
