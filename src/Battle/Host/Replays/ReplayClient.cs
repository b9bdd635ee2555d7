namespace Vorn.Tiel.Host.Replay;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// Shows a recorded client's battle again: applies every packet at the tick at which it was applied then, so the model goes
/// through the same states whatever the pace.
/// </summary>
public class ReplayClient : Client
{
    private readonly ClientReplayData replayData;
    private readonly TimeProvider time;

    /// <summary>Passed time sets the pace, not the clock that the passes are given.</summary>
    private readonly bool realTimeBased;
    private readonly Queue<(int ProcessTick, int RealTick)> processTickHistory;
    private readonly Queue<(int ProcessTick, HostPacket Packet, ClientReplayData.DebugInfo? DebugInfo)> packets;
    private readonly int initTick;
    private readonly long initTime;

    public ReplayClient(ClientReplayData replayData, bool realTimeBased, TimeProvider time)
        : base(replayData.GetIdUser(0), time)
    {
        this.replayData = replayData;
        this.realTimeBased = realTimeBased;
        this.time = time;
        processTickHistory = replayData.CloneProcessTickHistory();
        packets = replayData.ClonePackets();
        initTick = replayData.GetInitData()?.Tick ?? 0;
        initTime = time.GetTimestamp();
    }

    /// <summary>Set by whoever joins the client to a service in the same process.</summary>
    public IServiceController? ServiceController { get; init; }

    public override IServiceController? GetServiceController() => ServiceController;

    public override int GetMaxSafeTick(int currentTick) => Math.Min(currentTick, replayData.EndTick);

    /// <summary>Repeats the recorded passes that are due. During a pause none is, and only its own service can end that.</summary>
    public override void Process(int currentTick)
    {
        ProcessRecvPacket(LastLogicTick);
        if (GetGameData() == null)
            return;

        while (processTickHistory.TryPeek(out var pass) && IsDue(pass, currentTick))
        {
            processTickHistory.Dequeue();
            ProcessImpl(pass.ProcessTick);
        }
    }

    private bool IsDue((int ProcessTick, int RealTick) pass, int currentTick) =>
        realTimeBased ? initTick + (int)time.GetElapsedTime(initTime).TotalMilliseconds >= pass.RealTick : pass.ProcessTick <= currentTick;

    private void ProcessImpl(int processTick)
    {
        var tick = LastLogicTick;
        while (tick <= processTick)
        {
            ProcessReplayPacket();
            tick += GameData.StepTick;
            if (replayData.EndTick < tick)
                return;

            base.Process(tick);
        }
    }

    private void ProcessReplayPacket()
    {
        while (packets.TryPeek(out var next) && next.ProcessTick <= LastLogicTick)
        {
            var packet = packets.Dequeue().Packet;
            Announce(packet);
            if (packet.Type == HostMsgType.ExtGameDiffData)
                GetExtGameData()!.MergeWithoutClock(ExtGameDiffData.Parser.ParseFrom(packet.Data));
            else
                ProcessPacket(packet);
        }
    }
}
