// Lives through a player's first month, with real requests and battles, and says what it lacks:
//     dotnet run -c Release --project tools/Month [-- SEED ...]
using System.Diagnostics;
using System.Globalization;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Month;

const int Cores = 2;
const int Week = 7;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var watch = Stopwatch.StartNew();
int[] seeds = args.Length > 0 ? [.. args.Select(int.Parse)] : [1, 2, 3];
var faults = new HashSet<string>();
CommonLogger.SetLogger((level, line) => Collect(level, line), (level, _, line) => Collect(level, line));
HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });

var months = new Month[seeds.Length];
Parallel.For(0, seeds.Length, new ParallelOptions { MaxDegreeOfParallelism = Cores }, i => months[i] = Month.Live(seeds[i]));
foreach (var (seed, month) in seeds.Zip(months))
    Print(seed, month);

Console.WriteLine("\nAll together\n");
Console.WriteLine($"Duels won by week, %: {string.Join(", ", Aims.GetShares(months).Select(share => $"{share:F0}"))}");
Console.WriteLine($"Deck's level by week: {string.Join(", ", Aims.GetDecks(months).Select(level => $"{level:F1}"))}");
Console.WriteLine($"A minute is worth: {string.Join(", ", Aims.GetRates(months).Select(mode => $"{mode.Key} {mode.Value:F0}"))}");
foreach (var missed in Aims.FindMissed(months))
    Console.WriteLine($"Missed: {missed}");
foreach (var fault in faults)
    Console.WriteLine($"Logged: {fault}");
Console.WriteLine($"\n{watch.Elapsed.TotalSeconds:F0} s");

void Print(int seed, Month month)
{
    Console.WriteLine($"\nSeed {seed}\n");
    Console.WriteLine(
        "day  battles  minutes  duels won  arena  crowns  level  cards  highest  deck  others'  gold in    out   held  gems  boxes  upgrades  new"
    );
    foreach (var (place, day) in month.All.Index())
        if (place < 7 || day.News.Count > 0 || place == Month.Days - 1)
            Console.WriteLine(
                $"{place + 1, 3}  {day.Battles.Count, 7}  {day.Minutes, 7}  {$"{day.Duels.Count(duel => duel.HasWon)} of {day.Duels.Count}", 9}  {day.Arena, 5}  {day.Crowns, 6}"
                    + $"  {day.Level, 5}  {day.Cards, 5}  {day.Highest, 7}  {day.Deck, 4:F1}  {day.Duels.Select(duel => duel.OtherLevel).DefaultIfEmpty().Average(), 7:F1}"
                    + $"  {day.Gained[Good.Gold], 7}  {day.Paid[Good.Gold], 5}  {day.Held[Good.Gold], 5}  {day.Held[Good.Gem], 4}  {day.Boxes, 5}  {day.Upgrades, 8}  {string.Join(", ", day.News)}"
            );

    Console.WriteLine("\nfrom                  times  minutes    gold   gems  common  rare  epic  legendary  others  worth  a minute");
    foreach (var (source, income) in month.World.Incomes.OrderByDescending(income => income.Value.Gained.Worth))
        if (income.Gained is var got && got.Worth > 0)
            Console.WriteLine(
                $"{source, -20}  {income.Times, 5}  {income.Seconds / 60, 7}  {got[Good.Gold], 6}  {got[Good.Gem], 5}  {got[Good.Common], 6}  {got[Good.Rare], 4}  {got[Good.Epic], 4}"
                    + $"  {got[Good.Legendary], 9}  {Wealth.Goods.Where(good => good is Good.Onyx or Good.BloodGem or Good.RaidToken or >= Good.Champion).Sum(good => got[good]), 6}"
                    + $"  {got.Worth, 5}  {(income.Seconds > 0 ? $"{income.GetRate():F0}" : ""), 8}"
            );

    Console.WriteLine($"\nThe clan gave {month.Life.Given} of {month.Life.Wished} cards.");
    PrintWeeks("Duels won, %", month, GameMode.pvp_random, battles => battles.Average(battle => battle.HasWon ? 100.0 : 0));
    PrintWeeks("Endless mode, best wave", month, GameMode.inf_random, battles => battles.Max(battle => battle.Wave));
    Console.WriteLine($"Deck's level by week: {string.Join(", ", month.All.Chunk(Week).Select(week => $"{week[^1].Deck:F1}"))}");
    Console.WriteLine("\nMissed:");
    foreach (var missed in Aims.FindMissed(month))
        Console.WriteLine($"  {missed}");
    foreach (var (request, times) in month.World.Refusals.OrderByDescending(refusal => refusal.Value).Take(10))
        Console.WriteLine($"  refused {times} times: {request}");
}

void PrintWeeks(string what, Month month, GameMode mode, Func<IEnumerable<Battle>, double> measure) =>
    Console.WriteLine(
        $"{what}: "
            + string.Join(
                ", ",
                month
                    .All.Chunk(Week)
                    .Select(week => week.SelectMany(day => day.Battles).Where(battle => battle.Mode == mode).ToArray())
                    .Select(battles => battles.Length > 0 ? $"{measure(battles):F0}" : "-")
            )
    );

void Collect(LogLevel level, string line)
{
    if (level >= LogLevel.Warning)
        lock (faults)
            faults.Add(line.Split('\n')[0]);
}
