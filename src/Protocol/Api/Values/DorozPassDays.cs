namespace Vorn.Tiel.ApiServerResponseMap;

using System;

/// <summary>How far players without the season's pass come from day to day.</summary>
public static class DorozPassDays
{
    /// <summary>The last tier that has a reward for everybody.</summary>
    public const int MaxTier = 35;

    private const int SaturdayUnlockBonus = 1;
    private const int SundayUnlockBonus = 1;

    /// <summary>The highest tier of a day: one more each day, and two at weekends.</summary>
    /// <param name="dayOfSeason">The first is 1, and a Monday.</param>
    public static int GetLimitTier(int dayOfSeason) =>
        Math.Min(
            MaxTier,
            dayOfSeason + dayOfSeason / 7 * (SaturdayUnlockBonus + SundayUnlockBonus) + (dayOfSeason % 7 == 6 ? SaturdayUnlockBonus : 0)
        );
}
