namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Rules;

/// <summary>Makes rivals and partners for those who would wait in vain for people.</summary>
internal static class Opponents
{
    /// <summary>By so many levels, the first rivals are behind.</summary>
    private const int FirstLead = 1;

    /// <summary>Cards end at level 15. From there on, rivals have more and more runes.</summary>
    private const int HighestLevel = 22;

    /// <summary>
    /// After so many duels that ended alike, rivals change twice as fast. Whoever has a better deck now, or tries a weaker one, soon meets their
    /// like again. With larger steps from the start, slow players win and lose by turns.
    /// </summary>
    private const int Series = 2;

    /// <summary>So many opponents players remember.</summary>
    private const int Remembered = 3;

    /// <summary>Decks are met in so many leagues, one after the other.</summary>
    private const int Leagues = 3;

    private const int DeckSize = 5;
    private static readonly string[] Names =
    [
        "Mirabel",
        "Tumble",
        "Pip",
        "Maple",
        "Bramble",
        "Juno",
        "Fennel",
        "Otto",
        "Wren",
        "Biscuit",
        "Sorrel",
        "Nico",
    ];
    private static readonly string[] Ais = ["AlphaD", "BetaD"];

    public static string GetName(int number) =>
        number < Names.Length ? Names[number] : $"{Names[number % Names.Length]} {1 + number / Names.Length}";

    /// <summary>Another name than these have, if there is one.</summary>
    public static string FindName(Random random, ProfileRecord[] known)
    {
        var names = Names.Except(known.Select(static one => one.User.Nick)).ToArray();
        return random.GetItems(names.Length > 0 ? names : Names, 1)[0];
    }

    /// <summary>The same cards, all of one level or as near to it as their grade begins.</summary>
    public static DeckServerData Level(DeckServerData deck, int level, TableMap tables)
    {
        var levelled = new DeckServerData { Tower = Change(deck.Tower) };
        levelled.Slots.AddRange(deck.Slots.Select(Change));
        return levelled;

        DeckServerData.DeckSlot Change(DeckServerData.DeckSlot slot)
        {
            var levels = tables.card_lv.Where(row => row.grade == tables.card[slot.IdCard].grade).Select(static row => row.lv).ToArray();
            return slot with { Lv = Math.Clamp(level, levels.Min(), levels.Max()) };
        }
    }

    /// <summary>Somebody for a player to play against, or with, whose deck people might bring at their arena.</summary>
    /// <remarks>
    /// Only victories make rivals stronger. If they went by the player's cards, whoever raises one would pay for harder duels. Partners are as
    /// far as the player.
    /// </remarks>
    /// <param name="other">The player.</param>
    /// <param name="mode">Challenges have decks of their own.</param>
    /// <param name="known">The level of the player's rivals as far as it is known: see <see cref="Follow"/>.</param>
    /// <param name="content">The tables, and the decks.</param>
    /// <param name="random">Chooses.</param>
    /// <param name="met">Whom the player knows already: see <see cref="FindMet"/>.</param>
    public static BattlePlayer Create(
        BattlePlayer other,
        GameMode mode,
        int known,
        PublishedContent content,
        Random random,
        params ReadOnlySpan<ProfileRecord> met
    )
    {
        var tables = content.Map;
        var isRival = mode.HasTag_Pvp();
        var level = isRival ? GetLevel(known, other.Deck) : GetLevel(other.Deck);
        var deck = Level(
            content.PresetDecks.TryGetValue(mode.GetAttr_Int(GameModeAttr.id_preset), out var preset)
                ? ReadDeck(preset)
                : ChooseDeck(tables.band.FindBand(other.User.SeasonCrown), level, content, random, met),
            level,
            tables
        );
        return new BattlePlayer(
            new UserServerData
            {
                IdUser = ComputerUsers.FirstId + random.Next(ComputerUsers.FirstId),
                Nick = random.GetItems(Names, 1)[0],
                Level = other.User.Level,
                SeasonCrown = Math.Max(0, other.User.SeasonCrown + random.Next(-30, 31)),
                SeasonIdBand = other.User.SeasonIdBand,
            },
            deck
        )
        {
            AiName = GetAi(random.Next()),
            Masteries = isRival ? ChallengeDecks.Spend(level - 1, tables) : other.Masteries,
            Runes = isRival ? GetRunes(deck, level, tables) : [],
            PowerUpLimit = isRival ? Math.Clamp(level / 2, 1, SlotData.MaxPower) : SlotData.MaxPower, // beginners hardly know how
        };
    }

    /// <summary>The player's last opponents in a mode, the latest first. The next one has another name and another face.</summary>
    public static ProfileRecord[] FindMet(Player player, GameMode mode) => [.. FindAll(player, mode).Take(Remembered)];

    /// <summary>Whom the player has seen in a mode with better cards than these. Nobody's cards lose levels, so it can't be their deck.</summary>
    public static IEnumerable<ProfileRecord> FindAhead(Player player, GameMode mode, DeckServerData deck)
    {
        var level = deck.Slots.Min(static card => card.Lv);
        return FindAll(player, mode).Where(known => Enumerable.Range(1, DeckSize).All(place => known.Preset.Levels[place] > level));
    }

    private static IEnumerable<ProfileRecord> FindAll(Player player, GameMode mode) =>
        player
            .Battles.Keys.Reverse()
            .Select(id => player.Battles[id])
            .Where(battle => battle.GameMode == $"{mode}")
            .Select(battle => battle.PlayerId1 == player.Id ? battle.Player2 : battle.Player1);

    /// <summary>The level of a player's next rival.</summary>
    /// <param name="known">What <see cref="Follow"/> made of it; 0 before the first duel.</param>
    /// <param name="deck">The player's, which only counts for the first one.</param>
    public static int GetLevel(int known, DeckServerData deck) => known > 0 ? known : Math.Max(1, GetLevel(deck) - FirstLead);

    /// <summary>Whoever comes from earlier days, when rivals went by the player's deck, goes on with the same ones.</summary>
    public static void Recall(Player player)
    {
        if (player.Notes is { OpponentLevel: 0, OpponentLead: not 0 and var lead } notes)
            notes.OpponentLevel = Math.Clamp(GetLevel(0, player.ToBattle(GameMode.pvp_random).Deck) + lead, 1, HighestLevel);
    }

    private static int GetLevel(DeckServerData deck) => (int)Math.Round(deck.Slots.Average(slot => slot.Lv));

    /// <summary>Who wins a duel meets a stronger rival next time, and who loses a weaker one.</summary>
    /// <param name="level">The last rival's.</param>
    /// <param name="hasWon">Whether the player has won.</param>
    /// <param name="before">How the duels before ended, the latest first.</param>
    public static int Follow(int level, bool hasWon, IEnumerable<bool> before) =>
        Math.Clamp(level + (hasWon ? 1 : -1) * (before.Take(Series).Count(won => won == hasWon) == Series ? 2 : 1), 1, HighestLevel);

    /// <summary>Those of somebody whose cards have no more levels: one kind after the other comes, and becomes better.</summary>
    private static RuneServerData[] GetRunes(DeckServerData deck, int level, TableMap tables)
    {
        var most = level - tables.card_lv.Max(row => row.lv);
        return most <= 0
            ? []
            :
            [
                .. from rune in tables.rune
                where deck.Slots.Append(deck.Tower).Any(slot => slot.IdCard == rune.id_card)
                let own = Math.Min(most - rune.type + 1, tables.rune_lv.GetLastLevel(rune.type, rune))
                where own > 0
                select new RuneServerData(rune.id_rune, own),
            ];
    }

    /// <summary>One of the decks of an arena, or of an earlier one if its cards begin above the level. Each league has new ones.</summary>
    /// <remarks>The first card is its player's face.</remarks>
    private static DeckServerData ChooseDeck(
        tc_band? band,
        int level,
        PublishedContent content,
        Random random,
        ReadOnlySpan<ProfileRecord> met
    )
    {
        var (arena, league) = (band?.arena ?? 1, band?.league ?? 0);
        var decks = content.OpponentDecks.Where(deck => deck.Arena <= arena && deck.League <= league).ToArray();
        var most = level > 1 ? level + 1 : 1; // who only begins has nothing rare
        var fitting = Array.FindAll(decks, deck => Level(deck.Deck, level, content.Map).Slots.Average(slot => slot.Lv) <= most);
        if (fitting.Length == 0)
            fitting = decks;
        var latest = fitting.Max(deck => deck.Arena);
        var choice = fitting.Where(deck => deck.Arena == latest).ToList();
        if (choice.FindAll(deck => deck.League > league - Leagues) is { Count: > Remembered } recent)
            choice = recent;
        foreach (var known in met)
            if (choice.FindAll(deck => deck.Deck.Slots[0].IdCard != known.Preset.Units[1]) is { Count: > 0 } others)
                choice = others;
        return choice[random.Next(choice.Count)].Deck;
    }

    /// <summary>A deck as tables describe it, all of its cards at the first level.</summary>
    public static DeckServerData ReadDeck(JsonData row)
    {
        var deck = new DeckServerData { Tower = new(row.GetInt("tower"), 1) };
        for (var place = 1; place <= DeckSize; place++)
            deck.Slots.Add(new(row.GetInt($"d{place:00}"), 1));
        return deck;
    }

    /// <summary>Who plays for a computer player; the same one for the same number.</summary>
    public static string GetAi(int number) => Ais[number % Ais.Length];

    /// <summary>Any of these cards, of one level or as near to it as their grade begins.</summary>
    /// <param name="highest">No grade that begins above it.</param>
    public static DeckServerData CreateDeck(int level, int highest, IEnumerable<tc_card> known, TableMap tables, Random random)
    {
        var lowest = tables.card_lv.GroupBy(row => row.grade).ToDictionary(grade => grade.Key, grade => grade.Min(row => row.lv));
        var cards = known.Where(row => lowest[row.grade] <= Math.Max(level, highest)).ToArray();
        var units = cards.Where(row => row.type == (int)CardType.Unit).ToArray();
        random.Shuffle(units);
        var deck = new DeckServerData
        {
            Tower = ToSlot(random.GetItems(cards.Where(row => row.type == (int)CardType.Tower).ToArray(), 1)[0]),
        };
        deck.Slots.AddRange(units.Take(DeckSize).Select(ToSlot));
        return deck;

        DeckServerData.DeckSlot ToSlot(tc_card card) => new(card.id_card, Math.Max(level, lowest[card.grade]));
    }
}
