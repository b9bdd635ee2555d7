namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>What is counted about the game's use.</summary>
public enum EGameEventKey
{
    HOST_CONNECT_FAILED = 1200,
    HOST_CONNECT_SUCCESS = 1201,
    INGAME_LATENCY_AVERAGE = 1202,
    INGAME_DELAY_MARK_TIME = 1203,
    INGAME_AVERAGE_FPS = 1204,
}

public interface IGameEventLogger
{
    void LogEvent(EGameEventKey key);

    void LogEvent(EGameEventKey key, List<KeyValuePair<string, string>> parameters);
}
