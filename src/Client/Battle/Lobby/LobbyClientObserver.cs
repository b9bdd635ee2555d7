namespace Vorn.Tiel.HostRender.System.Client;

using global::System;
using global::System.Globalization;
using global::System.Net;
using Google.Protobuf;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ClientNetwork.Lobby;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Brings what the lobby says to the main thread, in the order in which it was said.</summary>
public sealed class LobbyClientObserver : LobbyClient
{
    private readonly MainThread mainThread = Stage.Current.MainThread;
    private bool isDisposed;

    public LobbyClientObserver(string sessionToken, PingChecker pingChecker, TimeProvider? time = null)
        : base(sessionToken, pingChecker, time)
    {
        OnConnected += () => SetState(Client.LobbyClientState.Connect);
        OnClosed += () => SetState(Client.LobbyClientState.Disconnect);
        OnLoginResult += DoOnLoginResult;
        OnLobbyCommand += DoOnLobbyCommand;
        OnLobbyEvent += DoOnLobbyEvent;
        OnLobbyRelayMsg += DoOnLobbyRelayMessage;
        OnErrorMessage += DoOnRecvErrorMessage;
    }

    public ReactiveProperty<LobbyClientState> LobbyClientState { get; } = new(Client.LobbyClientState.None);

    /// <summary>Battle hosts that the lobby assigns, or <see cref="HostInfo.Error"/> for a battle that won't come.</summary>
    public Subject<HostInfo> HostInfo { get; } = new();

    public Subject<int> Error { get; } = new();

    public Subject<PrivateRoomJoinRequestInfoEvent> OnPrivateRoomJoinRequestInfoEvent { get; } = new();
    public Subject<PrivateRoomCancelledEvent> OnPrivateRoomCancelledEvent { get; } = new();
    public Subject<PrivateRoomReadyEvent> OnReadyRoomEvent { get; } = new();
    public Subject<Unit> OnCancelReadyRoomEvent { get; } = new();

    /// <summary>Whether the lobby knows of a battle that this player is in.</summary>
    public bool IsExistActiveBattle => SyncData?.HostData?.IdBattle > 0;

    /// <summary>Whether the lobby prepares one.</summary>
    public bool IsBattleComing => !IsExistActiveBattle && SyncData?.ClientState == (int)ClientState.HostConnecting;

    /// <summary>Reads an address and a port. None for a name in place of an address.</summary>
    /// <exception cref="FormatException">There is no port.</exception>
    public static IPEndPoint? GetEndPoint(string addr)
    {
        try
        {
            var parts = addr.Split(':');
            return IPAddress.TryParse(parts[0], out var address)
                ? new IPEndPoint(
                    address,
                    parts.Length > 1
                        ? ushort.Parse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture)
                        : throw new FormatException("The port is missing.")
                )
                : null;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            HrLogger.e($"-76102|failed to get lobby-server end-point : {e} ");
            throw;
        }
    }

    /// <summary>From now on nobody hears anything, also of what was said before.</summary>
    public override void Dispose()
    {
        isDisposed = true;
        base.Dispose();
    }

    private void Post(Action tell) =>
        mainThread.Post(
            _ =>
            {
                if (!isDisposed)
                    tell();
            },
            null
        );

    private void SetState(LobbyClientState state) =>
        Post(() =>
        {
            HrLogger.d($"lobby_client state : {state}");
            LobbyClientState.Value = state;
        });

    private void DoOnLoginResult(bool success)
    {
        if (success)
            SetState(Client.LobbyClientState.Login);
    }

    private void DoOnRecvErrorMessage(int code, string message) =>
        Post(() =>
        {
            HrLogger.e($"-76099|LobbyClient OnRecvErrorMessage - errorCode:{code}, _errorMsg:{message}");
            Error.OnNext(code);
        });

    private void DoOnLobbyCommand(LobbySyncMsgType commandType, IMessage? command)
    {
        HrLogger.d($"OnLobby Command : {commandType}");
        switch (commandType)
        {
            case LobbySyncMsgType.CommandConnectHost:
                var host = ReadHost();
                Post(() => HostInfo.OnNext(host));
                break;
            case LobbySyncMsgType.CommandMatchingCancelled:
                Post(() => HostInfo.OnNext(Client.HostInfo.Error));
                break;
            default:
                HrLogger.e($"-76097|invalid lobby command type : {commandType}");
                break;
        }
    }

    /// <summary>The battle that the lobby has in its record: the one that it has just assigned, or one that still runs.</summary>
    public HostInfo ReadHost()
    {
        try
        {
            var host = SyncData!.HostData;
            return new HostInfo(host.IdBattle, host.LoginToken, GetEndPoint(host.PublicAddr));
        }
        catch (Exception e)
        {
            HrLogger.e($"-76363|exception on lobby command : {e} ");
            return Client.HostInfo.Error;
        }
    }

    private void DoOnLobbyEvent(PacketDataType type, IMessage data)
    {
        HrLogger.d($"OnLobby Event : {type}");
        switch (data)
        {
            case PacketPrivateRoomCancelled room:
                var reason = (PrivateRoomCancelReason)room.Reason;
                var cancelled = new PrivateRoomCancelledEvent(room.IdRoom, room.MasterIdUser, room.TargetIdUser, reason);
                Post(() => OnPrivateRoomCancelledEvent.OnNext(cancelled));
                break;
            case PacketPrivateRoomJoinReqInfo { RequestUser: not null } room:
                var invitation = new PrivateRoomJoinRequestInfoEvent(room);
                Post(() => OnPrivateRoomJoinRequestInfoEvent.OnNext(invitation));
                break;
        }
    }

    private void DoOnLobbyRelayMessage(int senderIdUser, PacketDataType type, IMessage data)
    {
        HrLogger.d($"DoOnLobbyRelayMessage : {type}");
        switch (data)
        {
            case PacketPrivateRoomInvitationCancelReady:
                Post(() => OnCancelReadyRoomEvent.OnNext(default));
                break;
            case PacketPrivateRoomInvitationReady ready:
                var told = new PrivateRoomReadyEvent(ready.IdUser, ready.Nick, ready.IdCard, ready.Pass > 0);
                Post(() => OnReadyRoomEvent.OnNext(told));
                break;
        }
    }
}
