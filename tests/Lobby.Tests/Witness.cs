namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Watches a battle beside the host and remembers how it stood after every step.</summary>
internal sealed class Witness : Client
{
    private readonly HostedBattle battle;

    private readonly HashSet<string> states = [];
    private readonly RemoteClient first;

    public Witness(HostedBattle battle, TimeProvider time)
        : base(int.MaxValue, time) => (this.battle, first) = (battle, CreateRemoteClientForLocalHost());

    public static string Print(GameSyncData state) => $"{state.Tick} {Convert.ToHexString(SHA256.HashData(state.ToByteArray()))}";

    /// <summary>Comes twice. The end of the first line is noticed only when the second one has taken its place.</summary>
    public void Join()
    {
        battle.AddClient(first, 0);
        battle.AddClient(CreateRemoteClientForLocalHost(), 0);
    }

    public void Watch()
    {
        battle.RemoveClient(first.IdUser, first);
        Process(battle.GetCurrentTick());
    }

    /// <summary>Whether the battle stood like this at any time.</summary>
    public bool HasSeen(string state) => states.Contains(state);

    public override void ProcessPacket(HostPacket packet)
    {
        base.ProcessPacket(packet);
        if (packet.Type is HostMsgType.GameDiffData or HostMsgType.ExportGameData)
            states.Add(Print(GetGameData()!.GetSyncData()));
    }
}
