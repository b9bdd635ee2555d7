namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What one can invite others to.</summary>
public enum EInvitation
{
    Pvp = 0,
    Inf = 1,
    RaceTrack = 2,
    Raid = 3,
}

/// <summary>Invites a friend or the whole clan to a battle, if the player can play it, and waits for somebody to come.</summary>
public sealed class BattleInviter(
    TableFacade tableFacade,
    IFriendModel friendModel,
    ISystemMessage systemMessage,
    ITimeModel timeModel,
    ISeasonMaintenanceProcessor seasonMaintenanceProcessor,
    IPurchaseGameTicketProcessor purchaseGameTicketProcessor,
    IRaidModel raidModel,
    RootCanvasPresenterFactory rootCanvasPresenterFactory,
    SceneProcessor sceneProcessor,
    HRGame hrGame
)
{
    /// <summary>Asks for a line to go with it first, except for duels.</summary>
    /// <param name="friendId">0 for the clan.</param>
    public async Task Invite(EInvitation to, int friendId = 0)
    {
        if (to != EInvitation.Raid && !seasonMaintenanceProcessor.CanPlayBattle())
            return;

        if (friendId > 0 && friendModel.GetFriendConnectionState(friendId) != EFriendConnectState.OutGame)
        {
            systemMessage.ShowMessage("friend_cannot_play");
            return;
        }

        if (to == EInvitation.Raid && !raidModel.HasEnoughTokenToPlay())
        {
            systemMessage.ShowMessage("raid_token_shortage_msg");
            return;
        }

        if (
            to == EInvitation.Inf
            && !await purchaseGameTicketProcessor.CheckAndPurchaseGameTicket(tableFacade.GetGameModeGroup(GameMode.inf_clan))
        )
            return;

        var message = "";
        if (to != EInvitation.Pvp)
        {
            var answer = new Answer<WindowBattleMessageConfirmPresenter.Result>();
            var title = GetTitle(to);
            if (await rootCanvasPresenterFactory.Open<WindowBattleMessageConfirmPresenter>(w => w.Show(title, answer)) is not null)
            {
                var result = await answer;
                if (!result.Confirm)
                    return;
                message = result.Message;
            }
        }

        await Send(GetMode(to, friendId > 0), friendId, message, friendId > 0 ? "menu_friend" : "menu_clan");
    }

    /// <summary>Waits for those who were asked, for three minutes at most.</summary>
    /// <param name="from">The screen on which it began.</param>
    public Task Send(GameMode mode, int friendId, string message, string from) =>
        sceneProcessor.PrivateRoomAndChangeScene(
            hrGame,
            mode,
            timeModel.GetServerUnixTimestamp() + ClanUtility.ClanBattleWaitTimeSec,
            friendId,
            message,
            from,
            reason =>
            {
                if (reason == PrivateRoomCancelReason.TargetNotAvailable3)
                    SetTokens(mode, friendId, EFriendInsufficientRaidTokenState.Insufficient);
            },
            () => SetTokens(mode, friendId, EFriendInsufficientRaidTokenState.Sufficient)
        );

    private static string GetTitle(EInvitation to) =>
        to switch
        {
            EInvitation.Inf => "request_coop_pve",
            EInvitation.RaceTrack => "request_coop_racetrack",
            _ => "request_raid",
        };

    private GameMode GetMode(EInvitation to, bool isFriend) =>
        to switch
        {
            EInvitation.Pvp => isFriend ? GameMode.pvp_friend : GameMode.pvp_clan,
            EInvitation.Inf => isFriend ? GameMode.inf_friend : GameMode.inf_clan,
            EInvitation.RaceTrack => isFriend ? GameMode.racetrack_friend : GameMode.racetrack_clan,
            _ => GetRaidMode(isFriend),
        };

    private GameMode GetRaidMode(bool isFriend)
    {
        var raidId = raidModel.RaidId.CurrentValue;
        var raid = tableFacade.GetTable<TableRaid>().GetValue(raidId, false);
        if (raid is null)
            Log.Error($"-76463|Invalid raid id ({raidId})");
        return GameModeExtension.ToEnum(isFriend ? raid?.game_mode_friend : raid?.game_mode_clan);
    }

    /// <summary>Remembers whether a friend could pay for a raid.</summary>
    private void SetTokens(GameMode mode, int friendId, EFriendInsufficientRaidTokenState state)
    {
        if (friendId > 0 && mode.HasTag_Raid())
            friendModel.SetIfInsufficientRaidTokenState(friendId, state);
    }
}
