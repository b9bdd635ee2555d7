namespace Vorn.Tiel.CommonPacket.Enum;

/// <summary>What a frame is about. Each category numbers its own messages.</summary>
public enum CategoryType : byte
{
    Common = 10,
    Login = 11,
    Lobby = 35,

    /// <summary>Between servers, as the next one; a client only knows their names.</summary>
    L_Matching = 36,
    H_Matching = 37,

    /// <summary>The battle's own messages, numbered by <see cref="Vorn.CommonData.Enum.HostMsgType"/>.</summary>
    Host = 38,

    /// <summary>Numbered by <see cref="SocialPacketType"/>.</summary>
    Social = 39,
}

public enum CommonMsgType : byte
{
    Heartbeat = 10,
    Ping = 11,
    Pong = 12,
    ErrorInfo = 13,

    /// <summary>The answer to a request that carried a token.</summary>
    ActResponse = 14,
}

public enum LoginMsgType : byte
{
    VersionInfo = 1,
    VersionValidate = 2,
    LoginInfo = 10,
    LoginResult = 11,
    ServerInfo = 12,
    ServerValidate = 13,
}

public enum LobbyMsgType : byte
{
    ReportUserState = 25,
    ActRequestMatching = 26,
    ActRequestCancelMatching = 27,
    ActRequestPrivateRoom = 28,
    ActRequestCancelPrivateRoom = 29,
    ActRequestReconnectHost = 30,
    ActRequestObserveHost = 31,
    ActRequestJoinRoom = 32,
    RejectRoomInvitation = 33,
    SyncDataExport = 34,
    SyncDataDiff = 35,
    Command = 36,
    Event = 37,
    SendToUser = 38,
}

public enum L_MatchingMsgType : byte
{
    ReportUserConnection = 1,
    ReportUserConnections = 2,
    CommandUserDisconnect = 3,
    ActRequestMatching = 4,
    ActRequestPrivateRoom = 5,
    ActRequestCancelPrivateRoom = 6,
    ActRequestJoinRoom = 7,
    RequestCancelMatching = 8,
    ActRequestCancelMatching = 9,
    MatchingCancelled = 10,
    ActRequestHostInfo = 11,
    HostInfo = 12,
    BattleStatus = 13,
    Event = 14,
    RelayToLobby = 15,
    RelayToUser = 16,
}

public enum H_MatchingMsgType : byte
{
    ReportServiceState = 1,
    ReportAssignedBattles = 2,
    RelayToLobby = 3,
    ActRequestPrepareHost = 4,
    RecordWaitingTime = 5,
    ReportBattleState = 6,
    CancelHost = 7,
}

/// <summary>The number by which the lobby's records and commands travel.</summary>
public enum LobbySyncMsgType : byte
{
    Invalid = 0,
    AssignedHostDiffData = 1,
    AssignedHostSyncData = 2,
    CommandConnectHost = 3,
    CommandMatchingCancelled = 4,
    LobbyDiffData = 5,
    LobbySyncData = 6,
}
