namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.Table;

/// <summary>Whoever was away for long finds a present for each of seven days.</summary>
internal static class Comeback
{
    private const int LongSeconds = 14 * Calendar.Day;

    public static bool IsDue(int lastLogin, int now) => lastLogin > 0 && now - lastLogin >= LongSeconds;

    /// <summary>Begins with the newest of these events.</summary>
    public static void Begin(Player player, TableMap tables)
    {
        if (tables.event_attendance_comeback.Where(row => row.season <= player.Season).MaxBy(row => row.GetKeyValue()) is not { } row)
            return;

        var attendance = player.Attendance;
        (attendance.ComebackEventKey, attendance.ComebackRewardGroupId) = (row.GetKeyValue(), row.id_reward_group);
        (attendance.ComebackAttendRewardIndex, attendance.ComebackLastAttendTimeU) = (0, 0);
    }
}
