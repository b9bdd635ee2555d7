namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What can be done with a friend. Only those who have time can be invited.</summary>
[ResourceKey("Tooltip_Friend_Slot_Menu")]
public sealed class TooltipFriendMenuPresenter : TooltipPresenter<IFriendDataModel>
{
    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IRaidModel raidModel = null!;

    [Inject]
    private readonly BattleInviter battleInviter = null!;

    [Part]
    private readonly Button profileButton = null!;

    [Part]
    private readonly Button favoriteOnButton = null!;

    [Part]
    private readonly Button favoriteOffButton = null!;

    /// <summary>Holds all ways to play together.</summary>
    [Part]
    private readonly SceneObject battleRoot = null!;

    [Part]
    private readonly Button pvpButton = null!;

    [Part]
    private readonly Button infButton = null!;

    [Part]
    private readonly Button raceTrackButton = null!;

    [Part]
    private readonly Button raidButton = null!;

    [Part]
    private readonly RaidTokenSetter raidTokenText = null!;

    [Part]
    private readonly Button deleteButton = null!;

    protected override void OnSetup(IFriendDataModel friend)
    {
        friend
            .ConnectState.Subscribe(battleRoot, static (state, root) => root.SetActive(state == EFriendConnectState.OutGame))
            .DisposeOnHide(this);
        friend.Favorite.Subscribe(this, static (isFavourite, menu) => menu.ShowFavorite(isFavourite)).DisposeOnHide(this);
        friendModel.OnFriendRemoved().Where(id => id == friend.UserId).Subscribe(_ => Hide()).DisposeOnHide(this);
        raidTokenText.Show(raidModel, raidButton);

        profileButton.OnClick.Subscribe(_ => OpenProfile(friend.UserId)).DisposeOnHide(this);
        favoriteOnButton.OnClick.Subscribe(_ => SetFavorite(friend.UserId, true)).DisposeOnHide(this);
        favoriteOffButton.OnClick.Subscribe(_ => SetFavorite(friend.UserId, false)).DisposeOnHide(this);
        Offer(pvpButton, EInvitation.Pvp, friend.UserId);
        Offer(infButton, EInvitation.Inf, friend.UserId);
        Offer(raceTrackButton, EInvitation.RaceTrack, friend.UserId);
        Offer(raidButton, EInvitation.Raid, friend.UserId);
        deleteButton.BindToOnClick(() => Delete(friend)).DisposeOnHide(this);
    }

    private void ShowFavorite(bool isFavourite)
    {
        favoriteOnButton.SetActive(!isFavourite);
        favoriteOffButton.SetActive(isFavourite);
    }

    private void OpenProfile(int userId)
    {
        Hide();
        rootCanvasPresenterFactory.Open<WindowProfilePresenter>(window => window.Show(userId)).FireAndForget();
    }

    private void SetFavorite(int userId, bool on)
    {
        Hide();
        friendModel.RequestFriendFavorite(userId, on);
        systemMessage.ShowMessage(on ? "friendly_favorite_on_msg" : "friendly_favorite_off_msg");
    }

    private void Offer(Button button, EInvitation to, int userId) =>
        button
            .AsDecision()
            .Subscribe(_ =>
            {
                Hide();
                battleInviter.Invite(to, userId).FireAndForget();
            })
            .DisposeOnHide(this);

    private async Task Delete(IFriendDataModel friend)
    {
        var question = TextSetter.FromFormat("friend_delete_confirm", friend.NickName);
        if (
            await systemPopup.Show(question, ESystemPopupType.YesNo) != ESystemPopupResult.Yes
            || !await friendModel.RequestFriendDelete(friend.UserId)
        )
            return;

        systemMessage.ShowMessage("friend_delete_msg");
        Hide();
    }
}
