namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.PacketData.Utils;
using Vorn.Tiel.CommonPacket.SyncData.Data;
using Vorn.Tiel.CommonPacket.SyncData.Utils;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.Sockets;

/// <summary>A player's connection to the lobby, from the first greeting on.</summary>
internal sealed class LobbySession(FrameLink link, LobbyServer lobby, TimeProvider time) : IFrameSession
{
    private readonly Allowance requests = new(Limits.LineRequestsPerSecond, time);

    /// <summary>As the client knows it.</summary>
    private LobbySyncData record = new();

    /// <summary>0 until the login.</summary>
    public int IdUser => record.IdUser;

    public Caller? Caller { get; private set; }

    /// <summary>What the client says that its player is doing.</summary>
    public UserReportedState UserState { get; private set; }

    /// <summary>Whether nothing came for so long that the client must be gone.</summary>
    public bool IsSilent(TimeSpan limit) => link.Silence > limit;

    public void Receive(RecvPacket packet)
    {
        switch (packet.Category, packet.MsgType)
        {
            case (CategoryType.Login, (byte)LoginMsgType.VersionInfo):
                var isSame = packet.ReadByte() == ProtocolVersion.Number;
                link.Send(SendPacket.Create(LoginMsgType.VersionValidate, [isSame ? (byte)1 : (byte)0]));
                break;
            case (CategoryType.Login, (byte)LoginMsgType.LoginInfo) when IdUser == 0:
                lobby.LogIn(this, packet.ReadString());
                break;
            case (CategoryType.Common, (byte)CommonMsgType.Heartbeat):
                break;
            case (CategoryType.Lobby, _) when IdUser != 0:
                if (requests.Take())
                    Receive((LobbyMsgType)packet.MsgType, packet);
                break;
            default:
                link.Close();
                break;
        }
    }

    public void OnClosed() => lobby.Leave(this);

    public void Close() => link.Close();

    /// <summary>Tells the client that the login went well and what the lobby knows of its player.</summary>
    public void Welcome(Caller caller, LobbySyncData data)
    {
        (Caller, record) = (caller, data);
        link.Send(SendPacket.Create(LobbyMsgType.SyncDataExport, ToBlock(data))); // whoever is logged in looks there for a lost battle
        link.Send(SendPacket.Create(LoginMsgType.LoginResult, [1]));
    }

    public void Refuse()
    {
        link.Send(SendPacket.Create(LoginMsgType.LoginResult, [0]));
        link.Close();
    }

    /// <summary>Changes what the lobby knows of the player and tells the client.</summary>
    public void Update(Action<LobbySyncData> change)
    {
        var now = record.Clone();
        change(now);
        if (SyncDataUtils.GetDiff(record, now) is not { } diff)
            return;

        record = now;
        link.Send(SendPacket.Create(LobbyMsgType.SyncDataDiff, ToBlock(diff)));
    }

    /// <summary>Sends the player into a battle.</summary>
    public void Assign(AssignedHostSyncData host)
    {
        Update(data =>
        {
            data.HostData = host;
            data.ClientState = (int)ClientState.HostConnecting;
        });
        Command(new CommandConnectHost());
    }

    public void Command(IMessage command) =>
        link.Send(SendPacket.Create(LobbyMsgType.Command, [(byte)SyncDataUtils.TypeToEnum(command), .. ToBlock(command)]));

    public void Tell(IMessage message)
    {
        var body = new List<byte>();
        PacketUtils.Write(body, message);
        link.Send(SendPacket.Create(LobbyMsgType.Event, [.. body]));
    }

    /// <summary>Brings another player's words.</summary>
    public void Relay(int sender, IMessage message)
    {
        var body = new List<byte>();
        PacketUtils.Write(body, sender);
        PacketUtils.Write(body, message);
        link.Send(SendPacket.Create(LobbyMsgType.SendToUser, [.. body]));
    }

    private static byte[] ToBlock(IMessage message)
    {
        var body = new List<byte>();
        PacketUtils.Write(body, message.ToByteArray());
        return [.. body];
    }

    private void Receive(LobbyMsgType type, RecvPacket packet)
    {
        switch (type)
        {
            case LobbyMsgType.ReportUserState:
                var state = (UserReportedState)packet.ReadByte();
                if (state == UserState || !Enum.IsDefined(state))
                    break;

                UserState = state;
                lobby.TellFriends(IdUser);
                break;
            case LobbyMsgType.ActRequestMatching:
                var kind = new MatchKind((GameMode)packet.ReadByte(), packet.ReadInt32(), packet.ReadInt32());
                packet.ReadMsgObj(); // all regions are this machine
                Answer(packet.ReadInt32(), lobby.Match(this, kind));
                break;
            case LobbyMsgType.ActRequestCancelMatching:
                Answer(packet.ReadInt32(), lobby.CancelMatching(this));
                break;
            case LobbyMsgType.ActRequestPrivateRoom when packet.ReadMsgObj() is PacketPrivateRoomReqInfo room:
                Answer(packet.ReadInt32(), lobby.OpenRoom(this, room));
                break;
            case LobbyMsgType.ActRequestCancelPrivateRoom:
                Answer(packet.ReadInt32(), lobby.CancelRoom(this));
                break;
            case LobbyMsgType.ActRequestJoinRoom:
                var idRoom = packet.ReadInt32();
                packet.ReadMsgObj();
                Answer(packet.ReadInt32(), lobby.JoinRoom(this, idRoom));
                break;
            case LobbyMsgType.RejectRoomInvitation:
                lobby.RejectRoom(this, packet.ReadInt32(), packet.ReadByte());
                break;
            case LobbyMsgType.ActRequestReconnectHost:
                var idBattle = packet.ReadInt32();
                Answer(packet.ReadInt32(), lobby.FindHost(this, idBattle));
                break;
            case LobbyMsgType.SendToUser:
                var receiver = packet.ReadInt32();
                if (packet.ReadMsgObj() is { } message)
                    lobby.Relay(this, receiver, message);
                break;
        }
    }

    private void Answer(int act, IMessage message)
    {
        var body = new List<byte>();
        PacketUtils.Write(body, act);
        PacketUtils.Write(body, (byte)PacketDataUtils.TypeToEnum(message));
        PacketUtils.Write(body, message.ToByteArray());
        link.Send(SendPacket.Create(CommonMsgType.ActResponse, [.. body]));
    }
}
