namespace Vorn.Tiel.Rules;

using System.Linq;
using Vorn.Table;

/// <summary>Presents for those who come every day.</summary>
public static class AttendanceRules
{
    /// <summary>For so long after they have come to the game, new players find some.</summary>
    public const int NewbieSeconds = 30 * DaySeconds;

    private const int DaySeconds = 86400;

    /// <summary>Whether a login pass still holds on the player's day and has given nothing since that began.</summary>
    /// <param name="start">When the day began on which it was bought.</param>
    /// <param name="days">Those that it holds.</param>
    /// <param name="last">When it last gave something.</param>
    /// <param name="today">When the day began that it is asked for.</param>
    public static bool IsPassDue(int start, int days, int last, int today) => start + days * DaySeconds > today && last < today;

    /// <summary>How many presents the calendar of a season has.</summary>
    public static int GetLastIndex(this TableSeasonAttendanceReward rewards, tc_season_attendance season) =>
        rewards.Where(row => row.id_reward_group == season.id_reward_group).Max(static row => row.index);

    /// <summary>Whether a login pass may be bought once more: it holds no more than so many days.</summary>
    /// <param name="leftSeconds">Until the present one ends. A day that has begun counts whole.</param>
    /// <param name="days">Those that are bought.</param>
    public static bool MayExtendPass(int leftSeconds, int days, int mostDays) =>
        (leftSeconds + DaySeconds - 1) / DaySeconds + days <= mostDays;
}
