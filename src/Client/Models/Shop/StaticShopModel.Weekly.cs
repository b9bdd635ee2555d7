namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <content>Shops that open on some days of the week. Days are the player's own.</content>
public sealed partial class StaticShopModel
{
    private const int Day = ApiServerTime.DaySeconds;
    private const int DaysOfWeek = 7;

    /// <summary>0 is Sunday.</summary>
    private HashSet<int> OpenDayOfWeeks => field ??= tcShop?.GetOpenDays() ?? [];

    public bool IsShopOpened(int arena) => tcShop is { open: > 0 } && arena >= tcShop.open_arena && (!IsWeekly() || IsOpenWeeklyToday());

    public bool IsWeekly() => !string.IsNullOrEmpty(tcShop?.open_weekday);

    public bool IsOpenWeeklyToday() => OpenDayOfWeeks.Contains(timeModel.GetUserDayOfWeek());

    /// <summary>From when to when the shop is open this week. Days in a row count as one time, but never beyond Sunday.</summary>
    /// <returns>None for a shop that isn't weekly.</returns>
    public List<(int Open, int Close)>? GetThisWeekOpenCloseTimes()
    {
        if (!IsWeekly())
        {
            Log.Info($"{ShopId} - 요일 오픈 상점이 아니다.");
            return null;
        }

        var monday = timeModel.GetUserDayStartTimestamp() - (timeModel.GetUserDayOfWeek() + 6) % DaysOfWeek * Day;
        List<(int Open, int Close)> times = [];
        for (var day = 0; day < DaysOfWeek; day++)
        {
            if (!OpenDayOfWeeks.Contains((day + 1) % DaysOfWeek))
                continue;

            var start = monday + day * Day;
            if (times.Count > 0 && times[^1].Close == start)
                times[^1] = (times[^1].Open, start + Day);
            else
                times.Add((start, start + Day));
        }

        foreach (var (open, close) in times)
            Log.Debug($"이번주 상점 시간 : ({TimeUtility.TimestampToLocalDateTime(open)}, {TimeUtility.TimestampToLocalDateTime(close)})");
        return times;
    }

    /// <summary>The time in which the shop is open now; (-1, -1) when it is closed.</summary>
    public (int Open, int Close) GetWeeklyOpenCloseTimestamp()
    {
        var today = timeModel.GetUserDayStartTimestamp();
        foreach (var (open, close) in GetThisWeekOpenCloseTimes() ?? [])
            if (open <= today && today < close)
                return (open, close);

        return (-1, -1);
    }

    /// <summary>When a day begins on which the shop is open, today included; -1 for never.</summary>
    public int GetNextWeeklyOpenTimestamp()
    {
        for (var days = 0; days < DaysOfWeek; days++)
            if (OpenDayOfWeeks.Contains((timeModel.GetUserDayOfWeek() + days) % DaysOfWeek))
                return timeModel.GetUserDayStartTimestamp() + days * Day;

        return -1;
    }
}
