namespace Vorn.Tiel.ClientNetwork.Lobby;

using System;
using System.Collections.Generic;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Utils;
using Vorn.Tiel.CommonPacket.SyncData.Data;
using Vorn.Tiel.CommonPacket.SyncData.Utils;
using Vorn.Tiel.CommonPacket.Utils;

/// <content>What the lobby says.</content>
public partial class LobbyClient
{
    private PacketHandlers RegisterHandler()
    {
        var handlers = new PacketHandlers("Lobby", -75274, Disconnect)
        {
            [CommonMsgType.ErrorInfo] = RecvErrorInfo,
            [CommonMsgType.ActResponse] = RecvActResponse,
            [LoginMsgType.VersionValidate] = RecvVersionValidate,
            [LoginMsgType.LoginResult] = RecvLoginResult,
            [LobbyMsgType.SyncDataExport] = RecvSyncDataExport,
            [LobbyMsgType.SyncDataDiff] = RecvSyncDataDiff,
            [LobbyMsgType.Command] = RecvCommand,
            [LobbyMsgType.Event] = RecvEvent,
            [LobbyMsgType.SendToUser] = RecvSendToUser,
        };
        foreach (var type in Enum.GetValues<SocialPacketType>())
            handlers[type] = HandleSocialPacket;
        return handlers;
    }

    private void SendVersionInfo() => Send(SendPacket.Create(LoginMsgType.VersionInfo, [ProtocolVersion.Number]));

    private void RecvVersionValidate(RecvPacket packet)
    {
        if (!packet.ReadBool())
            return;

        var body = new List<byte>();
        PacketUtils.Write(body, SessionToken);
        Send(SendPacket.Create(LoginMsgType.LoginInfo, [.. body]));
    }

    private void RecvLoginResult(RecvPacket packet)
    {
        IsLoggedIn = packet.ReadBool();
        OnLoginResult?.Invoke(IsLoggedIn);
    }

    private void RecvSyncDataExport(RecvPacket packet)
    {
        var data = LobbySyncData.Parser.ParseFrom(packet.ReadBytes());
        SyncData = data;
        SocialClient.Register(data.IdUser);
    }

    /// <summary>Changes a copy: others may be reading the record.</summary>
    private void RecvSyncDataDiff(RecvPacket packet)
    {
        var data = SyncData?.Clone() ?? throw new ErrorException("sync data import 가 필요함", -75158);
        SyncDataUtils.MergeDiff(data, LobbyDiffData.Parser.ParseFrom(packet.ReadBytes()));
        SyncData = data;
        CommonLogger.Log(LogLevel.Debug, $"ClientState: {(ClientState)data.ClientState}");
    }

    private void RecvCommand(RecvPacket packet)
    {
        var type = (LobbySyncMsgType)packet.ReadByte();
        var command = SyncDataUtils.Create(type, packet.ReadBytes());
        if (OnLobbyCommand is { } listeners)
            listeners(type, command);
        else
            CommonLogger.Log(LogLevel.Warning, $"로비 명령: {type} ({command})");
    }

    private void RecvEvent(RecvPacket packet)
    {
        if (packet.ReadMsgObj() is not { } message)
            return;

        var type = PacketDataUtils.TypeToEnum(message);
        if (OnLobbyEvent is { } listeners)
            listeners(type, message);
        else
            CommonLogger.Log(LogLevel.Warning, $"로비 이벤트: {type} ({message})");
    }

    private void RecvSendToUser(RecvPacket packet)
    {
        var sender = packet.ReadInt32();
        if (packet.ReadMsgObj() is not { } message)
            return;

        var type = PacketDataUtils.TypeToEnum(message);
        if (OnLobbyRelayMsg is { } listeners)
            listeners(sender, type, message);
        else
            CommonLogger.Log(LogLevel.Warning, $"릴레이 메시지: {sender} {type} ({message})");
    }

    private void RecvErrorInfo(RecvPacket packet)
    {
        var (code, text) = (packet.ReadInt32(), packet.ReadString());
        if (OnErrorMessage is { } listeners)
            listeners(code, text);
        else
            CommonLogger.Log(LogLevel.Warning, $"Recv ErrorInfo: {code}, {text}");
    }

    private void RecvActResponse(RecvPacket packet)
    {
        var (act, type) = (packet.ReadInt32(), (PacketDataType)packet.ReadByte());
        if (!actManager.OnActResponse(act, type, packet.ReadBytes()))
            CommonLogger.Log(LogLevel.Warning, $"ActResponse process failed. ({act}, {type})");
    }

    private void HandleSocialPacket(RecvPacket packet)
    {
        var type = (SocialPacketType)packet.MsgType;
        SocialClient.OnRecv(SocialPacketUtils.Create(type, packet.ReadAllBytes()), type);
    }
}
