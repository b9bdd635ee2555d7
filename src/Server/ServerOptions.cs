namespace Vorn.Tiel.Server;

using System;
using Vorn.CommonData;

/// <summary>Where a server keeps its players and how it is found.</summary>
/// <param name="Folder">Belongs to one server at a time.</param>
public sealed record ServerOptions(string Folder)
{
    /// <summary>The first port to try.</summary>
    public int Port { get; init; } = 18080;

    /// <summary>Stands before the names of the headers that clients send.</summary>
    public string HeaderPrefix { get; init; } = "X-GAME-";

    public TimeProvider Time { get; init; } = WakingTime.Shared;

    /// <summary>What chance decides. One with a seed makes the same happen again where all requests come in the same order.</summary>
    public Random Random { get; init; } = Random.Shared;

    /// <summary>How long a player waits for another before a computer player comes. Where nobody else is there, it comes at once.</summary>
    public TimeSpan MatchPatience { get; init; } = TimeSpan.FromSeconds(4);

    /// <summary>Whether computer players live here, for those who play alone.</summary>
    public bool HasResidents { get; init; }

    /// <summary>Whether developers may change themselves and the time, with requests below "cheat/".</summary>
    public bool AllowsCheats { get; init; }

    /// <summary>Whether new players learn the game first.</summary>
    public bool HasLessons { get; init; }
}
