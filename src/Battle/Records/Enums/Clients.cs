namespace Vorn.CommonData.Enum;

/// <summary>What the lobby server believes a client to be doing.</summary>
public enum ClientState
{
    Invalid = 0,
    None = 1,
    RequestMatching = 2,
    RequestPrivateRoom = 3,
    RequestReconnectHost = 4,
    RequestObserveHost = 5,
    Matching = 6,
    WaitingRoom = 7,
    JoinWaitingRoom = 8,
    HostConnecting = 9,
    GamePlaying = 10,
    GameEnding = 11,
    Disconnected = 12,
}

/// <summary>A player's side in a battle; <see cref="None"/> for damage and healing that no side caused.</summary>
public enum TeamType
{
    None = 0,
    Team01 = 1,
    Team02 = 2,
}

/// <summary>What a client tells friends about its user.</summary>
public enum UserReportedState : byte
{
    Offline = 0,
    OutGame = 1,
    Matching = 2,
    InGame = 3,
    Observing = 4,
}
