namespace Vorn.Tiel.CommonPacket.Enum;

/// <summary>Why a private room came to nothing.</summary>
public enum PrivateRoomCancelReason : byte
{
    ByRoomMaster = 1,
    RoomMasterDisconnected = 2,
    RejectByTargetUser = 3,

    /// <summary>The invited player is looking at another invitation.</summary>
    TargetHasOtherInvitation = 4,

    /// <summary>The invited player is in a battle or about to enter one.</summary>
    TargetNotAvailable = 5,
    TargetNotAvailable2 = 6,

    /// <summary>The invited player lacks the tokens for a raid.</summary>
    TargetNotAvailable3 = 7,
}
