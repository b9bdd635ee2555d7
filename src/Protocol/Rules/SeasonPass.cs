namespace Vorn.Tiel.Rules;

using System;

/// <summary>The road of the season's pass: souls lead from tier to tier.</summary>
public static class SeasonPass
{
    public const int SoulsPerTier = 10;

    /// <summary>The last tier that has a reward for everybody.</summary>
    public const int MaxTier = 35;

    /// <summary>The last one of those with the pass plus.</summary>
    public const int MaxPlusTier = 70;

    private const int SaturdayUnlockBonus = 1;
    private const int SundayUnlockBonus = 1;

    /// <summary>The highest tier of a day without the pass: one more each day, and two at weekends.</summary>
    /// <param name="dayOfSeason">The first is 1, and a Monday.</param>
    public static int GetLimitTier(int dayOfSeason) =>
        Math.Min(
            MaxTier,
            dayOfSeason + dayOfSeason / 7 * (SaturdayUnlockBonus + SundayUnlockBonus) + (dayOfSeason % 7 == 6 ? SaturdayUnlockBonus : 0)
        );

    /// <summary>What the souls are worth that a past season had no tier for.</summary>
    public static int GetSettledGold(int souls, int goldPerTier, int mostGold) =>
        (int)Math.Min(mostGold, (long)goldPerTier * (Math.Max(0, souls - MaxTier * SoulsPerTier) / SoulsPerTier));
}
