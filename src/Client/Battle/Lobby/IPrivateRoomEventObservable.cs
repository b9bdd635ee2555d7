namespace Vorn.Tiel.HostRender.System.Client;

using R3;
using Vorn.Tiel.CommonPacket.Enum;

/// <summary>What happens around private rooms, and the words of those who are invited.</summary>
public interface IPrivateRoomEventObservable
{
    /// <summary>Whether the lobby would answer now. It refuses invitations for whoever leaves it.</summary>
    Observable<bool> IsReady { get; }

    /// <summary>The last invitation, however old.</summary>
    PrivateRoomJoinRequestInfoEvent? LastReceivedEvent { get; }

    Observable<PrivateRoomJoinRequestInfoEvent> OnPrivateRoomJoinRequestInfoEvent { get; }
    Observable<PrivateRoomCancelledEvent> OnPrivateRoomCancelledEvent { get; }

    /// <summary>The player who was invited by this one is ready.</summary>
    Observable<PrivateRoomReadyEvent> OnReadyRoomEvent { get; }
    Observable<Unit> OnCancelReadyRoomEvent { get; }

    void RequestRejectRoomInvitation(int roomId, PrivateRoomCancelReason reason);

    /// <param name="roomId">The room to which this player was invited.</param>
    /// <param name="requestUserId">Who has invited.</param>
    /// <param name="userId">This player, as the other one will see them.</param>
    void RequestReadyRoom(int roomId, int requestUserId, int userId, string nick, int cardId, bool pass);
    void RequestCancelReadyRoom(int roomId, int requestUserId, int userId);
}
