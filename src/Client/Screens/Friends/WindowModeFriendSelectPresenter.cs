namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Invites a friend or the clan to a mode. It is shown with the mode as clans play it, and as friends do.</summary>
[ResourceKey("Window_Mode_Friend_Select")]
public sealed class WindowModeFriendSelectPresenter : WindowPresenter<GameMode, GameMode>
{
    [Inject]
    private readonly IChatRoomModel chatRoomModel = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly IFriendOnlineStateUpdater friendOnlineStateUpdater = null!;

    [Inject]
    private readonly ISeasonMaintenanceProcessor seasonMaintenanceProcessor = null!;

    [Inject]
    private readonly BattleInviter battleInviter = null!;

    [Part]
    private readonly TextInput messageInput = null!;

    /// <summary>Empties the line.</summary>
    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button clanMatchButton = null!;

    [Part]
    private readonly TextSetter clanOnlineCountText = null!;

    [Part]
    private readonly SlotFriendListTitlePresenter friendListTitlePresenter = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject emptyRoot = null!;

    /// <summary>In the place of the list when nobody knows what is in it.</summary>
    [Part]
    private readonly SceneObject noAnswer = null!;

    protected override void OnSetup(GameMode clanGameMode, GameMode friendGameMode)
    {
        messageInput.Text = LanguageConfig.CurrentTable.GetPattern("friend_request_contents_info", "");
        messageInput.ClearWith(cancelButton, this);

        userClanModel.IsInClan.SubscribeToGameObjectActive(clanMatchButton).DisposeOnHide(this);
        chatRoomModel
            .GetRoomUserCounts(ChatRoomUtility.GetClanRoomName(userClanModel.ClanId.CurrentValue))
            .Subscribe(clanOnlineCountText, static (count, text) => text.SetTextFormat("mode_joinable_member", Math.Max(0, count - 1)))
            .DisposeOnHide(this);
        clanMatchButton.BindToOnClick(() => InviteClan(clanGameMode)).DisposeOnHide(this);

        dataProvider.Bind<SlotFriendPresenter, FriendRow>(
            this,
            (slot, row) =>
            {
                slot.Show(row.Friend);
                if (friendGameMode.HasTag_Raid())
                    slot.ShowRaidTokens(row.Friend);
                slot.BindToOnClick(() => InviteFriend(row.Friend.UserId, friendGameMode)).DisposeOnHide(slot);
            }
        );
        emptyRoot.SetActive(false);
        noAnswer.SetActive(false);
        friendListTitlePresenter.HideOnHide(this).Show(() => List().FireAndForget());
        Refresh().FireAndForget();
    }

    private static int GetRank(EFriendConnectState state) =>
        state switch
        {
            EFriendConnectState.OutGame => 2,
            EFriendConnectState.Disconnected => 0,
            _ => 1,
        };

    private async Task Refresh()
    {
        await friendOnlineStateUpdater.UpdateAllOnlineState(EUpdateFriendOnlineStateCoolTime.Long).While(Showing);
        await List();
    }

    private async Task List()
    {
        var friends = await friendModel.GetFriends().While(Showing);
        noAnswer.SetActive(friends is null);
        if (friends is null)
            return;

        var rows = dataProvider.CellDataInfos;
        rows.Clear();
        rows.AddRange(FriendRow.Sort(friends, GetRank));
        emptyRoot.SetActive(rows.Count == 0);
        dataProvider.Refresh().FireAndForget();
    }

    private Task InviteClan(GameMode mode) =>
        !seasonMaintenanceProcessor.CanPlayBattle()
            ? Task.CompletedTask
            : battleInviter.Send(mode, 0, messageInput.Text, "window_mode_to_clan");

    private async Task InviteFriend(int userId, GameMode mode)
    {
        await friendOnlineStateUpdater.UpdateOnlineState(userId);
        if (friendModel.GetFriendConnectionState(userId) != EFriendConnectState.OutGame)
            systemMessage.ShowMessage("friend_cannot_play");
        else
            await battleInviter.Send(mode, userId, messageInput.Text, "window_mode_to_friend");
    }
}
