namespace Vorn.Tiel.Model;

using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;

/// <summary>Asks whoever holds an invitation for the player to refuse it.</summary>
public readonly record struct InvokeRejectCurRoomInvitationMessage(PrivateRoomCancelReason Reason);

public static class PrivateRoomUtility
{
    /// <summary>Seconds for which an invitation stands.</summary>
    private const int InvitationTime = 180;

    public static int GetExpireTime(PrivateRoomJoinRequestInfoEvent info) => info.CreateTime + InvitationTime;

    public static void InvokeRejectCurRoomInvitation(PrivateRoomCancelReason reason) =>
        MessageBroker.Default.Publish(new InvokeRejectCurRoomInvitationMessage(reason));
}
