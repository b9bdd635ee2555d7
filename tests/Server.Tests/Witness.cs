namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Watches a battle beside the host and remembers how it stood after every step.</summary>
internal sealed class Witness(HostedBattle battle, TimeProvider time) : Client(int.MaxValue, time)
{
    private readonly HashSet<string> states = [];

    public static string Print(GameSyncData state) => $"{state.Tick} {Convert.ToHexString(SHA256.HashData(state.ToByteArray()))}";

    public void Join() => battle.AddClient(CreateRemoteClientForLocalHost(), 0);

    public void Watch() => Process(battle.GetCurrentTick());

    /// <summary>Whether the battle stood like this at any time.</summary>
    public bool HasSeen(string state) => states.Contains(state);

    public override void ProcessPacket(HostPacket packet)
    {
        base.ProcessPacket(packet);
        if (packet.Type is HostMsgType.GameDiffData or HostMsgType.ExportGameData)
            states.Add(Print(GetGameData()!.GetSyncData()));
    }
}
