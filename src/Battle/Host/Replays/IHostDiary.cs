namespace Vorn.Tiel.Host.Replay;

using Vorn.Tiel.Host.Host;

/// <summary>Writes down what is asked of a host. With the battle's beginning, that gives the same battle again.</summary>
public interface IHostDiary
{
    /// <summary>Notes a request that the host applies at a tick.</summary>
    void AddRecvRequest(int processTick, RequestMessage message);
}
