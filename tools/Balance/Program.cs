// Lets computer players fight and says how often people win, how long battles last, what levels are worth, and which cards win too often:
//     dotnet run -c Release --project tools/Balance [-- SEED [newcomers|opponents|decks|lengths|levels|modes|cards [HOW MANY [CARD, MODE or ARENA …]]]]
// Two more are only measured when they are asked for: what it is worth to raise cards by so many levels, against the same deck and against the
// opponents that the server chooses:
//     dotnet run -c Release --project tools/Balance -- SEED card-levels|paid HOW MANY LEVELS [CARD …]
using System.Diagnostics;
using System.Globalization;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Balance;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Server;

const int CardDuels = 8000;
const int ArenaDuels = 100;
const int LevelDuels = 600;
const int DeckDuels = 200;
const int ModeBattles = 40;
const int Careers = 20;
const int FirstDuels = 10;
const int WeekDuels = 20;

// Nobody should have nothing to do for so many seconds.
const int LongIdle = 15;
const int AttackerRole = 1;

// Ticks between the deeds of somebody who plays slowly.
const int SlowPause = 4000;

// Where one card is raised, all have this level before.
const int PaidLevel = 8;

// From this level on there are cards of every grade.
const int CardLevel = 11;

// Shares of nothing, as of a card that nobody drew, are a dash.
CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NaNSymbol = "-" } };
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

var content = new PublishedContent("");
var part = args.ElementAtOrDefault(1);
int? count = args.Length > 2 ? int.Parse(args[2]) : null;
if (part is null or "newcomers")
    PrintNewcomers(count ?? Careers);
if (part is null or "opponents")
    PrintOpponents(count ?? Careers);
if (part is null or "decks")
    PrintDecks(count ?? DeckDuels, [.. args.Skip(3).Select(int.Parse)]);
if (part is null or "lengths")
    PrintLengths(count ?? ArenaDuels);
if (part is null or "levels")
    PrintLevels(count ?? LevelDuels);
if (part is null or "modes")
    PrintModes(count ?? ModeBattles, [.. args.Skip(3).Select(Enum.Parse<GameMode>)]);
if (part is null or "cards")
    PrintCards(count ?? CardDuels, [.. args.Skip(3).Select(int.Parse)]);
if (part is "card-levels")
    PrintCardLevels(int.Parse(args[2]), int.Parse(args[3]), [.. args.Skip(4).Select(int.Parse)]);
if (part is "paid")
    PrintPaid(int.Parse(args[2]), int.Parse(args[3]), [.. args.Skip(4).Select(int.Parse)]);
Console.WriteLine($"\nSeed {seed}, {watch.Elapsed.TotalSeconds:F0} s");

// Some cards alone are weighed in so many duels each: one side has them, and the other one any.
void PrintCards(int count, int[] only)
{
    var (arena, crowns) = arenas[^1];
    var duels =
        only.Length == 0
            ? Play(count, (random, _) => (Draw(arena, CardLevel, random), Draw(arena, CardLevel, random), crowns))
            : only.SelectMany(card =>
                Play(count, (random, _) => (Draw(arena, CardLevel, random, [card]), Draw(arena, CardLevel, random), crowns))
            );
    var cards = duels
        .Where(duel => duel.Winner != 0)
        .SelectMany(duel =>
            new[] { (duel.Ai, duel.First.Deck, HasWon: duel.Winner == 1), (duel.Ai, duel.Second.Deck, HasWon: duel.Winner == 2) }
        )
        .SelectMany(side => side.Deck.Slots.Prepend(side.Deck.Tower), (side, card) => (card.IdCard, side.Ai, side.HasWon))
        .Where(use => only.Length == 0 || only.Contains(use.IdCard))
        .GroupBy(use => use.IdCard)
        .Select(uses => (Row: tables.card[uses.Key], Share: Share(uses.Select(use => use.HasWon)), Uses: uses.ToArray()))
        .OrderBy(card => card.Share)
        .ToArray();
    var outside = cards.Where(card => card.Share is < 40 or > 60).ToArray();
    Console.WriteLine($"{outside.Length} of {cards.Length} cards and towers win less than 40 % or more than 60 % of their duels.\n");
    Console.WriteLine("won %  duels  AlphaD  BetaD  card");
    foreach (var (row, share, uses) in part is null ? outside : cards)
    {
        var byAi = uses.ToLookup(use => use.Ai, use => use.HasWon);
        Console.WriteLine(
            $"{share, 5:F0}  {uses.Length, 5}  {Share(byAi["AlphaD"]), 6:F0}  {Share(byAi["BetaD"]), 5:F0}  {row.id_card} {names[row.sid_name]}"
        );
    }
}

// They raise their first deck while they play.
void PrintNewcomers(int count)
{
    var start = new DeckServerData { Tower = new(21001, 1) };
    start.Slots.AddRange(new[] { 11001, 11002, 11003, 11004, 11005 }.Select(card => new DeckServerData.DeckSlot(card, 1)));
    int[] levels = [2, 3, 3, 4, 4, 4, 5, 5, 5, 6];
    var newcomers = Follow(5 * count, levels.Length, (_, i, _) => Opponents.Level(start, levels[i], tables), 0);
    Console.WriteLine("\nnewcomers' duel  won %  longest wait for a rival's boss s");
    for (var i = 0; i < levels.Length; i++)
        Console.WriteLine(
            $"{i + 1, 15}  {Share(newcomers.Select(career => HasWon(career[i]))), 5:F0}  {newcomers.Max(career => career[i].QuietSeconds), 31}"
        );
    Console.WriteLine(
        $"{newcomers.Count(career => career.Count(HasWon) >= levels.Length / 2)} of {newcomers.Length} win half of them or more."
    );
}

// They come with a deck like those of their rivals.
void PrintOpponents(int count)
{
    Console.WriteLine("\narena  won % in a week  least  most  after a victory  after a defeat  rivals' level");
    foreach (var set in content.OpponentDecks.GroupBy(deck => deck.Arena))
    foreach (var pause in set.Key % 4 == 1 ? new[] { 0, SlowPause } : [0])
    {
        var (arena, crowns) = arenas.First(row => row.Arena == set.Key);
        var decks = set.ToArray();
        var weeks = Follow(
                count,
                FirstDuels + WeekDuels,
                (career, _, _) => Opponents.Level(decks[career % decks.Length].Deck, GetLevel(arena), tables),
                crowns,
                pause
            )
            .Select(career => career.Skip(FirstDuels).ToArray())
            .ToArray();
        var shares = weeks.Select(week => Share(week.Select(HasWon))).Order().ToArray();
        var next = weeks.SelectMany(week => week.Zip(week.Skip(1))).ToLookup(pair => HasWon(pair.First), pair => HasWon(pair.Second));
        Console.WriteLine(
            $"{arena, 5}  {shares.Average(), 15:F0}  {shares[0], 5:F0}  {shares[^1], 4:F0}  {Share(next[true]), 15:F0}  {Share(next[false]), 14:F0}"
                + $"  {weeks.Average(week => week.Average(duel => duel.Second.Deck.Slots.Average(slot => slot.Lv))), 13:F1}{(pause > 0 ? "  slow players" : "")}"
        );
    }
}

static bool HasWon(Duel duel) => duel.Winner == 1;

// One duel after the other, with rivals as the server chooses them.
Duel[][] Follow(int players, int duels, Func<int, int, Random, DeckServerData> bring, int crowns, int pause = 0)
{
    var careers = new Duel[players][];
    Parallel.For(
        0,
        players,
        player =>
        {
            var random = new Random(seed * 100_000 + player);
            var results = new Duel[duels];
            var level = 0;
            for (var i = 0; i < duels; i++)
            {
                var self = Duel.CreatePlayer(bring(player, i, random), crowns);
                var opponent = Opponents.Create(self, GameMode.pvp_random, level, content, random);
                results[i] = new Duel(self, opponent, Opponents.GetAi(i), random.Next(100_000_000)) { Pause = pause }.Play();
                level = Opponents.Follow(
                    Opponents.GetLevel(level, self.Deck),
                    HasWon(results[i]),
                    results.Take(i).Reverse().Select(HasWon)
                );
            }

            careers[player] = results;
        }
    );
    return careers;
}

// Each of the opponents' decks against the others of its arena, on both sides, at equal levels.
void PrintDecks(int count, int[] only)
{
    Console.WriteLine("\narena  won %  AlphaD  BetaD  opponents' deck");
    foreach (
        var set in content
            .OpponentDecks.GroupBy(deck => deck.Arena, deck => deck.Deck)
            .Where(set => only.Length == 0 || only.Contains(set.Key))
    )
    {
        var (arena, crowns) = arenas.First(row => row.Arena == set.Key);
        var decks = set.Select(deck => Opponents.Level(deck, GetLevel(arena), tables)).ToArray();
        var duels = Play(
            count * decks.Length / 2,
            (_, i) =>
            {
                var (round, first) = Math.DivRem(i / 2, decks.Length);
                return (decks[first], decks[(first + 1 + round % (decks.Length - 1)) % decks.Length], crowns);
            }
        );
        foreach (var deck in decks)
        {
            var byAi = duels
                .Where(duel => duel.First.Deck == deck || duel.Second.Deck == deck)
                .ToLookup(duel => duel.Ai, duel => duel.Winner == (duel.First.Deck == deck ? 1 : 2));
            var cards = deck.Slots.Prepend(deck.Tower).Select(card => names[tables.card[card.IdCard].sid_name]);
            Console.WriteLine(
                $"{arena, 5}  {Share(byAi.SelectMany(won => won)), 5:F0}  {Share(byAi["AlphaD"]), 6:F0}  {Share(byAi["BetaD"]), 5:F0}  {string.Join(", ", cards)}"
            );
        }
    }
}

void PrintLengths(int count)
{
    Console.WriteLine("\narena  level  1 of 20 ends by s  median s  19 of 20 end by s");
    foreach (var (arena, crowns) in arenas)
    {
        var level = GetLevel(arena);
        var seconds = Play(count, (random, _) => (Draw(arena, level, random), Draw(arena, level, random), crowns))
            .Select(duel => duel.Seconds)
            .Order()
            .ToArray();
        Console.WriteLine(
            $"{arena, 5}  {level, 5}  {seconds[seconds.Length / 20], 17}  {seconds[seconds.Length / 2], 8}  {seconds[seconds.Length * 19 / 20], 17}"
        );
    }
}

// The same cards on both sides, at all arenas.
void PrintLevels(int count)
{
    Console.WriteLine("\nlevels higher  won %");
    foreach (var more in new[] { 1, 2, 4 })
    {
        var duels = Play(
            count,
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

// The same cards on both sides, but each of those that are weighed is some levels higher on one of them, by lot: so a deck weighs several.
void PrintCardLevels(int count, int more, int[] only)
{
    var (arena, crowns) = arenas[^1];
    var kinds = tables
        .FindCards(arena, int.MaxValue)
        .Where(row => only.Length == 0 || only.Contains(row.id_card))
        .GroupBy(GetKind, row => row.id_card)
        .Select(kind => (Cards: kind.ToArray(), Places: int.Min(kind.Count(), GetPlaces(kind.Key))))
        .ToArray();
    var decks = kinds.Max(kind => (count * kind.Cards.Length + kind.Places - 1) / kind.Places);
    var raised = new Dictionary<int, bool>[decks];
    var duels = Play(
        decks,
        (random, i) =>
        {
            // On the first side, or on the second.
            raised[i] = kinds
                .SelectMany(kind => Enumerable.Range(i * kind.Places, kind.Places).Select(place => kind.Cards[place % kind.Cards.Length]))
                .ToDictionary(card => card, _ => random.Next(2) == 0);
            var deck = Draw(arena, CardLevel, random, [.. raised[i].Keys]);
            return (
                Raise(deck, more, card => raised[i].GetValueOrDefault(card)),
                Raise(deck, more, card => raised[i].TryGetValue(card, out var first) && !first),
                crowns
            );
        }
    );
    var cards = duels
        .SelectMany((duel, i) => raised[i].Select(card => (Id: card.Key, HasWon: duel.Winner == (card.Value ? 1 : 2))))
        .GroupBy(card => card.Id, card => card.HasWon)
        .Select(card => (Row: tables.card[card.Key], Share: Share(card), Duels: card.Count()))
        .OrderBy(card => card.Share)
        .ToArray();
    Console.WriteLine($"\nwon %  duels  card, {more} levels higher than on the other side");
    foreach (var (row, share, played) in cards)
        Console.WriteLine($"{share, 5:F1}  {played, 5}  {row.id_card} {names[row.sid_name]}");
    Console.WriteLine($"{cards.Average(card => card.Share), 5:F1}         on average");
}

// One card is raised, and the next duel follows: against whom the server sends now, and whom it would have sent before. Its rivals had become as
// strong as the deck.
void PrintPaid(int count, int more, int[] cards)
{
    var (arena, crowns) = arenas[8];
    Console.WriteLine($"\nwon % against the server's opponents before, and {more} levels later  card");
    foreach (var card in cards)
    {
        var shares = new[] { 0, more }
            .Select(raise =>
            {
                var won = new bool[count];
                Parallel.For(
                    0,
                    count,
                    i =>
                    {
                        var random = new Random(seed * 100_000 + i);
                        var deck = Draw(arena, PaidLevel, random, [card]);
                        var self = Duel.CreatePlayer(Raise(deck, raise, id => id == card), crowns);
                        var opponent = Opponents.Create(self, GameMode.pvp_random, PaidLevel, content, random);
                        won[i] = new Duel(self, opponent, Opponents.GetAi(i), random.Next(100_000_000)).Play().Winner == 1;
                    }
                );
                return Share(won);
            })
            .ToArray();
        Console.WriteLine($"{shares[0], 5:F1}  {shares[1], 5:F1}  {card} {names[tables.card[card].sid_name]}");
    }
}

static DeckServerData Raise(DeckServerData deck, int more, Func<int, bool> isRaised)
{
    var higher = new DeckServerData { Tower = RaiseCard(deck.Tower) };
    higher.Slots.AddRange(deck.Slots.Select(RaiseCard));
    return higher;

    DeckServerData.DeckSlot RaiseCard(DeckServerData.DeckSlot card) => isRaised(card.IdCard) ? card with { Lv = card.Lv + more } : card;
}

// With decks and levels of those to whom the modes are new.
void PrintModes(int count, GameMode[] only)
{
    GameMode[] plainModes =
    [
        GameMode.pvp_random,
        GameMode.inf_random,
        GameMode.inf_hard_random,
        GameMode.raid_random_01,
        GameMode.raid_random_02,
        GameMode.racetrack_random,
        GameMode.push_random,
    ];
    Console.WriteLine(
        $"\n1 of 20 ends by s  median s  19 of 20 end by s  idle % AlphaD  BetaD  longest s  mode (idle: somebody can do nothing for over {LongIdle} s)"
    );
    foreach (var mode in only.Length > 0 ? only : plainModes)
    {
        var battles = Fight(mode, count);
        var results = battles.Select(battle => GetOutcome(battle.Result!)).Order().ToArray();
        var what = results[0].What;
        Console.WriteLine(
            $"{Describe(battles)}  {mode}: {what} {results[0].Value} to {results[^1].Value}, {results.Average(result => result.Value):F1} on average"
        );

        (string What, int Value) GetOutcome(HostResult result) =>
            mode.ToRuleType() switch
            {
                RuleType.Raid => ("phases won", result.RaidPhase),
                RuleType.Racetrack => ("points", result.RacetrackScore),
                RuleType.Push => ("winner", result.WinnerIdUser),
                _ => ("wave", result.Wave),
            };
    }

    if (only.Length > 0)
        return;

    var challenges = tables
        .challenge.Select(row => GameModeExtension.ToEnum(row.game_mode))
        .Distinct()
        .Select(mode => (Mode: mode, Battles: Fight(mode, Math.Max(2, count / 10))))
        .OrderBy(challenge => Median(GetSeconds(challenge.Battles)))
        .ToArray();
    Console.WriteLine($"{Describe([.. challenges.SelectMany(challenge => challenge.Battles)])}  {challenges.Length} challenges, of which");
    foreach (var (i, (mode, battles)) in challenges.Index())
    {
        if (i < 3 || i >= challenges.Length - 3 || battles.Any(IsIdle))
            Console.WriteLine($"{Describe(battles)}  {mode}");
    }

    static string Describe(Duel[] battles)
    {
        var seconds = GetSeconds(battles);
        var idle = battles.ToLookup(battle => battle.Ai, IsIdle);
        return $"{seconds[seconds.Length / 20], 17}  {Median(seconds), 8}  {seconds[seconds.Length * 19 / 20], 19}"
            + $"  {Share(idle["AlphaD"]), 13:F1}  {Share(idle["BetaD"]), 5:F1}  {battles.Max(battle => battle.IdleSeconds), 9}";
    }

    static bool IsIdle(Duel battle) => battle.IdleSeconds > LongIdle;

    Duel[] Fight(GameMode mode, int count)
    {
        var battles = new Duel[count];
        var (arena, crowns) = arenas.First(row => row.Arena == (mode.HasTag_InfHard() ? 11 : 7));
        var decks = content.OpponentDecks.Where(set => set.Arena == arena).Select(set => set.Deck).ToArray();
        var preset = content.PresetDecks.GetValueOrDefault(mode.GetAttr_Int(GameModeAttr.id_preset));
        Parallel.For(
            0,
            count,
            i =>
            {
                var random = new Random(seed * 100_000 + i);
                battles[i] = new Duel(Bring(), Bring(), Opponents.GetAi(i), random.Next(100_000_000)) { Mode = mode }.Play();

                BattlePlayer Bring() =>
                    Duel.CreatePlayer(
                        preset is null
                            ? Opponents.Level(random.GetItems(decks, 1)[0], GetLevel(arena), tables)
                            : Opponents.Level(Opponents.ReadDeck(preset), CardLevel, tables),
                        crowns
                    );
            }
        );
        return battles;
    }

    static int[] GetSeconds(Duel[] battles) => [.. battles.Select(battle => battle.Seconds).Order()];

    static int Median(int[] sorted) => sorted[sorted.Length / 2];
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
            duels[i] = new Duel(
                Duel.CreatePlayer(first, crowns),
                Duel.CreatePlayer(second, crowns),
                Opponents.GetAi(i),
                random.Next(100_000_000)
            ).Play();
        }
    );
    return duels;
}

// Decks like those that people bring: three who attack, and two others. Those that are wanted come first.
DeckServerData Draw(int arena, int level, Random random, int[]? wanted = null)
{
    var cards = tables.FindCards(arena, int.MaxValue).ToLookup(GetKind);
    var units = new[] { CardKind.Attacker, CardKind.Helper }.SelectMany(kind =>
    {
        var some = cards[kind].ToArray();
        random.Shuffle(some);
        return some.OrderByDescending(IsWanted).Take(GetPlaces(kind));
    });
    var towers = cards[CardKind.Tower].ToArray();
    var deck = new DeckServerData { Tower = new((towers.FirstOrDefault(IsWanted) ?? random.GetItems(towers, 1)[0]).id_card, 1) };
    deck.Slots.AddRange(units.Select(row => new DeckServerData.DeckSlot(row.id_card, 1)));
    return Opponents.Level(deck, level, tables);

    bool IsWanted(tc_card row) => wanted?.Contains(row.id_card) == true;
}

static CardKind GetKind(tc_card row) =>
    row.type == (int)CardType.Tower ? CardKind.Tower
    : row.unit_role == AttackerRole ? CardKind.Attacker
    : CardKind.Helper;

// How many of a kind a deck has.
static int GetPlaces(CardKind kind) =>
    kind switch
    {
        CardKind.Tower => 1,
        CardKind.Attacker => 3,
        _ => 2,
    };

// How far decks are, about, when their players come to an arena.
static int GetLevel(int arena) => 4 + arena / 2;

static double Share(IEnumerable<bool> won) => 100 * won.Select(hasWon => hasWon ? 1.0 : 0).DefaultIfEmpty(double.NaN).Average();

internal enum CardKind
{
    Tower,
    Attacker,
    Helper,
}
