namespace Vorn.Tiel.Month;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Server;

/// <summary>The first thirty days of one player, three sittings a day.</summary>
internal sealed class Month
{
    public const int Days = 30;

    private static readonly int[] Hours = [8, 13, 20];

    private Month(World world, Life life, IReadOnlyList<Day> days) => (World, Life, All) = (world, life, days);

    /// <summary>Its server has ended; what it knew is still there.</summary>
    public World World { get; }

    public Life Life { get; }

    public IReadOnlyList<Day> All { get; }

    public static Month Live(int seed)
    {
        // Seasons begin on Mondays: every seed comes to the game on another day of one.
        var begin = new DateTimeOffset(2027, 1, 4 + seed * 3 % 7, 8, 0, 0, TimeSpan.Zero);
        using var world = new World(begin, seed);
        var life = new Life(world);
        var days = new List<Day>();
        life.TakeLessons();
        for (var day = 0; day < Days; day++)
        {
            var (battles, boxes, upgrades, news, before) = (
                life.Battles.Count,
                life.Boxes + world.Boxes,
                life.Upgrades,
                life.News.Count,
                Sum(world)
            );
            foreach (var hour in Hours)
            {
                world.Clock.Advance(
                    Math.Max(0, (begin.Date.AddDays(day).AddHours(hour) - world.Clock.GetUtcNow().UtcDateTime).TotalSeconds)
                );
                life.Sit(isLast: hour == Hours[^1]);
            }

            var after = Sum(world);
            days.Add(
                new Day(
                    [.. life.Battles.Skip(battles)],
                    life.Boxes + world.Boxes - boxes,
                    life.Upgrades - upgrades,
                    [.. life.News.Skip(news)],
                    Wealth.Count(world.Me, world.Tables),
                    after.Gained - before.Gained,
                    after.Paid - before.Paid,
                    world.Tables.FindArena(world.Me.Crown),
                    world.Me.Crown,
                    world.Me.User.Level,
                    world.Me.Cards.Values.Count(card => card.Level > 0),
                    world.Me.Cards.Values.Max(card => card.Level),
                    life.DeckLevel
                )
            );
        }

        return new Month(world, life, days);
    }

    private static (Wealth Gained, Wealth Paid) Sum(World world) =>
        (
            world.Incomes.Values.Aggregate(Wealth.None, (sum, income) => sum + income.Gained),
            world.Incomes.Values.Aggregate(Wealth.None, (sum, income) => sum + income.Paid)
        );
}

/// <param name="Held">What the player went to bed with.</param>
/// <param name="Cards">How many different ones.</param>
/// <param name="Highest">The level of the highest card.</param>
/// <param name="Deck">The average level of the deck, without what challenges and seasons lend to it.</param>
internal sealed record Day(
    IReadOnlyList<Battle> Battles,
    int Boxes,
    int Upgrades,
    IReadOnlyList<string> News,
    Wealth Held,
    Wealth Gained,
    Wealth Paid,
    int Arena,
    int Crowns,
    int Level,
    int Cards,
    int Highest,
    double Deck
)
{
    public IReadOnlyList<Battle> Duels { get; } = [.. Battles.Where(battle => battle.Mode == GameMode.pvp_random)];

    public int Minutes => Battles.Sum(battle => battle.Seconds) / 60;
}
