namespace Vorn.Tiel.Rules;

using System;
using System.Collections.Generic;

/// <summary>What the rounds of an endless mode bring that players have survived.</summary>
public static class EndlessRewards
{
    private const int RoundsPerToken = 3;

    /// <param name="goldOfRounds">Rounds past the list are worth as much as its last.</param>
    /// <param name="round">The first is 1.</param>
    public static int GetGold(IReadOnlyList<int> goldOfRounds, int round) =>
        round < 1 || goldOfRounds.Count == 0 ? 0 : goldOfRounds[Math.Min(goldOfRounds.Count, round) - 1];

    /// <inheritdoc cref="GetGold"/>
    public static int SumGold(IReadOnlyList<int> goldOfRounds, int rounds)
    {
        var total = 0;
        for (var round = 1; round <= rounds; round++)
            total += GetGold(goldOfRounds, round);
        return total;
    }

    /// <param name="roundsPerSoul">0 where there are none.</param>
    public static int GetSouls(int rounds, int roundsPerSoul) => rounds < 1 || roundsPerSoul < 1 ? 0 : rounds / roundsPerSoul;

    /// <param name="tokens">Those of one round.</param>
    public static int SumTokens(int rounds, int tokens) => rounds / RoundsPerToken * tokens;
}
