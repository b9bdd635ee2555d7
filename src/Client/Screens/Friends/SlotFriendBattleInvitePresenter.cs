namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A friend waits for the player in a room: who it is, what to play, and how long they will wait.</summary>
public sealed class SlotFriendBattleInvitePresenter : Presenter<PrivateRoomJoinRequestInfoEvent>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly IFriendBattleInviteModel friendBattleInviteModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IRaidModel raidModel = null!;

    [Inject]
    private readonly BattleJoiner battleJoiner = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly Label messageText = null!;

    [Part]
    private readonly SlotBattleDeckPresenter deck = null!;

    [Part]
    private readonly Button declineButton = null!;

    [Part]
    private readonly Button acceptButton = null!;

    protected override void OnSetup(PrivateRoomJoinRequestInfoEvent invitation)
    {
        var hasPass = invitation.PassSeason > 0 && invitation.PassSeason == seasonModel.SeasonId.CurrentValue;
        titleText.SetText(tableFacade.GetGameModeSid(invitation.GameMode));
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, invitation.CardId, false);
        nickNameSetter.Set(invitation.NickName, hasPass);
        messageText.Text = invitation.Message;
        timeModel
            .ObserveSecondsUntil(Observable.Return(PrivateRoomUtility.GetExpireTime(invitation)))
            .Subscribe(timeText, static (seconds, text) => text.SetText(seconds))
            .DisposeOnHide(this);
        deck.HideOnHide(this).Show(invitation.Preset);
        declineButton.AsDecision().Subscribe(_ => Decline(invitation)).DisposeOnHide(this);
        acceptButton.BindToOnClick(() => Accept(invitation, hasPass)).DisposeOnHide(this);
    }

    private void Decline(PrivateRoomJoinRequestInfoEvent invitation) =>
        friendBattleInviteModel.RequestRejectRoomInvitation(invitation.RoomId, PrivateRoomCancelReason.RejectByTargetUser);

    private async Task Accept(PrivateRoomJoinRequestInfoEvent invitation, bool hasPass)
    {
        if ((invitation.GameMode.HasTag_Raid() && !raidModel.HasEnoughTokenToPlay()))
            return;

        var (roomId, userId) = (invitation.RoomId, invitation.UserId);
        var over = friendBattleInviteModel.InviteInfo.Where(info => info?.RoomId != roomId).Select(static _ => true).Take(1);
        await battleJoiner.Join(
            new BattleRequesterInfo(
                invitation.GameMode,
                invitation.NickName,
                invitation.CardId,
                hasPass,
                invitation.Preset,
                over,
                PrivateRoomUtility.GetExpireTime(invitation)
            ),
            roomId,
            () => friendBattleInviteModel.RequestReady(roomId, userId),
            () => friendBattleInviteModel.RequestCancelReady(roomId, userId),
            friendBattleInviteModel.ClearInvitation
        );
    }
}
