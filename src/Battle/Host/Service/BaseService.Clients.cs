namespace Vorn.Tiel.Host.Service;

using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Security.Cryptography;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>Who is connected, and what they are sent.</summary>
public abstract partial class BaseService
{
    private readonly Dictionary<int, RemoteClient> clients = [];
    private readonly ConcurrentQueue<(RemoteClient Client, int ObserveIdUser)> newClients = new();
    private readonly ConcurrentQueue<(int IdUser, RemoteClient? Client)> removeClients = new();

    /// <summary>Lets a client join. One that is no player watches another user.</summary>
    public void AddClient(RemoteClient client, int observeIdUser)
    {
        newClients.Enqueue((client, observeIdUser));
        if (!run)
            UpdateClients();
    }

    /// <param name="idUser">Who leaves.</param>
    /// <param name="client">The connection that ended; one that took its place stays.</param>
    public void RemoveClient(int idUser, RemoteClient? client)
    {
        removeClients.Enqueue((idUser, client));
        if (!run)
            UpdateClients();
    }

    /// <summary>Sends what changed in the battle.</summary>
    protected void Sync(int currentTick)
    {
        if (HasClients() && Host.Diff() is { } diff)
            BroadcastPacket(new HostPacket(0, currentTick, HostMsgType.GameDiffData, diff.ToByteString()));
    }

    /// <summary>Sends what changed in the service's own state.</summary>
    protected void SyncExt()
    {
        if (!HasClients())
            return;

        ExtData.GetSyncData().Tick = GetLastLogicTick();
        if (SyncDataUtils.GetDiff(OldExtData, ExtData.GetSyncData()) is not { } diff)
            return;

        SyncDataUtils.MergeDiff(OldExtData, diff);
        BroadcastPacket(new HostPacket(0, 0, HostMsgType.ExtGameDiffData, diff.ToByteString()));
    }

    protected void SendMessage(HostMsgType type, ByteString message) =>
        BroadcastPacket(new HostPacket(0, Host.LastLogicTick, type, message));

    protected void BroadcastPacket(HostPacket packet)
    {
        foreach (var client in clients.Values)
            client.PushPacket(packet);
    }

    /// <summary>The battle as a client gets it when it joins.</summary>
    protected virtual ByteString Export() => Host.Export();

    protected bool IsConnected(int idUser) => clients.ContainsKey(idUser);

    /// <summary>Whether a player has said that all is loaded.</summary>
    protected bool IsReady(int idUser) => !waitingIdUsers.Contains(idUser);

    /// <summary>Lets everybody know that this service is gone.</summary>
    protected void DisconnectAll()
    {
        foreach (var client in clients.Values)
            client.Disconnect();
    }

    private bool HasClients() => clients.Count > 0 || !newClients.IsEmpty;

    private void UpdateClients()
    {
        while (removeClients.TryDequeue(out var leaving))
            Remove(leaving.IdUser, leaving.Client);
        if (newClients.IsEmpty)
            return;

        // A new client starts from the state as last sent, so that must hold everything.
        Host.SaveLocalDataToSyncData();
        Sync(Host.LastLogicTick);
        SyncExt();
        while (newClients.TryDequeue(out var joining))
            Join(joining.Client, joining.ObserveIdUser);
    }

    private void Remove(int idUser, RemoteClient? client)
    {
        if (!clients.TryGetValue(idUser, out var stored) || client != null && client != stored)
            return;

        clients.Remove(idUser);
        if (ExtData.GetSyncData().Observers.Remove(idUser))
            SyncExt();
        HostLogger.Log(LogLevel.Debug, $"Remove client ({idUser}, {stored})");
        if (run)
            SendMessage(HostMsgType.EventUserDisConnect, new EventUserDisConnect { IdUser = idUser }.ToByteString());
    }

    private void Join(RemoteClient client, int observeIdUser)
    {
        var idUser = client.IdUser;
        if (clients.TryGetValue(idUser, out var old) && old != client)
        {
            // Who comes back to a running battle has lost a connection. Before it runs, nobody should come twice.
            if (run)
                HostLogger.LogError(
                    LogLevel.Info,
                    -75263,
                    $"id_user 중복 추가. 기존 연결 종료. (service_id: {ServiceId}, id_user: {idUser})"
                );
            else
                HostLogger.LogError(LogLevel.Warning, -75262, $"id_user 중복 추가. 기존 연결 종료. (id_user: {idUser})");
            old.Disconnect();
        }

        if (!IsPlayer(idUser))
        {
            AddObserver(idUser, observeIdUser);
            SyncExt();
        }

        clients[idUser] = client;
        HostLogger.Log(LogLevel.Debug, $"New client connected. ({idUser}, {client}, tick: {Host.LastLogicTick})");
        client.PushPacket(new HostPacket(0, 0, HostMsgType.ExtGameSyncData, OldExtData.ToByteString()));
        client.PushPacket(new HostPacket(0, 0, HostMsgType.ExportGameData, Export()));
        if (run)
            SendMessage(HostMsgType.EventUserConnect, new EventUserConnect { IdUser = idUser }.ToByteString());
    }

    private void AddObserver(int idUser, int observeIdUser)
    {
        // In a battle of players somebody must be watched.
        if (Host.GetGameData().GameMode.HasTag(GameModeTag.pvp) && !IsPlayer(observeIdUser))
            observeIdUser = playerIdUsers[RandomNumberGenerator.GetInt32(playerIdUsers.Count)];
        ExtData.GetSyncData().Observers[idUser] = new ObserverSyncData { IdUser = idUser, ObserveTargetIdUser = observeIdUser };
    }

    private void OnHostError(int idUser, BaseException e)
    {
        if (clients.TryGetValue(idUser, out var client))
            client.PushPacket(
                new HostPacket(0, 0, HostMsgType.EventError, new EventError { ErrorCode = e.Code, ErrorMessage = e.Message }.ToByteString())
            );
    }
}
