namespace Vorn.Tiel.Server;

/// <summary>
/// What nobody who plays ever reaches. Whatever goes beyond is dropped or refused, so that one client can't take from the others what all of
/// them need.
/// </summary>
internal static class Limits
{
    /// <summary>The battle's time, and whatever all who play it are told of.</summary>
    public const int BattleRequestsPerSecond = 50;

    /// <summary>Emoticons and phrases: the other player's screen and ears.</summary>
    public const int GreetingsPerSecond = 2;
}
