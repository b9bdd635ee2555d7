namespace Vorn.Tiel.HostRender.System.Client;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.HostRender.Utility;

/// <content>Battles between players who know each other. Subscriptions outlive connections.</content>
public sealed partial class HRLobbyClient : IPrivateRoomEventObservable
{
    private readonly Subject<PrivateRoomJoinRequestInfoEvent> onPrivateRoomJoinRequestInfoEvent = new();
    private readonly Subject<PrivateRoomCancelledEvent> onPrivateRoomCancelledEvent = new();
    private readonly Subject<PrivateRoomReadyEvent> onReadyRoomEvent = new();
    private readonly Subject<Unit> onCancelReadyRoomEvent = new();

    public PrivateRoomJoinRequestInfoEvent? LastReceivedEvent { get; private set; }

    public Observable<PrivateRoomJoinRequestInfoEvent> OnPrivateRoomJoinRequestInfoEvent => onPrivateRoomJoinRequestInfoEvent;
    public Observable<PrivateRoomCancelledEvent> OnPrivateRoomCancelledEvent => onPrivateRoomCancelledEvent;
    public Observable<PrivateRoomReadyEvent> OnReadyRoomEvent => onReadyRoomEvent;
    public Observable<Unit> OnCancelReadyRoomEvent => onCancelReadyRoomEvent;

    public void RequestRejectRoomInvitation(int roomId, PrivateRoomCancelReason reason)
    {
        HrLogger.d($"RequestRejectRoomInvitation - roomId:{roomId} reason:{reason}");
        lobbyClientObserver?.RejectRoomInvitation(roomId, (byte)reason);
    }

    public void RequestReadyRoom(int roomId, int requestUserId, int userId, string nick, int cardId, bool pass)
    {
        var ready = new PacketPrivateRoomInvitationReady
        {
            IdUser = userId,
            IdRoom = roomId,
            Nick = nick,
            IdCard = cardId,
            Pass = pass ? 1 : 0,
        };
        HrLogger.d($"RequestReadyRoom - requestUserId:{requestUserId}, {ready}");
        lobbyClientObserver?.SendToUser(requestUserId, ready);
    }

    public void RequestCancelReadyRoom(int roomId, int requestUserId, int userId)
    {
        HrLogger.d($"RequestCancelReadyRoom - roomId:{roomId} requestUserId:{requestUserId}, userId:{userId}");
        lobbyClientObserver?.SendToUser(requestUserId, new PacketPrivateRoomInvitationCancelReady { IdUser = userId, IdRoom = roomId });
    }

    /// <summary>For developers: an invitation that nobody sent.</summary>
    public void TestRaisePrivateRoomJoinInfoEvent(GameMode gameMode, int time, RMPreset.DeckResponseSchema preset) =>
        onPrivateRoomJoinRequestInfoEvent.OnNext(
            new(0, 0, 11001, "test", 0, gameMode, time, "let's play with me!", new BattlePresetInfo(preset, 1, 1, 1, 1, 1, 1))
        );

    /// <summary>For developers: the end of a room that never was.</summary>
    public void TestRaisePrivateRoomCancelledEvent() =>
        onPrivateRoomCancelledEvent.OnNext(new(0, 0, 0, PrivateRoomCancelReason.RoomMasterDisconnected));

    private void ListenToRooms(LobbyClientObserver observer)
    {
        Listen(
            observer.OnPrivateRoomJoinRequestInfoEvent,
            invitation =>
            {
                LastReceivedEvent = invitation;
                onPrivateRoomJoinRequestInfoEvent.OnNext(invitation);
            }
        );
        Listen(observer.OnPrivateRoomCancelledEvent, onPrivateRoomCancelledEvent.OnNext);
        Listen(observer.OnReadyRoomEvent, onReadyRoomEvent.OnNext);
        Listen(observer.OnCancelReadyRoomEvent, onCancelReadyRoomEvent.OnNext);
    }
}
