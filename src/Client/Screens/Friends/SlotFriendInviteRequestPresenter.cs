namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Somebody who wants to be the player's friend. A tap opens their profile.</summary>
public sealed class SlotFriendInviteRequestPresenter : Presenter<IFriendDataModel>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IFriendModel friendModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly TextSetter clanNameText = null!;

    [Part]
    private readonly TextSetter inviteTimeText = null!;

    [Part]
    private readonly Button acceptButton = null!;

    [Part]
    private readonly Button rejectButton = null!;

    protected override void OnSetup(IFriendDataModel sender)
    {
        this.OpenProfileOnClick(rootCanvasPresenterFactory, sender.UserId);
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, sender.CardId, false);
        nickNameSetter.Set(sender.NickName ?? "", seasonModel.HasPass(sender.PassSeason), this);
        clanImageSetter.SetActiveIfNotNull(sender.ClanMark > 0);
        clanImageSetter.SetClanMark(sender.ClanMark);
        clanNameText.Set(ClanTexts.FromClanName(sender.ClanName));
        inviteTimeText.Set(ClanTexts.FromAge(ApiServerTime.GetServerUnixTimestamp() - sender.InviteTimeU));
        acceptButton.BindToOnClick(() => Accept(sender.UserId)).DisposeOnHide(this);
        rejectButton.BindToOnClick(() => friendModel.RequestFriendReject(sender.UserId)).DisposeOnHide(this);
    }

    private async Task Accept(int userId)
    {
        var result = await friendModel.RequestFriendAccept(userId);
        if (result == EFriendResult.Success)
            systemMessage.ShowMessage("friend_accep_msg");
        else if (result == EFriendResult.MaxFriend)
            systemMessage.ShowMessage("friend_list_max_msg");
    }
}
