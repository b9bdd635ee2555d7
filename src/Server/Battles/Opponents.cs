namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.ServerData;

/// <summary>Makes computer players who are as far as those whom they meet.</summary>
internal static class Opponents
{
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
            var grade = tables.card[slot.IdCard].grade;
            return slot with { Lv = Math.Max(level, tables.card_lv.Where(row => row.grade == grade).Min(row => row.lv)) };
        }
    }

    /// <summary>Somebody like the other player, with cards that they may have met, too. In challenges everybody has all of them.</summary>
    public static BattlePlayer Create(BattlePlayer other, GameMode mode, int season, TableMap tables, Random random)
    {
        var arena = mode.HasTag_Challenge() ? int.MaxValue : tables.FindArena(other.User.SeasonCrown);
        var level = (int)other.Deck.Slots.Average(slot => slot.Lv);
        return new BattlePlayer(
            new UserServerData
            {
                IdUser = ComputerUsers.FirstId + random.Next(ComputerUsers.FirstId),
                Nick = random.GetItems(Names, 1)[0],
                Level = other.User.Level,
                SeasonCrown = Math.Max(0, other.User.SeasonCrown + random.Next(-30, 31)),
                SeasonIdBand = other.User.SeasonIdBand,
            },
            CreateDeck(level, other.Deck.Slots.Max(slot => slot.Lv), tables.FindCards(arena, season), tables, random)
        )
        {
            AiName = GetAi(random.Next()),
        };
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
