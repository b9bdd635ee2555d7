namespace Vorn.Tiel.Host.Replay;

using System.Collections.Generic;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A battle as its beginning and all that was asked of it; run again, it gives the same battle.</summary>
public sealed partial class HostReplayData(GameSyncData initData) : BaseReplayData, IHostDiary
{
    private readonly GameSyncData initData = initData.Clone();
    private readonly Queue<(int ProcessTick, RequestMessage Message)> requests = new();

    public int EndTick { get; set; }
    public int Wave { get; set; }
    public int IdWinner { get; set; }
    public int IdSurrender { get; set; }

    public void AddRecvRequest(int processTick, RequestMessage message) => requests.Enqueue((processTick, message));

    /// <summary>Notes how the battle ended. Only an ended battle can be saved.</summary>
    public void SetResult(HostResult result)
    {
        EndTick = result.EndTick;
        Wave = result.Wave;
        IdWinner = result.WinnerIdUser;
        IdSurrender = result.SurrenderIdUser;
    }

    public GameSyncData GetInitData() => initData.Clone();

    public Queue<(int ProcessTick, RequestMessage Message)> CloneRequests() => new(requests);

    /// <summary>The user, or the first player for one who did not take part.</summary>
    public override int GetIdUser(int idUser) =>
        initData.Player02 is { } second && second.IdUser == idUser ? idUser : initData.Player01?.IdUser ?? 0;
}
