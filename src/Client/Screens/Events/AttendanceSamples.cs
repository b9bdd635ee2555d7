namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Presents for those who come back day by day.</summary>
internal static class AttendanceSamples
{
    [Sample("attendance")]
    public static Task Week(Context services)
    {
        Enter(services);
        return services.TryResolve<IAttendanceEventModel>()?.TryGetAttendanceEventInfo(out var info) == true
            ? services.Open<WindowAttendanceEventPresenter>(window => window.Show(info))
            : Task.CompletedTask;
    }

    /// <summary>"do CrystalCrownAdd 10000" fills it.</summary>
    [Sample("crystal_crown", OnlyInGame = true)]
    public static Task CrystalCrown(Context services) => services.Open<WindowCrystalCrownPresenter>(static window => window.Show());

    [Sample("season_attendance")]
    public static Task Season(Context services)
    {
        Enter(services);
        return services.TryResolve<ISeasonAttendanceEventModel>()?.GetCurrentTcSeasonAttendance() is { } season
            ? services.Open<WindowSeasonAttendanceEventPresenter>(window => window.Show(season))
            : Task.CompletedTask;
    }

    private static void Enter(Context services)
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        SamplePlayer.Enter(
            services,
            $$"""
            {
                "user": { "id_user": 1, "level": 8, "create_time_u": {{now - 200_000}} },
                "season_schedule": { "season": 1, "day_of_season": 4, "now": {{now}}, "start_dateline": {{now
                - 300_000}}, "next_dateline": {{now + 2_000_000}} },
                "attendance": { "newbie_event": "1;0", "newbie_id_reward_group": 1, "newbie_attend_reward": 2, "last_newbie_attend_time_u": {{now
                - 100_000}} },
                "season_attendance": { "season": 1, "index": 3, "attendance_reward_time_u": {{now - 20_000}} }
            }
            """,
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<UserInfo>(typeof(IUserInfo), typeof(IUserExpInfo)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<AttendanceEventModel>(typeof(IAttendanceEventModel)),
            Service.Of<SeasonAttendanceEventModel>(typeof(ISeasonAttendanceEventModel))
        );
    }
}
