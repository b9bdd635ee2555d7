namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <summary>Chooses and orders cards for the pages that show them.</summary>
public static class CardInfoExtension
{
    public enum ESortType
    {
        LowGrade = 0,
        HighGrade = 1,
        LowLevel = 2,
        HighLevel = 3,
        LowArena = 4,
        HighArena = 5,
    }

    /// <summary>What a card has to be: of one of the grades, with one of the roles, and as the conditions say.</summary>
    [Flags]
    public enum EFilter
    {
        None = 0,
        Common = 1,
        Rare = 2,
        Epic = 4,
        Legendary = 8,
        Dealer = 16,
        SubDealer = 32,
        Supporter = 64,
        Buffer = 128,
        Specialist = 256,
        Tower = 512,

        /// <summary>One of its runes can be raised.</summary>
        UpgradeAvailable = 1024,
        Champion = 2048,
        AllGrade = Common | Rare | Epic | Legendary | Champion,
        AllRole = Dealer | SubDealer | Supporter | Buffer | Specialist | Tower,
        AllCondition = UpgradeAvailable,
        All = AllGrade | AllRole | AllCondition,
    }

    public static IEnumerable<CardInfo> Filter(
        this IEnumerable<CardInfo> cardInfos,
        TableCard cardTable,
        EFilter filter,
        ICardDeckQuery presetModel,
        IRuneManager runeManager
    ) =>
        cardInfos.Where(card =>
            cardTable[card.Id] is var row
            && FilterGrade(row.grade, filter)
            && FilterRole(row.unit_role, filter)
            && FilterUpgradeAvailableRune(card.Id, filter, presetModel, runeManager)
        );

    /// <summary>Makes a filter of what somebody has ticked: nothing ticked means all grades, and all roles.</summary>
    public static EFilter ToLogicFilter(this EFilter filter)
    {
        var (roles, grades) = (filter & EFilter.AllRole, filter & EFilter.AllGrade);
        return (roles == EFilter.None ? EFilter.AllRole : roles)
            | (grades == EFilter.None ? EFilter.AllGrade : grades)
            | (filter & EFilter.AllCondition);
    }

    /// <summary>Orders by one thing, then by the rest that tells cards apart.</summary>
    public static IEnumerable<CardInfo> Sort(this IEnumerable<CardInfo> cardInfos, TableCard? cardTable, ESortType type)
    {
        if (cardTable is null)
            return cardInfos;

        return type switch
        {
            ESortType.LowGrade => cardInfos.OrderBy(Grade).ThenBy(Id),
            ESortType.HighGrade => cardInfos.OrderByDescending(Grade).ThenBy(Id),
            ESortType.LowLevel => cardInfos.OrderBy(Level).ThenByDescending(Grade).ThenBy(Id),
            ESortType.HighLevel => cardInfos.OrderByDescending(Level).ThenByDescending(Grade).ThenBy(Id),
            ESortType.LowArena => cardInfos.OrderBy(Arena).ThenBy(Grade).ThenBy(Id),
            ESortType.HighArena => cardInfos.OrderByDescending(Arena).ThenBy(Grade).ThenBy(Id),
            _ => cardInfos,
        };

        int Grade(CardInfo card) => cardTable[card.Id].grade;
        int Arena(CardInfo card) => cardTable[card.Id].arena;
        static int Level(CardInfo card) => card.Level.Value;
        static int Id(CardInfo card) => card.Id;
    }

    public static IEnumerable<CardInfo> IfTower(this IEnumerable<CardInfo> cardInfos, TableCard tableCard) =>
        cardInfos.Where(card => card.IsTower(tableCard));

    public static IEnumerable<CardInfo> IfUnit(this IEnumerable<CardInfo> cardInfos, TableCard tableCard) =>
        cardInfos.Where(card => card.IsUnit(tableCard));

    public static IEnumerable<CardInfo> IfRelease(this IEnumerable<CardInfo> cardInfos, TableCard tableCard, int seasonId) =>
        cardInfos.Where(card => card.IsRelease(tableCard, seasonId));

    public static bool IsTower(this CardInfo cardInfo, TableCard tableCard) =>
        tableCard.GetValue(cardInfo.Id, false)?.GetCardType() == ECardType.Tower;

    public static bool IsUnit(this CardInfo cardInfo, TableCard tableCard) =>
        tableCard.GetValue(cardInfo.Id, false)?.GetCardType() == ECardType.Unit;

    /// <summary>Whether the card is out in this season.</summary>
    public static bool IsRelease(this CardInfo cardInfo, TableCard tableCard, int seasonId) =>
        tableCard.GetValue(cardInfo.Id, false).GetReleaseState(seasonId) == global::TableExtension.ECardReleaseState.Released;

    public static CardRole GetCardRole(this CardInfo cardInfo, TableCard tableCard) => tableCard.GetValue(cardInfo.Id, false).GetCardRole();

    public static ECardGrade GetCardGrade(this CardInfo cardInfo, TableCard tableCard) =>
        tableCard.GetValue(cardInfo.Id, false)?.GetCardGrade() ?? ECardGrade.Undefined;

    /// <summary>Whether a card, put into a place of a deck, would be its second champion. Cards of the deck only change places.</summary>
    /// <param name="deck">The units in the order of their places; none for an empty one.</param>
    public static bool HasOtherChampion(this IEnumerable<CardInfo?> deck, CardInfo card, int place, TableCard tableCard) =>
        IsChampion(card, tableCard)
        && deck.Index().Any(unit => unit.Index != place && unit.Item != null && IsChampion(unit.Item, tableCard))
        && deck.All(unit => unit?.Id != card.Id);

    public static bool IsChampion(this CardInfo cardInfo, TableCard tableCard) => cardInfo.GetCardGrade(tableCard) == ECardGrade.Champion;

    public static bool FilterGrade(int grade, EFilter filter) =>
        filter.HasFlag(
            (ECardGrade)grade switch
            {
                ECardGrade.Common => EFilter.Common,
                ECardGrade.Rare => EFilter.Rare,
                ECardGrade.Epic => EFilter.Epic,
                ECardGrade.Legendary => EFilter.Legendary,
                ECardGrade.Champion => EFilter.Champion,
                _ => throw new ArgumentException($"Invalid grade ({grade})"),
            }
        );

    public static bool FilterRole(int role, EFilter filter) =>
        filter.HasFlag(
            (CardRole)role switch
            {
                CardRole.Dealer => EFilter.Dealer,
                CardRole.SubDealer => EFilter.SubDealer,
                CardRole.Supporter => EFilter.Supporter,
                CardRole.Buffer => EFilter.Buffer,
                CardRole.Specialist => EFilter.Specialist,
                CardRole.Tower => EFilter.Tower,
                _ => throw new ArgumentException($"Invalid role ({role})"),
            }
        );

    public static bool FilterUpgradeAvailableRune(int cardId, EFilter filter, ICardDeckQuery presetModel, IRuneManager runeManager) =>
        !filter.HasFlag(EFilter.UpgradeAvailable)
        || presetModel.IsOwnedCard(cardId)
            && runeManager
                .GetRunes(cardId)
                .Any(static rune =>
                    rune is { RuneDevState: ERuneDevState.Release, UpgradeAvailable.CurrentValue: true, IsLocked.CurrentValue: false }
                );
}
