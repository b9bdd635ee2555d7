namespace Vorn.Tiel.HostRender.System.Client;

/// <summary>How far a client's connection to the lobby has come.</summary>
public enum LobbyClientState
{
    None = 0,
    Connect = 1,
    Disconnect = 2,
    Login = 3,
}

/// <summary>Whether there should be a connection to the lobby.</summary>
public enum ELobbyClientProcState
{
    Stopped = 0,
    Running = 1,

    /// <summary>Until it is stopped in the ordinary way, it doesn't start again.</summary>
    Shutdown = 2,
}
