namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;

/// <summary>A friend's invitation to a battle. There is one at a time; it stands for three minutes.</summary>
public interface IFriendBattleInviteModel
{
    /// <summary>None without one.</summary>
    ReadOnlyReactiveProperty<PrivateRoomJoinRequestInfoEvent?> InviteInfo { get; }

    void RequestRejectRoomInvitation(int roomId, PrivateRoomCancelReason reason);

    /// <summary>Refuses the present one, if there is one.</summary>
    void RequestRejectCurRoomInvitation(PrivateRoomCancelReason reason);

    /// <summary>Forgets it without a word to the friend.</summary>
    void ClearInvitation();

    /// <param name="roomId">Where the friend waits.</param>
    /// <param name="requestUserId">The friend.</param>
    void RequestReady(int roomId, int requestUserId);

    /// <inheritdoc cref="RequestReady"/>
    void RequestCancelReady(int roomId, int requestUserId);
}
