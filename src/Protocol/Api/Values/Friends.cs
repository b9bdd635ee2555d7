namespace Vorn.Tiel.ApiServerResponseMap;

/// <summary>Where a friend is.</summary>
public enum EFriendConnectState
{
    Disconnected = 0,
    OutGame = 1,
    Matching = 2,
    InGame = 3,
}

/// <summary>How far a friendship has come.</summary>
public enum EFriendInviteState
{
    None = 0,
    InviteTo = 1,
    InviteFrom = 2,
    Friend = 3,
}
