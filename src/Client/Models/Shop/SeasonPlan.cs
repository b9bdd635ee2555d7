namespace Vorn.Tiel.Model;

using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>What the present season has planned.</summary>
internal static class SeasonPlan
{
    public static SeasonSpan GetSpan(this RMSeasonSchedule schedule) => new(schedule.Season, schedule.StartDateLine, schedule.NextDateLine);

    /// <summary>The card that contract boxes are about at a time, and until when.</summary>
    public static (int ExpireTime, int CardId) GetFeaturedCard(this TableFacade tableFacade, SeasonSpan season, int now) =>
        tableFacade.GetTable<TableBoxSchedule>().FindCurrent(season, now) is { } current
            ? (season.GetWindow(current).End, current.id_card)
            : default;
}
