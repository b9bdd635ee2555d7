namespace Vorn.Tiel.ApiServerResponseMap;

/// <summary>What happened to a player without their doing.</summary>
public enum EOfflineEvent
{
    ClanChangeMemberGrade = 201,
    ClanBanned = 202,
    ClanRequestJoinAccepted = 203,
    ClanRequestJoinRejected = 204,
    UserLevelUp = 901,

    /// <summary>A member of the clan gave cards.</summary>
    CardRequest = 902,
    ClanInvite = 903,
    FriendInvite = 904,
    FriendAcceptInvite = 905,
    FriendRemove = 906,
}
