namespace Vorn.Tiel.Rules;

using System;
using Vorn.Table;

/// <summary>How long a victory box takes, and what it costs not to wait.</summary>
public static class BoxPrices
{
    /// <summary>Adverts open boxes that take no longer than this.</summary>
    public const int MostSecondsForAdvert = 5400;

    private const int HourSeconds = 3600;

    /// <summary>While boxes are faster.</summary>
    private const int BoostedSpeed = 2;

    /// <param name="idReward">By which the box was won.</param>
    public static int GetUnlockSeconds(this TableReward table, int idReward, bool isBoosted) =>
        (table.GetValue(idReward, false)?.unlock_sec ?? 0) / (isBoosted ? BoostedSpeed : 1);

    /// <summary>
    /// Gems for so many seconds, rounded up; -1 when an hour has no price. That of a second is no round number, so long waits may cost one
    /// more than their hours.
    /// </summary>
    public static int GetGems(int seconds, int gemsPerHour) =>
        gemsPerHour > 0 ? (int)MathF.Ceiling(gemsPerHour / (float)HourSeconds * seconds) : -1;
}
