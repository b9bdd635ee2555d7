namespace Vorn.Tiel.Month;

/// <summary>What makes the first month worth playing, and where it isn't.</summary>
internal static class Aims
{
    private const int Week = 7;

    /// <summary>Boxes to open and cards to raise on the emptiest day.</summary>
    private const int FewestDeeds = 4;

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
        [
            .. FindIdleDays(month),
            .. FindPauses(month),
            .. FindPurses(month),
            .. FindWeeks(month),
            .. FindModes(month),
            .. FindMissing(month),
        ];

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

    private static IEnumerable<string> FindWeeks(Month month) =>
        from week in month.All.Index().GroupBy(day => day.Index / Week)
        where week.Key < Month.Days / Week
        let share = 100 * week.SelectMany(day => day.Item.Duels).Average(duel => duel.HasWon ? 1.0 : 0)
        where share is < 45 or > 60
        select $"week {week.Key + 1}: {share:F0} % of the duels won";

    private static IEnumerable<string> FindModes(Month month)
    {
        var incomes = month.World.Incomes;
        var duels = incomes["duel"].GetRate();
        foreach (var (source, income) in incomes.Where(income => income.Value.Seconds > 0))
        {
            // Raids cost tokens that the endless mode brings, and so its time.
            var rate = source == "raid" ? (income + incomes["endless"]).GetRate() : income.GetRate();
            if (rate > MostDifference * duels || rate < duels / MostDifference)
                yield return $"{source}: worth {rate:F0} gold a minute, duels {duels:F0}";
        }
    }

    /// <summary>What never came, though players see it in windows from the beginning.</summary>
    private static IEnumerable<string> FindMissing(Month month) =>
        from good in Wealth.Goods
        where month.World.Incomes.Values.All(income => income.Gained[good] == 0)
        select $"never any {good}";
}
