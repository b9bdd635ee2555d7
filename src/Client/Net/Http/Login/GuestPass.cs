namespace Vorn.Tiel.Http;

using System;
using System.Linq;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <summary>Makes of a guest's secret what a server may hear that isn't the game's own.</summary>
public sealed class GuestPass(Preferences preferences)
{
    private const string Servers = "GUEST_SERVERS";
    private const int MostServers = 8;
    private const int Platform = (int)AuthProcessor.EPlatformLoginType.Portal;

    /// <returns>The secret for this server, and proofs by which it finds a guest whom it knows under another one.</returns>
    public (string Secret, string Proofs) Show(string secret, string address)
    {
        var here = ServerSecrets.Normalise(address);
        var others = preferences
            .GetText(Servers)
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Where(other => other != here && Uri.TryCreate(other, UriKind.Absolute, out _))
            .ToArray();
        preferences.Set(Servers, string.Join('\n', others.Append(here).TakeLast(MostServers)));
        return (ServerSecrets.Derive(secret, here), string.Join(',', others.Prepend("").Select(Prove)));

        string Prove(string before)
        {
            var told = before.Length > 0 ? ServerSecrets.Derive(secret, before) : secret;
            return ServerSecrets.Prove(ServerSecrets.Hash(Platform, told), before, here);
        }
    }
}
