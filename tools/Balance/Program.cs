// Lets equal computer players duel and says which cards win too often or too seldom, how long duels last and what levels are worth:
//     dotnet run -c Release --project tools/Balance [-- SEED]
using System.Diagnostics;
using System.Globalization;
using Vorn.Table;
using Vorn.Tiel.Balance;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Server;

const int CardDuels = 3000;
const int ArenaDuels = 100;
const int LevelDuels = 300;
const int AttackerRole = 1;
const int MinAttackers = 3;

// From this level on there are cards of every grade.
const int CardLevel = 11;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var seed = args.Length > 0 ? int.Parse(args[0]) : 1;
var watch = Stopwatch.StartNew();
var tables = ContentTables.Load();
Tables.Replace(tables);
HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });
var names = File.ReadLines(Path.Join(AppContext.BaseDirectory, "content/texts/en.txt"))
    .Select(line => line.Split(',', 2))
    .Where(text => text[0].StartsWith("card_name_", StringComparison.Ordinal))
    .ToDictionary(text => text[0], text => text[1]);
var arenas = tables.band.GroupBy(row => row.arena).Select(bands => (Arena: bands.Key, Crowns: bands.Min(row => row.crown))).ToArray();

PrintCards();
PrintLengths();
PrintLevels();
Console.WriteLine($"\nSeed {seed}, {watch.Elapsed.TotalSeconds:F0} s");

void PrintCards()
{
    var (arena, crowns) = arenas[^1];
    var sides = Play(CardDuels, (random, _) => (Draw(arena, CardLevel, random), Draw(arena, CardLevel, random), crowns))
        .Where(duel => duel.Winner != 0)
        .SelectMany(duel =>
            new[] { (duel.Ai, Deck: duel.First, HasWon: duel.Winner == 1), (duel.Ai, Deck: duel.Second, HasWon: duel.Winner == 2) }
        );
    var cards = sides
        .SelectMany(side => side.Deck.Slots.Prepend(side.Deck.Tower), (side, card) => (card.IdCard, side.Ai, side.HasWon))
        .GroupBy(use => use.IdCard)
        .Select(uses => (Row: tables.card[uses.Key], Share: Share(uses.Select(use => use.HasWon)), Uses: uses.ToArray()))
        .OrderBy(card => card.Share)
        .ToArray();
    var outside = cards.Where(card => card.Share is < 40 or > 60).ToArray();
    Console.WriteLine($"{outside.Length} of {cards.Length} cards and towers win less than 40 % or more than 60 % of their duels.\n");
    Console.WriteLine("won %  duels  AlphaD  BetaD  card");
    foreach (var (row, share, uses) in outside)
    {
        var byAi = uses.ToLookup(use => use.Ai, use => use.HasWon);
        Console.WriteLine(
            $"{share, 5:F0}  {uses.Length, 5}  {Share(byAi["AlphaD"]), 6:F0}  {Share(byAi["BetaD"]), 5:F0}  {row.id_card} {names[row.sid_name]}"
        );
    }
}

void PrintLengths()
{
    Console.WriteLine("\narena  level  median s  19 of 20 end by s");
    foreach (var (arena, crowns) in arenas)
    {
        var level = GetLevel(arena);
        var seconds = Play(ArenaDuels, (random, _) => (Draw(arena, level, random), Draw(arena, level, random), crowns))
            .Select(duel => duel.Seconds)
            .Order()
            .ToArray();
        Console.WriteLine($"{arena, 5}  {level, 5}  {seconds[seconds.Length / 2], 8}  {seconds[seconds.Length * 19 / 20], 17}");
    }
}

// The same cards on both sides, at all arenas.
void PrintLevels()
{
    Console.WriteLine("\nlevels higher  won %");
    foreach (var more in new[] { 1, 2, 4 })
    {
        var duels = Play(
            LevelDuels,
            (random, i) =>
            {
                var (arena, crowns) = arenas[i / 4 % arenas.Length];
                var level = GetLevel(arena);
                var deck = Draw(arena, level, random);
                var higher = Opponents.Level(deck, level + more, tables);
                return i / 2 % 2 == 0 ? (higher, deck, crowns) : (deck, higher, crowns);
            }
        );
        Console.WriteLine($"{more, 13}  {Share(duels.Select((duel, i) => duel.Winner == 1 + i / 2 % 2)), 5:F0}");
    }
}

// Both kinds of computer players take turns.
Duel[] Play(int count, Func<Random, int, (DeckServerData First, DeckServerData Second, int Crowns)> prepare)
{
    var duels = new Duel[count];
    Parallel.For(
        0,
        count,
        i =>
        {
            var random = new Random(seed * 100_000 + i);
            var (first, second, crowns) = prepare(random, i);
            duels[i] = new Duel(first, second, crowns, Opponents.GetAi(i), random.Next(100_000_000)).Play();
        }
    );
    return duels;
}

// Decks like those that people bring: with fewer attackers, duels are lost before they have begun.
DeckServerData Draw(int arena, int level, Random random)
{
    while (true)
    {
        var deck = Opponents.CreateDeck(level, level, tables.FindCards(arena, int.MaxValue), tables, random);
        if (deck.Slots.Count(slot => tables.card[slot.IdCard].unit_role == AttackerRole) >= MinAttackers)
            return deck;
    }
}

// How far decks are, about, when their players come to an arena.
static int GetLevel(int arena) => 4 + arena / 2;

static double Share(IEnumerable<bool> won) => 100 * won.Average(hasWon => hasWon ? 1.0 : 0);
