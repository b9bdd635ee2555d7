namespace Vorn.Tiel.Host.Service;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Stands in for the service of a recorded client's battle. It knows the beginning, pauses and changes the speed; the battle
/// itself comes from the record.
/// </summary>
public sealed class DummyService : BaseService
{
    private readonly string serviceName;
    private readonly GameSyncData initData;
    private volatile int lastLogicTick;

    /// <param name="host">Over the same beginning. It is never stepped.</param>
    /// <param name="initData">The battle as the recorded client got it.</param>
    /// <param name="initExtData">The service's state as the recorded client got it.</param>
    /// <param name="serviceName">In logs.</param>
    /// <param name="time">The clock.</param>
    public DummyService(Host host, GameSyncData initData, ExtGameSyncData initExtData, string serviceName, TimeProvider time)
        : base(initExtData.IdBattle, host, 0, time)
    {
        this.initData = initData;
        this.serviceName = serviceName;
        foreach (var state in new[] { ExtData.GetSyncData(), OldExtData })
        {
            state.GameState = initExtData.GameState;
            state.Tick = initExtData.Tick;
        }

        LastLogicTick = initExtData.Tick;
        HostLogger.Log(LastLogicTick > 0 ? LogLevel.Warning : LogLevel.Debug, $"Replay Init Tick: {LastLogicTick}");
    }

    /// <summary>Where the replaying client stands. It says so before it pauses or changes the speed.</summary>
    public int LastLogicTick
    {
        get => lastLogicTick;
        set => lastLogicTick = value;
    }

    public static DummyService Create(ClientReplayData replayData, TimeProvider time)
    {
        var initData = replayData.GetInitData() ?? throw new ArgumentException("The replay has no beginning.", nameof(replayData));
        var initExtData = replayData.GetInitExtData() ?? throw new ArgumentException("The replay has no beginning.", nameof(replayData));
        var client = ClientReplayData.ClientName.Replace(' ', '_').Replace('.', '_');
        var name = $"client_replay_{(RuleType)initData.RuleType}_{replayData.SavedHostRevision}_{replayData.SavedClientRevision}_{client}";
        return new DummyService(new Host(initData.Clone()), initData, initExtData, name, time);
    }

    public override string GetServiceName() => serviceName;

    /// <summary>The host's own state won't do: it has been given the bonuses of the start once more.</summary>
    protected override ByteString Export() => initData.ToByteString();

    protected override int GetLastLogicTick() => LastLogicTick;

    protected override void Process(int currentTick) { }
}
