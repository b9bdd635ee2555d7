namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;

/// <summary>Some modes don't allow every card.</summary>
internal static class BannedCards
{
    /// <summary>Whether the player's deck may go into a mode. If not, they are told.</summary>
    public static bool AllowsDeck(this ISystemMessage systemMessage, GameMode mode, IPresetModel presetModel, TableFacade tableFacade)
    {
        if (!mode.HasTag_BanCard() || tableFacade.GetTable<TableGameMode>().GetValue($"{mode}", false) is not { } row)
            return true;

        int[] banned = [.. GameExtensions.GetIntValuesFromSemicolonSeperated(row.ban_card)];
        var deck = presetModel.GetCardIdPreset(presetModel.SelectDeckId.CurrentValue);
        if (deck is null || !deck.UnitCardIds.Append(deck.TowerCardId).Intersect(banned).Any())
            return true;

        systemMessage.ShowMessage("inf_random_ban_card_msg");
        return false;
    }
}
