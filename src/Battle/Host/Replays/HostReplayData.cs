namespace Vorn.Tiel.Host.Replay;

using System.Collections.Generic;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A battle as its beginning and all that was asked of it; run again, it gives the same battle.</summary>
public sealed class HostReplayData(GameSyncData initData)
{
    private readonly GameSyncData initData = initData.Clone();
    private readonly Queue<(int ProcessTick, RequestMessage Message)> requests = new();

    public int EndTick { get; set; }
    public int Wave { get; set; }
    public int IdWinner { get; set; }
    public int IdSurrender { get; set; }

    public void AddRecvRequest(int processTick, RequestMessage message) => requests.Enqueue((processTick, message));

    public GameSyncData GetInitData() => initData.Clone();

    public Queue<(int ProcessTick, RequestMessage Message)> CloneRequests() => new(requests);
}
