namespace Vorn.Tiel.Rules;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;

/// <summary>What runs at a moment of a season: the server grants what the client shows.</summary>
public static class SeasonPlans
{
    /// <summary>The cards that play on lent levels.</summary>
    public static tc_card_booster_season? FindCurrent(this TableCardBoosterSeason table, SeasonSpan season, int now) =>
        table.FirstOrDefault(row => row.season == season.Season && season.GetWindow(row).Contains(now));

    /// <summary>What battles bring beyond the usual.</summary>
    public static tc_event_burst? FindCurrent(this TableEventBurst table, SeasonSpan season, int now) =>
        table.GetOfSeason(season.Season, static row => row.season).FirstOrDefault(row => season.GetWindow(row).ContainsWithEnd(now));

    /// <summary>The card that contract boxes are about.</summary>
    public static tc_box_schedule? FindCurrent(this TableBoxSchedule table, SeasonSpan season, int now) =>
        table.GetOfSeason(season.Season, static row => row.season).FirstOrDefault(row => season.GetWindow(row).Contains(now))
        ?? table.GetValue(0, 1, false);

    /// <summary>The plan by which a shop offers a product.</summary>
    public static tc_shop_product_schedule? FindCurrent(
        this IEnumerable<tc_shop_product_schedule> plans,
        int idProduct,
        SeasonSpan season,
        int now
    ) => plans.FirstOrDefault(row => row.season == season.Season && row.id_product == idProduct && season.GetWindow(row).Contains(now));

    public static tc_challenge_season? FindCurrent(this TableChallengeSeason table, int idChallenge, SeasonSpan season, int now) =>
        table
            .GetOfSeason(season.Season, static row => row.season)
            .FirstOrDefault(row => row.id_challenge == idChallenge && season.GetWindow(row).ContainsWithEnd(now));

    public static SeasonWindow GetWindow(this SeasonSpan season, tc_card_booster_season row) =>
        season.GetWindow(row.offset_day_begin, row.offset_day_end);

    public static SeasonWindow GetWindow(this SeasonSpan season, tc_event_burst row) =>
        season.GetWindow(row.offset_day_begin, row.offset_day_end);

    public static SeasonWindow GetWindow(this SeasonSpan season, tc_box_schedule row) =>
        season.GetWindow(row.offset_day_begin, row.offset_day_end);

    public static SeasonWindow GetWindow(this SeasonSpan season, tc_challenge_season row) =>
        season.GetWindow(row.offset_day_begin, row.offset_day_end);

    public static SeasonWindow GetWindow(this SeasonSpan season, tc_shop_product_schedule row) =>
        season.GetWindow(row.offset_day_begin, row.offset_day_end);
}
