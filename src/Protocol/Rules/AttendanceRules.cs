namespace Vorn.Tiel.Rules;

/// <summary>Presents for those who come every day.</summary>
public static class AttendanceRules
{
    /// <summary>For so long after they have come to the game, new players find some.</summary>
    public const int NewbieSeconds = 30 * DaySeconds;

    private const int DaySeconds = 86400;

    /// <summary>Whether a login pass may be bought once more: it holds no more than so many days.</summary>
    /// <param name="leftSeconds">Until the present one ends. A day that has begun counts whole.</param>
    /// <param name="days">Those that are bought.</param>
    public static bool MayExtendPass(int leftSeconds, int days, int mostDays) =>
        (leftSeconds + DaySeconds - 1) / DaySeconds + days <= mostDays;
}
