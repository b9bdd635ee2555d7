namespace Vorn.Tiel.Host.Replay;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Threading;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// A battle as one client saw it: what it received, when it applied that, and when it stepped. It shows also what the client only
/// foresaw.
/// </summary>
public sealed partial class ClientReplayData(int idUser, TimeProvider? time = null) : BaseReplayData
{
    private readonly int idUser = idUser;
    private readonly TimeProvider time = time ?? TimeProvider.System;
    private readonly Queue<(int ProcessTick, int RealTick)> processTickHistory = new();
    private readonly Queue<(int ProcessTick, HostPacket Packet, DebugInfo? DebugInfo)> processPackets = new();

    /// <summary>Packets may come on another thread than the one that steps.</summary>
    private readonly ConcurrentDictionary<HostPacket, DebugInfo> pendingPackets = new(ReferenceEqualityComparer.Instance);
    private int sn;
    private GameSyncData? initData;
    private ExtGameSyncData? initExtData;
    private int initTick;
    private long? initTime;

    /// <summary>How a packet arrived.</summary>
    /// <param name="Sn">Which packet it was, from 0.</param>
    /// <param name="RecvLogicTick">The client's tick.</param>
    /// <param name="RecvRealTick">Passed time, in ticks.</param>
    public sealed record DebugInfo(int Sn, int RecvLogicTick, int RecvRealTick);

    public static int ClientRevision => 0;
    public static string ClientName { get; set; } = "client";

    public int SavedClientRevision { get; private set; } = ClientRevision;
    public string SavedClientName { get; private set; } = ClientName;

    /// <summary>The client's last tick. The recorder sets it before it saves.</summary>
    public int EndTick { get; set; }

    /// <summary>Time since the battle's state arrived, counted from the state's tick.</summary>
    private int RealTick => initTime is { } begin ? initTick + (int)time.GetElapsedTime(begin).TotalMilliseconds : initTick;

    public override int GetIdUser(int idUser) => this.idUser;

    public GameSyncData? GetInitData() => initData?.Clone();

    public ExtGameSyncData? GetInitExtData() => initExtData?.Clone();

    public Queue<(int ProcessTick, int RealTick)> CloneProcessTickHistory() => new(processTickHistory);

    public Queue<(int ProcessTick, HostPacket Packet, DebugInfo? DebugInfo)> ClonePackets() => new(processPackets);

    /// <summary>The client begins a pass at this tick of its clock.</summary>
    public void OnProcess(int processTick) => OnProcess(processTick, RealTick);

    public void OnProcess(int processTick, int realTick) => processTickHistory.Enqueue((processTick, realTick));

    public void OnRecvPacket(int recvTick, HostPacket packet) =>
        OnRecvPacket(packet, new DebugInfo(Interlocked.Increment(ref sn) - 1, recvTick, RealTick));

    public void OnRecvPacket(HostPacket packet, DebugInfo debugInfo) => pendingPackets[packet] = debugInfo;

    /// <summary>The client applies a packet. Whole states are not queued: the last one is where the replay begins.</summary>
    public void OnProcessPacket(int processTick, HostPacket packet, DebugInfo? debugInfo)
    {
        if (pendingPackets.TryRemove(packet, out var pending))
            debugInfo ??= pending;

        switch (packet.Type)
        {
            case HostMsgType.ExtGameSyncData:
                initExtData = ExtGameSyncData.Parser.ParseFrom(packet.Data);
                break;
            case HostMsgType.ExportGameData:
                initData = GameSyncData.Parser.ParseFrom(packet.Data);
                initTick = initData.Tick;
                initTime = time.GetTimestamp();
                break;
            default:
                processPackets.Enqueue((processTick, packet, debugInfo));
                break;
        }
    }
}
