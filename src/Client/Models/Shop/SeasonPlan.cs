namespace Vorn.Tiel.Model;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <summary>Plans of a season count from its first day, and back from its end.</summary>
internal static class SeasonPlan
{
    public static (int Begin, int End) GetWindow(this RMSeasonSchedule schedule, int offsetDayBegin, int offsetDayEnd) =>
        (
            schedule.StartDateLine + offsetDayBegin * ApiServerTime.DaySeconds,
            schedule.NextDateLine - offsetDayEnd * ApiServerTime.DaySeconds
        );

    /// <summary>The card that contract boxes are about at a time, and until when.</summary>
    public static (int ExpireTime, int CardId) GetFeaturedCard(this TableFacade tableFacade, RMSeasonSchedule schedule, int season, int now)
    {
        var table = tableFacade.GetTable<TableBoxSchedule>();
        var current =
            table.FirstOrDefault(row =>
                row.season == season
                && schedule.GetWindow(row.offset_day_begin, row.offset_day_end) is var (begin, end)
                && begin <= now
                && now < end
            ) ?? table.FirstOrDefault(static row => row is { season: 0, index: 1 });
        return current is null ? default : (schedule.GetWindow(current.offset_day_begin, current.offset_day_end).End, current.id_card);
    }
}
