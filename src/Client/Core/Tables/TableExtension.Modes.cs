using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <content>Game modes and what it costs to play on.</content>
public static partial class TableExtension
{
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

    /// <inheritdoc cref="ShopRules.GetTicketCost"/>
    public static int GetTicketChargeCost(this tc_game_mode_group row, int chargeCount) => row.GetTicketCost(chargeCount);

    private static tc_game_mode? FindMode(this TableFacade tableFacade, GameMode gameMode) =>
        tableFacade.GetTable<TableGameMode>().GetValue(gameMode.ToString(), false);
}
