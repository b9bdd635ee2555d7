namespace Vorn.Tiel.Host.Service;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;

/// <summary>Plays a battle again by asking the host at the recorded ticks for what was asked of it then. Nobody else is heard.</summary>
public sealed class ReplayService : BaseService
{
    private readonly HostReplayData replayData;
    private readonly Queue<(int ProcessTick, RequestMessage Message)> requests;

    public ReplayService(Host host, HostReplayData replayData, TimeProvider time)
        : base(0, host, 0, time)
    {
        this.replayData = replayData;
        requests = replayData.CloneRequests();
        StartPlaying();
    }

    public static ReplayService Create(HostReplayData replayData, TimeProvider time) =>
        new(new Host(replayData.GetInitData()), replayData, time);

    public override string GetServiceName() => $"replay_{(RuleType)replayData.GetInitData().RuleType}_{replayData.SavedHostRevision}";

    /// <summary>A pause stops the clock, and with it the steps.</summary>
    protected override void Process(int currentTick)
    {
        for (var tick = Host.LastLogicTick + GameData.StepTick; tick <= currentTick && Host.Result == null; tick += GameData.StepTick)
        {
            ProcessPacket(tick);
            Host.Process(tick);
            Sync(Host.LastLogicTick);
        }
    }

    protected override void ProcessPacket(int currentTick)
    {
        while (requests.TryPeek(out var next) && next.ProcessTick <= currentTick)
            Host.PushRequest(requests.Dequeue().Message);

        if (requests.Count > 0 || currentTick < replayData.EndTick || ExtData.GameState == GameState.End)
            return;

        ExtData.GetSyncData().GameState = (int)GameState.End;
        SyncExt();
    }
}
