namespace Vorn.Tiel.Model;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>What a card's next level takes and brings.</summary>
public sealed class CardUpgradeChecker(TableFacade tableFacade)
{
    private readonly TableCard tableCard = tableFacade.GetTable<TableCard>();
    private readonly TableCardLv tableCardLv = tableFacade.GetTable<TableCardLv>();

    public tc_card_lv? GetTableCardLevelData(int cardId, int cardLv)
    {
        if (tableCard.GetValue(cardId, false) is not { } card)
        {
            Log.Error($"-76292|Invalid card ({cardId})");
            return null;
        }

        var level = tableCardLv.GetValue(card.grade, cardLv, false);
        if (level is null)
            Log.Error($"-76293|Not found card lv info.(grade : {card.grade}, card level : {cardLv})");
        return level;
    }

    public int GetRequiredCardCount(int cardId, int cardLv) => GetTableCardLevelData(cardId, cardLv)?.req_card ?? 0;

    /// <summary>In gold.</summary>
    public int GetRequiredPrice(int cardId, int cardLv) => GetTableCardLevelData(cardId, cardLv)?.req_gold ?? 0;

    /// <summary>What the player gains by it.</summary>
    public int GetLevelUpExp(int cardId, int cardLv) => GetTableCardLevelData(cardId, cardLv)?.exp ?? 0;

    /// <summary>0 for a grade without levels.</summary>
    public int GetMaxLevel(int cardId) => tableCardLv.GetCardMaxLevel(tableCard[cardId].grade);
}
