namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;

/// <summary>
/// Who has a line to the server. Places belong to players, not to lines: whoever opens many takes them only from themselves. Nobody is turned
/// away at the door, for it may be somebody who plays; another one makes room instead, always the one who loses least by it.
/// </summary>
internal sealed class Places
{
    private readonly Lock gate = new();
    private readonly Dictionary<(object Port, int IdUser), List<Place>> owned = [];

    /// <summary>By <see cref="Rank"/>, each from the one who has waited longest.</summary>
    private readonly LinkedList<Place>[] lines =
    [
        [],
        [],
        [],
        [],
    ];

    /// <summary>In the order in which they make room. The first two share one part of all places, the others the rest.</summary>
    internal enum Rank
    {
        /// <summary>Has asked too often, and waits to be told so.</summary>
        Pest,

        /// <summary>Hasn't said yet what they want, or who they are.</summary>
        Stranger,

        /// <summary>Proved to be a player, but one who has never played: there may be any number of them in no time.</summary>
        Newcomer,
        Player,
    }

    /// <summary>Gives a place to somebody who comes.</summary>
    /// <param name="port">Where they come. The game has one line to each.</param>
    /// <param name="time">The clock of their patience.</param>
    /// <param name="close">Ends the line.</param>
    /// <param name="patience">How long they may say nothing, from now on; for ever if that isn't said.</param>
    public Place Take(object port, TimeProvider time, Action close, TimeSpan? patience = null)
    {
        var place = new Place(this, port, time, close);
        place.Expect(patience);
        Put(place, Rank.Stranger, 0);
        return place;
    }

    /// <summary>Puts a line behind all others of its rank.</summary>
    public void Put(Place place, Rank rank, int idUser)
    {
        Place? last;
        lock (gate)
        {
            if (place.HasEnded)
                return;

            Remove(place);
            lines[(int)rank].AddLast(place.Node);
            place.IdUser = idUser;
            last = (idUser > 0 ? AddOwned(place) : null) ?? FindLast(rank);
        }

        last?.End();
    }

    /// <returns>Not if it has left already.</returns>
    public bool Leave(Place place)
    {
        lock (gate)
        {
            if (place.HasEnded)
                return false;

            Remove(place);
            return place.HasEnded = true;
        }
    }

    /// <returns>The player's oldest line, if they have too many.</returns>
    private Place? AddOwned(Place place)
    {
        var key = (place.Port, place.IdUser);
        if (!owned.TryGetValue(key, out var own))
            owned[key] = own = [];
        own.Add(place);
        return own.Count > Limits.LinesPerPlayer ? own[0] : null;
    }

    /// <returns>Who makes room in the part of a rank, if it is full.</returns>
    private Place? FindLast(Rank rank)
    {
        var (low, high, most) =
            rank <= Rank.Stranger ? (Rank.Pest, Rank.Stranger, Limits.Strangers) : (Rank.Newcomer, Rank.Player, Limits.Players);
        var (first, second) = (lines[(int)low], lines[(int)high]);
        return first.Count + second.Count <= most ? null
            : first.First is { } next ? next.Value
            : high == Rank.Player ? FindNewestPlayer()
            : second.First!.Value;
    }

    /// <summary>
    /// Not who has waited longest: that would be whoever plays, for a battle has one line from its beginning to its end. Hundreds of guests can be
    /// made within a day, and play for half a minute each, but they all come after the players who were here before.
    /// </summary>
    private Place FindNewestPlayer() => owned.MaxBy(static own => own.Key.IdUser).Value[0];

    private void Remove(Place place)
    {
        place.Node.List?.Remove(place.Node);
        var key = (place.Port, place.IdUser);
        if (place.IdUser > 0 && owned[key].Remove(place) && owned[key].Count == 0)
            owned.Remove(key);
    }
}
