namespace Vorn.Tiel.Server;

using System.Collections.Concurrent;
using System.Linq;

/// <summary>
/// Whoever has proved who they are since the server began. To look at the players themselves one has to wait for everybody else's requests;
/// these may be asked at any time, so that it costs next to nothing to refuse whoever asks too often.
/// </summary>
internal sealed class Acquaintances
{
    /// <summary>Whoever gives a battle up at once hasn't played.</summary>
    private const int LeastSeconds = 30;

    private readonly ConcurrentDictionary<int, (string Token, Caller Caller)> known = new();

    /// <summary>None for a token that nobody has come with yet.</summary>
    public Caller? Find(string sessionToken) =>
        known.TryGetValue(Player.GetId(sessionToken), out var one) && one.Token == Player.Hash(sessionToken) ? one.Caller : null;

    /// <summary>Notes who has proved to be whom.</summary>
    public Caller Meet(Player player, string sessionToken)
    {
        var hasPlayed = player.Battles.Keys.Any(id =>
            player.Battles[id] is var battle && battle.EndTime - battle.BeginTime >= LeastSeconds
        );
        var caller = new Caller(player.Id, hasPlayed);
        known[player.Id] = (Player.Hash(sessionToken), caller);
        return caller;
    }

    /// <summary>A session has ended.</summary>
    public void Forget(int idUser) => known.TryRemove(idUser, out _);
}
