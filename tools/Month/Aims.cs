namespace Vorn.Tiel.Month;

/// <summary>What makes the first month worth playing, and where it isn't.</summary>
internal static class Aims
{
    private const int Week = 7;

    /// <summary>Boxes to open and cards to raise on the emptiest day.</summary>
    private const int FewestDeeds = 4;

    /// <summary>What a week adds to the deck's average level: two of its six cards rise once.</summary>
    private const double LeastGain = 0.33;

    /// <summary>At most so many days without anything new.</summary>
    private const int MostDaysWithoutNews = 3;

    /// <summary>More than so many days' income lies there for nothing.</summary>
    private const int MostDaysHeld = 7;

    /// <summary>A minute of any mode brings at least a third of what a minute of duels brings, and at most three times as much.</summary>
    private const double MostDifference = 3;

    /// <summary>What one saves up for: a level of a good card, a box, a card of one's choice, a legendary card, a raid.</summary>
    private static readonly (Good Good, int Price)[] Prices =
    [
        (Good.Gold, 10_000),
        (Good.Gem, 250),
        (Good.Onyx, 100),
        (Good.BloodGem, 50),
        (Good.RaidToken, 2),
    ];

    public static IEnumerable<string> FindMissed(Month month) =>
        [.. FindIdleDays(month), .. FindPauses(month), .. FindPurses(month), .. FindMissing(month)];

    /// <summary>What chance moves too much in the life of one: a week has some fifteen duels, and a month five raids.</summary>
    public static IEnumerable<string> FindMissed(IReadOnlyList<Month> months) =>
        [.. FindWeeks(months), .. FindPlateaus(months), .. FindModes(months)];

    private static IEnumerable<string> FindIdleDays(Month month) =>
        from day in month.All.Index()
        where day.Item.Boxes + day.Item.Upgrades < FewestDeeds
        select $"day {day.Index + 1}: {day.Item.Boxes} boxes, {day.Item.Upgrades} upgrades";

    private static IEnumerable<string> FindPauses(Month month)
    {
        var last = 0;
        foreach (var (place, day) in month.All.Index())
            if (day.News.Count > 0 || place == month.All.Count - 1)
            {
                if (place - last > MostDaysWithoutNews)
                    yield return $"nothing new between day {last + 1} and day {place + 1}";
                last = place;
            }
    }

    /// <summary>Looks at the last two weeks, when a player knows what each is good for.</summary>
    private static IEnumerable<string> FindPurses(Month month)
    {
        var late = month.All.Skip(Month.Days - 2 * Week).ToArray();
        foreach (var (good, price) in Prices)
        {
            var (daily, held) = (late.Average(day => day.Gained[good]), late[^1].Held[good]);
            if (daily == 0)
                yield return $"no {good} in the last two weeks";
            else if (held > Math.Max(2 * price, MostDaysHeld * daily))
                yield return $"{good} piles up: {held}, {daily:F0} more a day";
        }

        if (late.Count(day => day.Paid[Good.Gold] == 0) is > 2 and var dry)
            yield return $"no gold to spend on {dry} of the last 14 days";
    }

    /// <summary>In the first week newcomers win more: their cards rise faster than their rivals.</summary>
    private static IEnumerable<string> FindWeeks(IReadOnlyList<Month> months) =>
        from week in GetShares(months).Index()
        where week.Item < 45 || week.Item > (week.Index == 0 ? 65 : 60)
        select $"week {week.Index + 1}: {week.Item:F0} % of the duels won";

    private static IEnumerable<string> FindPlateaus(IReadOnlyList<Month> months)
    {
        var levels = GetDecks(months);
        return from week in Enumerable.Range(1, levels.Length - 1)
            where levels[week] - levels[week - 1] < LeastGain
            select $"week {week + 1}: the deck's level is {levels[week]:F1}, after {levels[week - 1]:F1}";
    }

    /// <summary>How far decks are at the end of each whole week.</summary>
    public static double[] GetDecks(IReadOnlyList<Month> months) =>
        [.. Enumerable.Range(1, Month.Days / Week).Select(week => months.Average(month => month.All[week * Week - 1].Deck))];

    /// <summary>How many of a hundred duels were won in each whole week.</summary>
    public static double[] GetShares(IReadOnlyList<Month> months) =>
        [
            .. Enumerable
                .Range(0, Month.Days / Week)
                .Select(week =>
                    100
                    * months
                        .SelectMany(month => month.All.Skip(week * Week).Take(Week))
                        .SelectMany(day => day.Duels)
                        .Average(duel => duel.HasWon ? 1.0 : 0)
                ),
        ];

    private static IEnumerable<string> FindModes(IReadOnlyList<Month> months)
    {
        var rates = GetRates(months);
        return from mode in rates
            where mode.Value > MostDifference * rates["duel"] || mode.Value < rates["duel"] / MostDifference
            select $"{mode.Key}: worth {mode.Value:F0} gold a minute, duels {rates["duel"]:F0}";
    }

    /// <summary>What a minute of each mode is worth.</summary>
    public static Dictionary<string, double> GetRates(IReadOnlyList<Month> months)
    {
        var incomes = months
            .SelectMany(month => month.World.Incomes)
            .GroupBy(income => income.Key, income => income.Value)
            .ToDictionary(source => source.Key, source => source.Aggregate((sum, income) => sum + income));

        // Raids cost tokens that the endless mode brings, and so its time.
        return incomes
            .Where(income => income.Value.Seconds > 0)
            .ToDictionary(mode => mode.Key, mode => (mode.Key == "raid" ? mode.Value + incomes["endless"] : mode.Value).GetRate());
    }

    /// <summary>What never came, though players see it in windows from the beginning.</summary>
    private static IEnumerable<string> FindMissing(Month month) =>
        from good in Wealth.Goods
        where month.World.Incomes.Values.All(income => income.Gained[good] == 0)
        select $"never any {good}";
}
