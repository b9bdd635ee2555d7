namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who a player is and where they stand, with what closes the window when the player goes to buy gems from here.</summary>
public sealed class SlotProfileUserInfoPresenter : Presenter<IProfilePresenterModel, Action>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly Label userTagText = null!;

    [Part]
    private readonly BandImageSetter bandImageSetter = null!;

    [Part]
    private readonly Label levelText = null!;

    [Part]
    private readonly TextSetter arenaText = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly FigureView favoriteCard = null!;

    [Part]
    private readonly Button changeNicknameButton = null!;

    [Part]
    private readonly Button requestInviteFriendButton = null!;

    protected override void OnSetup(IProfilePresenterModel profile, Action close)
    {
        var (user, season) = (profile.UserInfo, profile.Season);
        var isSelf = user.UserId == userInfo.UserId;
        if (isSelf)
            nickNameSetter.Set(userInfo.Nick, Observable.Return(season.Pass), this);
        else
            nickNameSetter.Set(user.Nick, season.Pass);
        userTagText.Text = $"#{user.UserPublicId}";
        bandImageSetter.SetBandImage(season.BandId);
        levelText.SetCount(user.Level, EIntToStringFormat.Number);
        if (tableFacade.GetTable<TableBand>().GetValue(season.BandId, false) is { } band)
            arenaText.SetText(band.sid_name);
        crownIconSetter.SetCrownIcon(user.UserId);
        crownText.SetCount(season.Crown, EIntToStringFormat.Number);
        favoriteCard.Id = user.FavoriteCardId;

        changeNicknameButton.SetActive(isSelf && tutorialModel.IsMainComplete());
        changeNicknameButton.BindToOnClick(() => OnClickChangeNick(close)).DisposeOnHide(this);
        requestInviteFriendButton.SetActive(!isSelf && !friendModel.IsFriend(user.UserId));
        requestInviteFriendButton.BindToOnClick(() => OnClickInviteFriend(user.Nick, user.UserPublicId)).DisposeOnHide(this);
    }

    private async Task OnClickInviteFriend(string nick, string tag)
    {
        if (await systemPopup.Show(TextSetter.FromFormat("friend_request_confirm", nick), ESystemPopupType.YesNo) != ESystemPopupResult.Yes)
            return;

        var message = await friendModel.RequestFriendInvite(tag) switch
        {
            EFriendResult.Success => "friend_send_request_msg",
            EFriendResult.MaxFriend => "friend_list_max_msg",
            EFriendResult.AlreadyFriend => "friend_already_friend_msg",
            EFriendResult.InvitorToMe => "friend_already_applicant_msg",
            EFriendResult.ErrorInviteSelf => "text_notice_error_m65636",
            _ => null,
        };
        if (message != null)
            systemMessage.ShowMessage(message);
    }

    private async Task OnClickChangeNick(Action close)
    {
        var isLeaving = new Answer<bool>();
        await rootCanvasPresenterFactory.Open<WindowChangeNickPresenter>(window => window.Show(isLeaving));
        if (await isLeaving)
            close();
    }
}
