namespace Vorn.Tiel.Rules;

using System.Diagnostics.CodeAnalysis;
using System.Linq;

/// <summary>What players may call themselves.</summary>
public static class NickNameRules
{
    private const int Shortest = 2;
    private const int Longest = 10;

    /// <summary>Tags begin with "#", exact searches with a quotation mark.</summary>
    public static bool IsValid([NotNullWhen(true)] string? nick) =>
        !string.IsNullOrWhiteSpace(nick)
        && nick.Length is >= Shortest and <= Longest
        && nick[0] is not ('#' or '"')
        && !char.IsWhiteSpace(nick[0])
        && nick.EnumerateRunes().All(PlayerTexts.IsVisible);

    /// <summary>A name in every language, until players choose one.</summary>
    public static string GetFirst(int userId) => $"Tiel{userId}";
}
