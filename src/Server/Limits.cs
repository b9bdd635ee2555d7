namespace Vorn.Tiel.Server;

using System;

/// <summary>
/// What nobody who plays ever reaches. Whatever goes beyond is dropped or refused, so that one client can't take from the others what all of
/// them need.
/// </summary>
internal static class Limits
{
    /// <summary>
    /// Everybody's time: requests of one player. A login with all that its windows ask for may come at once, and so may a very quick player.
    /// </summary>
    public const int RequestsPerTenSeconds = 200;

    /// <summary>
    /// How long whoever asks for more waits for the refusal: thousands of refusals a second would take the time that the game needs to draw.
    /// </summary>
    public static readonly TimeSpan Rest = TimeSpan.FromSeconds(1);

    /// <summary>Everybody's time: what one player says in the lobby or in the chat.</summary>
    public const int LineRequestsPerSecond = 20;

    /// <summary>Everybody's time: what all together ask without a session. A thousand who come at once ask less.</summary>
    public const int VisitorsRequestsPerSecond = 1000;

    /// <summary>Everybody's time, and the disk: new players and accounts. A thousand may come at once, but not again and again.</summary>
    public const int NewcomersPerHour = 1200;

    /// <summary>Other people's attention: how often one player asks strangers for something, such as friendship, and how often one is asked.</summary>
    public const int ApproachesPerMinute = 20;

    /// <summary>The clan's board, which forgets its oldest lines.</summary>
    public const int LinesPerTenSeconds = 10;

    /// <summary>The battle's time: whoever comes back gets all of it anew, and the others are told.</summary>
    public const int ReturnsPerMinute = 10;

    /// <summary>The battle's time, and whatever all who play it are told of.</summary>
    public const int BattleRequestsPerSecond = 50;

    /// <summary>The disk: each request is written into the battle's diary. The game's have ten bytes.</summary>
    public const int BattleRequestBytes = 256;

    /// <summary>Emoticons and phrases: the other player's screen and ears.</summary>
    public const int GreetingsPerSecond = 2;

    /// <summary>
    /// Open files, of which some systems let a process have 4,096: so many lines may belong to players. The game has one to each of the server's
    /// ports and one to its chat.
    /// </summary>
    public const int Players = 2400;

    /// <summary>Lines of one player to the same port: the one that the game uses, and a few that it has just given up.</summary>
    public const int LinesPerPlayer = 4;

    /// <summary>Open files: lines of whoever hasn't proved to be a player, or asks too often.</summary>
    public const int Strangers = 1500;

    /// <inheritdoc cref="Strangers"/>
    public static readonly TimeSpan StrangersPatience = TimeSpan.FromSeconds(10);

    /// <summary>
    /// How long a line waits for the next request. Clients keep theirs for a minute, and whoever asks at the moment when the server hangs up
    /// gets no answer.
    /// </summary>
    public static readonly TimeSpan IdlePatience = TimeSpan.FromMinutes(2);

    /// <summary>Memory: what waits for somebody who hasn't logged in and doesn't read.</summary>
    public const int BytesForStrangers = 64 * 1024;

    /// <summary>Memory: what waits for a player who doesn't read. A battle's state and its changes of a minute are less.</summary>
    public const int BytesForPlayers = 4 * 1024 * 1024;

    /// <summary>Memory: what a client may say at once over a socket.</summary>
    public const int FrameBytes = 64 * 1024;

    /// <summary>Memory: the headers of a request.</summary>
    public const int HeaderBytes = 32 * 1024;

    /// <summary>The disk, and everybody's time: what a player's clients leave here is written anew with each of their requests.</summary>
    public const int ClientCacheLetters = 64 * 1024;

    /// <summary>Accounts whose passwords somebody guesses. Further tries have to wait: one of them may be the owner's.</summary>
    public const int PasswordsPerMinute = 10;

    /// <summary>How long such a try waits for its answer.</summary>
    public static readonly TimeSpan PasswordPatience = TimeSpan.FromSeconds(3);

    /// <summary>
    /// Tries on one account that may wait at the same time. With more, the ten thousand usual passwords would take little more than an hour;
    /// with fewer, one try a second would keep the owner out.
    /// </summary>
    public const int WaitingPasswords = 3;

    /// <summary>Everybody's time: brackets, names and values in a request. To ask for all tables takes half as many.</summary>
    public const int Tokens = 1200;

    /// <summary>Memory and time: a request's body. The longest brings what a client leaves here.</summary>
    public const int BodyBytes = 2 * ClientCacheLetters;
}
