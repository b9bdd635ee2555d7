namespace Vorn.Tiel.HostRender.System;

/// <summary>How far the way back into a battle has come.</summary>
public enum ReconnectState
{
    None = 0,
    Reconnecting = 1,
    ReconnectSuccess = 2,
    ReconnectFailed = 3,
    Canceled = 4,
}

/// <summary>The way back into a battle whose connection broke.</summary>
public interface IReconnectCommand
{
    ReconnectState ReconnectState { get; }

    /// <summary>Ends what runs.</summary>
    /// <param name="reconnect">Whether to begin anew.</param>
    void ReconnectToHost(bool reconnect);
}
