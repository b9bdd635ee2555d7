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

/// <summary>Makes computer players who are as far as those whom they meet.</summary>
internal static class Opponents
{
    /// <summary>What a duel wins or loses. With less, newcomers would win for days.</summary>
    private const int LevelsPerDuel = 2;

    /// <summary>So far opponents follow who wins or loses again and again.</summary>
    private const int MaxChange = 10;

    /// <summary>By so many levels, the first opponents are behind. They hardly know how to make their cards stronger, too.</summary>
    private const int FirstLead = 1;

    /// <summary>So many opponents players remember.</summary>
    private const int Remembered = 3;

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

    /// <summary>Somebody like the other player, with a deck that people might bring at their arena.</summary>
    /// <param name="other">The player.</param>
    /// <param name="mode">Challenges have decks of their own.</param>
    /// <param name="levels">What opponents have won or lost on the player: see <see cref="Follow"/>.</param>
    /// <param name="content">The tables, and the decks.</param>
    /// <param name="random">Chooses.</param>
    /// <param name="met">Whom the player knows already: see <see cref="FindMet"/>.</param>
    public static BattlePlayer Create(
        BattlePlayer other,
        GameMode mode,
        int levels,
        PublishedContent content,
        Random random,
        params ReadOnlySpan<ProfileRecord> met
    )
    {
        var tables = content.Map;
        var isDuel = mode == GameMode.pvp_random;
        var lead = isDuel ? levels - FirstLead : 0;
        var level = (int)Math.Round(other.Deck.Slots.Average(slot => slot.Lv)) + lead;
        var deck = content.PresetDecks.TryGetValue(mode.GetAttr_Int(GameModeAttr.id_preset), out var preset)
            ? ReadDeck(preset)
            : ChooseDeck(tables.FindArena(other.User.SeasonCrown), level, content, random, met);
        return new BattlePlayer(
            new UserServerData
            {
                IdUser = ComputerUsers.FirstId + random.Next(ComputerUsers.FirstId),
                Nick = random.GetItems(Names, 1)[0],
                Level = other.User.Level,
                SeasonCrown = Math.Max(0, other.User.SeasonCrown + random.Next(-30, 31)),
                SeasonIdBand = other.User.SeasonIdBand,
            },
            Level(deck, level, tables)
        )
        {
            AiName = GetAi(random.Next()),
            Masteries = other.Masteries,
            PowerUpLimit = isDuel ? Math.Clamp(2 * levels - 2, 1, SlotData.MaxPower) : SlotData.MaxPower,
        };
    }

    /// <summary>The player's last opponents in a mode, the latest first. The next one has another name and another face.</summary>
    public static ProfileRecord[] FindMet(Player player, GameMode mode) =>
        [
            .. player
                .Battles.Keys.Reverse()
                .Select(id => player.Battles[id])
                .Where(battle => battle.GameMode == $"{mode}")
                .Take(Remembered)
                .Select(battle => battle.PlayerId1 == player.Id ? battle.Player2 : battle.Player1),
        ];

    /// <summary>Who wins a duel meets a stronger opponent next time, and who loses a weaker one.</summary>
    /// <param name="levels">What opponents had won or lost on the player so far.</param>
    /// <param name="won">Whether the player has won.</param>
    public static int Follow(int levels, bool won) => Math.Clamp(levels + (won ? LevelsPerDuel : -LevelsPerDuel), -MaxChange, MaxChange);

    /// <summary>One of the decks of an arena, or of an earlier one if its cards begin above the level.</summary>
    /// <remarks>The first card is its player's face.</remarks>
    private static DeckServerData ChooseDeck(int arena, int level, PublishedContent content, Random random, ReadOnlySpan<ProfileRecord> met)
    {
        var decks = content.OpponentDecks.Where(deck => deck.Arena <= arena).ToArray();
        var most = level > 1 ? level + 1 : 1; // who only begins has nothing rare
        var fitting = Array.FindAll(decks, deck => Level(deck.Deck, level, content.Map).Slots.Average(slot => slot.Lv) <= most);
        if (fitting.Length == 0)
            fitting = decks;
        var latest = fitting.Max(deck => deck.Arena);
        var choice = fitting.Where(deck => deck.Arena == latest).ToList();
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
