namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using static Vorn.Tiel.Model.CardInfoExtension;

/// <summary>All cards that can be in a deck, now or in a later season, as the pages list them.</summary>
public sealed class CardCollection(TableFacade tableFacade, IPresetModel presetModel, ISeasonModel seasonModel, IRuneManager runeManager)
{
    private readonly TableCard table = tableFacade.GetTable<TableCard>();

    /// <summary>The model keeps the cards' objects, also when the player wins one.</summary>
    public IReadOnlyList<CardInfo> Cards { get; } =
    [.. tableFacade.GetTable<TableCard>().Where(static row => row.IsVisibleOnDeck()).Select(row => presetModel.GetCardInfo(row.id_card))];

    /// <summary>What the player wants to see, in their order.</summary>
    public IEnumerable<CardInfo> Choose(EFilter filter, ESortType sort) =>
        Cards.Filter(table, filter.ToLogicFilter(), presetModel, runeManager).Sort(table, sort);

    public bool IsReleased(CardInfo card) => card.IsRelease(table, seasonModel.SeasonId.CurrentValue);

    public ECardType GetCardType(CardInfo card) => table[card.Id].GetCardType();

    /// <summary>The heading of towers or units: how many of all the player has, unless a filter hides some.</summary>
    public TextSetter.Setter GetTitle(ECardType type, bool isFiltered)
    {
        var isTower = type == ECardType.Tower;
        if (isFiltered)
            return TextSetter.FromSid(isTower ? "challenge_deck_tower" : "challenge_deck_wisp");

        var all = Cards.Where(card => GetCardType(card) == type).ToArray();
        return TextSetter.FromFormat(
            isTower ? "deck_card_tower_list_txt" : "deck_card_unit_list_txt",
            all.Count(card => presetModel.IsOwnedCard(card.Id)),
            all.Count(IsReleased)
        );
    }
}
