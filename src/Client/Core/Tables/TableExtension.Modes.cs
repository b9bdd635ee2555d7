using System;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>Game modes and what it costs to play on.</content>
public static partial class TableExtension
{
    private const int DefaultTicketCost = 40;

    /// <summary>The text id of a mode's name, or of its group's if it has none of its own.</summary>
    public static string GetGameModeSid(this TableFacade? tableFacade, GameMode gameMode)
    {
        if (tableFacade?.FindMode(gameMode) is not { } row)
            return "";

        return string.IsNullOrEmpty(row.sid_name)
            ? tableFacade.GetTable<TableGameModeGroup>().GetValue(row.game_mode_group, false)?.sid_name ?? ""
            : row.sid_name;
    }

    public static EGameModeGroup GetGameModeGroup(this TableFacade? tableFacade, GameMode gameMode) =>
        GameModeGroupExtension.GetGameModeGroup(tableFacade?.FindMode(gameMode)?.game_mode_group);

    /// <summary>Gems for new tickets. The price rises with each time that somebody buys them on one day, up to the last in the list.</summary>
    public static int GetTicketChargeCost(this tc_game_mode_group row, int chargeCount)
    {
        int[] costs = [.. GameExtensions.GetIntValuesFromSemicolonSeperated(row.ticket_charge_cost)];
        return costs.Length == 0 ? DefaultTicketCost : costs[Math.Clamp(chargeCount, 0, costs.Length - 1)];
    }

    private static tc_game_mode? FindMode(this TableFacade tableFacade, GameMode gameMode) =>
        tableFacade.GetTable<TableGameMode>().GetValue(gameMode.ToString(), false);
}
