namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <inheritdoc cref="IFriendBattleInviteModel"/>
public sealed class FriendBattleInviteModel : ModelBase, IFriendBattleInviteModel
{
    private readonly TableFacade tableFacade;
    private readonly IPrivateRoomEventObservable lobby;
    private readonly ITimeModel timeModel;
    private readonly IUserStateModel userStateModel;
    private readonly IUserInfo userInfo;
    private readonly ISeasonModel seasonModel;
    private readonly INotiMessage? notiMessage;
    private readonly IRaidModel? raidModel;
    private readonly ReactiveProperty<PrivateRoomJoinRequestInfoEvent?> inviteInfo = new();
    private readonly SerialDisposable expiry = new();

    public FriendBattleInviteModel(
        TableFacade tableFacade,
        IPrivateRoomEventObservable lobby,
        ITimeModel timeModel,
        IUserStateModel userStateModel,
        IUserInfo userInfo,
        ISeasonModel seasonModel,
        INotiMessage? notiMessage = null,
        IRaidModel? raidModel = null
    )
    {
        (this.tableFacade, this.lobby, this.timeModel, this.userStateModel) = (tableFacade, lobby, timeModel, userStateModel);
        (this.userInfo, this.seasonModel, this.notiMessage, this.raidModel) = (userInfo, seasonModel, notiMessage, raidModel);
        lobby.OnPrivateRoomJoinRequestInfoEvent.Subscribe(Take).AddToModel(this);
        lobby
            .OnPrivateRoomCancelledEvent.Where(room => room.RoomId == inviteInfo.Value?.RoomId)
            .Subscribe(_ => ClearInvitation())
            .AddToModel(this);
        lobby
            .OnReadyRoomEvent.Subscribe(static friend =>
                MessageBroker.Default.Publish(MatchReadyInfo.Create(friend.UserId, friend.Nick, friend.CardId, friend.Pass))
            )
            .AddToModel(this);
        lobby
            .OnCancelReadyRoomEvent.Subscribe(static _ => MessageBroker.Default.Publish(MatchReadyInfo.CreateCancelled()))
            .AddToModel(this);
        MessageBroker
            .Default.Receive<InvokeRejectCurRoomInvitationMessage>()
            .Subscribe(message => RequestRejectCurRoomInvitation(message.Reason))
            .AddToModel(this);
        expiry.AddToModel(this);
        inviteInfo.AddToModel(this);
    }

    public ReadOnlyReactiveProperty<PrivateRoomJoinRequestInfoEvent?> InviteInfo => inviteInfo;

    public void RequestRejectRoomInvitation(int roomId, PrivateRoomCancelReason reason)
    {
        lobby.RequestRejectRoomInvitation(roomId, reason);
        if (inviteInfo.Value?.RoomId == roomId)
            ClearInvitation();
    }

    public void RequestRejectCurRoomInvitation(PrivateRoomCancelReason reason)
    {
        if (inviteInfo.Value is { } info)
            RequestRejectRoomInvitation(info.RoomId, reason);
    }

    public void ClearInvitation() => inviteInfo.Value = null;

    public void RequestReady(int roomId, int requestUserId) =>
        lobby.RequestReadyRoom(
            roomId,
            requestUserId,
            userInfo.UserId,
            userInfo.Nick.CurrentValue,
            userInfo.FavoriteCardId.CurrentValue,
            seasonModel.PassState.CurrentValue != EPassState.None
        );

    public void RequestCancelReady(int roomId, int requestUserId) => lobby.RequestCancelReadyRoom(roomId, requestUserId, userInfo.UserId);

    private void Take(PrivateRoomJoinRequestInfoEvent info)
    {
        if (inviteInfo.Value != null)
        {
            RequestRejectRoomInvitation(info.RoomId, PrivateRoomCancelReason.TargetHasOtherInvitation);
            return;
        }

        if (info.GameMode.HasTag_Raid() && raidModel?.HasEnoughTokenToPlay() == false)
        {
            RequestRejectRoomInvitation(info.RoomId, PrivateRoomCancelReason.TargetNotAvailable3);
            return;
        }

        // Whoever is busy refuses, but is told all the same who has asked.
        if (userStateModel.UserState.CurrentValue != UserReportedState.OutGame)
            RequestRejectRoomInvitation(info.RoomId, PrivateRoomCancelReason.TargetNotAvailable);

        expiry.Disposable = timeModel.At(PrivateRoomUtility.GetExpireTime(info) + 1).Subscribe(_ => ClearInvitation());
        Show(info);
        inviteInfo.Value = info;
    }

    private void Show(PrivateRoomJoinRequestInfoEvent info) =>
        notiMessage
            ?.Show<NotiMessageUserTextPresenter>()
            .Subscribe(toast => toast.Show(info.CardId, info.NickName, info.PassSeason, CreateText(info.GameMode)))
            .AddToModel(this);

    private TextSetter.Setter CreateText(GameMode gameMode) =>
        setter =>
        {
            string sid = tableFacade.GetGameModeSid(gameMode);
            if (setter.GetOrErrorString(sid, out string name))
                setter.SetTextFormat("request_contents_noti", name);
            else
                setter.SetText(sid);
        };
}
