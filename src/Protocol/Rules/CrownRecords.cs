namespace Vorn.Tiel.Rules;

using System.Collections.Generic;

/// <summary>Whoever is the first of a season to have so many crowns is known to all others, and brings the clan gems.</summary>
public static class CrownRecords
{
    /// <summary>The lowest first.</summary>
    public static IReadOnlyList<int> Crowns { get; } = [6000, 7000, 8000, 9000, 10_000];
}
