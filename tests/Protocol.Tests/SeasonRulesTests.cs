namespace Vorn.Tiel.Rules;

using System.Linq;
using Vorn.Table;

public sealed class SeasonRulesTests
{
    private const int Day = 86_400;
    private const int Start = 1_000_000;
    private const int Begin = Start + 2 * Day;
    private const int End = Start + 25 * Day;

    private static readonly SeasonSpan Season = new(4, Start, Start + 28 * Day);

    [Theory]
    [InlineData(Begin - 1, "")]
    [InlineData(Begin, "booster box burst challenge product")]
    [InlineData(End - 1, "booster box burst challenge product")]
    [InlineData(End, "burst challenge")] // their last second
    [InlineData(End + 1, "")]
    public void What_is_planned_from_the_third_day_to_three_days_before_the_end_runs_just_then(int now, string running)
    {
        var tables = new TableMap();
        tables.card_booster_season.Insert(
            new()
            {
                season = 4,
                offset_day_begin = 2,
                offset_day_end = 3,
            }
        );
        tables.box_schedule.Insert(
            new()
            {
                season = 4,
                offset_day_begin = 2,
                offset_day_end = 3,
            }
        );
        tables.event_burst.Insert(
            new()
            {
                season = 4,
                offset_day_begin = 2,
                offset_day_end = 3,
            }
        );
        tables.challenge_season.Insert(
            new()
            {
                season = 4,
                offset_day_begin = 2,
                offset_day_end = 3,
            }
        );
        tables.shop_product_schedule.Insert(
            new()
            {
                season = 4,
                offset_day_begin = 2,
                offset_day_end = 3,
            }
        );

        (string Name, bool IsRunning)[] plans =
        [
            ("booster", tables.card_booster_season.FindCurrent(Season, now) is not null),
            ("box", tables.box_schedule.FindCurrent(Season, now) is not null),
            ("burst", tables.event_burst.FindCurrent(Season, now) is not null),
            ("challenge", Season.GetWindow(tables.challenge_season.Single()).ContainsWithEnd(now)),
            ("product", tables.shop_product_schedule.FindCurrent(0, Season, now) is not null),
        ];
        Assert.Equal(running, string.Join(' ', plans.Where(plan => plan.IsRunning).Select(plan => plan.Name)));
    }

    [Fact]
    public void Seasons_without_plans_of_their_own_have_the_usual_bursts_and_box_but_no_boosters()
    {
        var tables = new TableMap();
        tables.card_booster_season.Insert(new());
        tables.event_burst.Insert(new() { index = 1 });
        tables.event_burst.Insert(new() { season = 5, offset_day_begin = 27 });
        tables.box_schedule.Insert(new() { index = 1, offset_day_begin = 27 });

        Assert.Null(tables.card_booster_season.FindCurrent(Season, Begin));
        Assert.Equal(1, tables.event_burst.FindCurrent(Season, Begin)?.index);
        Assert.Null(tables.event_burst.FindCurrent(Season with { Season = 5 }, Begin));
        Assert.Equal(1, tables.box_schedule.FindCurrent(Season, Begin)?.index);
        tables.box_schedule.Insert(new() { index = 2 });
        Assert.Equal(2, tables.box_schedule.FindCurrent(Season, Begin)?.index);
    }
}
