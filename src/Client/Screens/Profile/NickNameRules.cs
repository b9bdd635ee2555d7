namespace Vorn.Tiel.UI;

/// <summary>What can be said of a player's name before the server is asked.</summary>
internal static class NickNameRules
{
    private const int Shortest = 2;
    private const int Longest = 10;

    /// <summary>Tags begin with "#", exact searches with a quotation mark.</summary>
    public static bool IsValid(string? nick) =>
        !string.IsNullOrWhiteSpace(nick)
        && nick.Length is >= Shortest and <= Longest
        && nick[0] is not ('#' or '"')
        && !char.IsWhiteSpace(nick[0]);
}
