namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The player's friends, what one of them invites to, and the ways to find more.</summary>
[ResourceKey("Contents_Clan_Friend")]
public sealed class ContentFriendPresenter : Presenter
{
    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly IFriendOnlineStateUpdater friendOnlineStateUpdater = null!;

    [Inject]
    private readonly IFriendBattleInviteModel friendBattleInviteModel = null!;

    [Inject]
    private readonly InvitationLinkProcessor invitationLinkProcessor = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly Button inviteButton = null!;

    [Part]
    private readonly Button invitedListButton = null!;

    /// <summary>Brings people who don't play yet.</summary>
    [Part]
    private readonly Button inviteLinkButton = null!;

    [Part]
    private readonly TextSetter userTagText = null!;

    /// <summary>What a friend invites to.</summary>
    [Part]
    private readonly SlotFriendBattleInvitePresenter joinRequestPresenter = null!;

    [Part]
    private readonly SlotFriendListTitlePresenter friendListTitlePresenter = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject emptyRoot = null!;

    /// <summary>In the place of the list when nobody knows what is in it.</summary>
    [Part]
    private readonly SceneObject noAnswer = null!;

    protected override void OnSetup()
    {
        userTagText.SetTextFormat("user_player_tag", userInfo.DisplayPlayerTag);
        inviteButton.BindToOnClick(Invite).DisposeOnHide(this);
        inviteLinkButton.BindToOnClick(ShareLink).DisposeOnHide(this);
        invitedListButton.BindWithShowPresenter<WindowFriendInviteRequestListPresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        friendListTitlePresenter.HideOnHide(this).Show(null); // nobody changes places under the finger
        joinRequestPresenter.Hide();
        friendBattleInviteModel.InviteInfo.Subscribe(this, static (info, page) => page.ShowInvitation(info)).DisposeOnHide(this);

        emptyRoot.SetActive(false);
        noAnswer.SetActive(false);
        dataProvider.Bind<SlotFriendPresenter, FriendRow>(this, (slot, row) => ShowFriend(slot, row.Friend));
        Observable
            .Merge(
                friendModel.OnFriendAdded().AsUnitObservable(),
                friendModel.OnFriendRemoved().AsUnitObservable(),
                friendModel.OnResetFriends()
            )
            .Prepend(Unit.Default)
            .OncePerFrame()
            .Subscribe(this, static (_, page) => page.List().FireAndForget())
            .DisposeOnHide(this);
        navigationOutGameModel.SelectedType.Subscribe(this, static (type, page) => page.Turn(type)).DisposeOnHide(this);
    }

    protected override void OnHide() => friendModel.ReadNewFriend();

    /// <summary>Whoever leaves the page has seen all new friends; whoever comes wants to know where they are.</summary>
    private void Turn(ENavigationType type)
    {
        if (type == ENavigationType.Social)
            Refresh().FireAndForget();
        else
            friendModel.ReadNewFriend();
    }

    private async Task Refresh()
    {
        await friendOnlineStateUpdater.UpdateAllOnlineState(EUpdateFriendOnlineStateCoolTime.Long).While(Showing);
        await List(); // they may have moved since, also without an answer
    }

    private async Task List()
    {
        var friends = await friendModel.GetFriends().While(Showing);
        noAnswer.SetActive(friends is null);
        if (friends is null)
            return;

        var rows = dataProvider.CellDataInfos;
        rows.Clear();
        rows.AddRange(FriendRow.Sort(friends, static state => state == EFriendConnectState.Disconnected ? 0 : 1));
        emptyRoot.SetActive(rows.Count == 0);
        dataProvider.Refresh().FireAndForget();
    }

    private void ShowFriend(SlotFriendPresenter slot, IFriendDataModel friend)
    {
        slot.Show(friend);
        slot.ShowRaidTokens(friend);
        slot.OnClickAsObservable()?.Subscribe(_ => OpenMenu(slot, friend)).DisposeOnHide(slot);
    }

    private void OpenMenu(SlotFriendPresenter slot, IFriendDataModel friend)
    {
        friendOnlineStateUpdater.UpdateOnlineState(friend.UserId).FireAndForget();
        tooltipManager.Show<TooltipFriendMenuPresenter>(slot.Area, EAnchorEdge.Top, menu => menu.Show(friend), this).FireAndForget();
        friendModel.ReadNewFriend(friend.UserId);
    }

    private void ShowInvitation(PrivateRoomJoinRequestInfoEvent? invitation)
    {
        tooltipManager.HideCurrentTooltip();
        if (invitation is null)
            joinRequestPresenter.Hide();
        else
            joinRequestPresenter.HideOnHide(this).Show(invitation);
    }

    private async Task Invite()
    {
        if (friendModel.CanInvite())
            await rootCanvasPresenterFactory.Open<WindowFriendInvitePresenter>(static window => window.Show());
        else
            systemMessage.ShowMessage("friend_list_max_msg");
    }

    private async Task ShareLink()
    {
        if (await invitationLinkProcessor.ShareInvitation())
            systemMessage.ShowMessage("invite_link_copied");
    }
}
