namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;

/// <inheritdoc cref="IFriendBattleInviteModel"/>
public sealed class FriendBattleInviteModel : ModelBase, IFriendBattleInviteModel
{
    private readonly IPrivateRoomEventObservable lobby;
    private readonly ITimeModel timeModel;
    private readonly IUserStateModel userStateModel;
    private readonly IUserInfo userInfo;
    private readonly ISeasonModel seasonModel;
    private readonly IRaidModel? raidModel;
    private readonly ReactiveProperty<PrivateRoomJoinRequestInfoEvent?> inviteInfo = new();
    private readonly SerialDisposable expiry = new();

    public FriendBattleInviteModel(
        IPrivateRoomEventObservable lobby,
        ITimeModel timeModel,
        IUserStateModel userStateModel,
        IUserInfo userInfo,
        ISeasonModel seasonModel,
        IRaidModel? raidModel = null
    )
    {
        (this.lobby, this.timeModel, this.userStateModel) = (lobby, timeModel, userStateModel);
        (this.userInfo, this.seasonModel, this.raidModel) = (userInfo, seasonModel, raidModel);
        lobby.OnPrivateRoomJoinRequestInfoEvent.Subscribe(Take).AddToModel(this);
        lobby
            .OnPrivateRoomCancelledEvent.Where(room => room.RoomId == inviteInfo.Value?.RoomId)
            .Subscribe(_ => ClearInvitation())
            .AddToModel(this);
        lobby.IsReady.Where(static isReady => !isReady).Subscribe(_ => ClearInvitation()).AddToModel(this);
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
        inviteInfo.Value = info;
    }
}
