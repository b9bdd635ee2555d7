namespace Vorn.Tiel.ClientNetwork.Host;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Replay;

/// <content>What the battle host says.</content>
public partial class NetClient
{
    private PacketHandlers RegisterHandler()
    {
        var handlers = new PacketHandlers("Host", -75273, Disconnect)
        {
            [CommonMsgType.Pong] = RecvPong,
            [CommonMsgType.ErrorInfo] = RecvErrorInfo,
            [CommonMsgType.ActResponse] = RecvActResponse,
            [LoginMsgType.VersionValidate] = RecvVersionValidate,
            [HostMsgType.GameFinished] = _ => OnGameFinished?.Invoke(),
        };
        foreach (
            var type in (ReadOnlySpan<HostMsgType>)
                [
                    HostMsgType.ExportGameData,
                    HostMsgType.ExtGameDiffData,
                    HostMsgType.ExtGameSyncData,
                    HostMsgType.GameDiffData,
                    HostMsgType.EventError,
                    HostMsgType.EventFailedRemoveStar,
                    HostMsgType.EventCombineAction,
                    HostMsgType.EventTowerSkill,
                    HostMsgType.EventSendCheering,
                    HostMsgType.EventSendEmoticon,
                    HostMsgType.EventUserConnect,
                    HostMsgType.EventUserDisConnect,
                    HostMsgType.EventUseUsable,
                    HostMsgType.EventSendDialog,
                    HostMsgType.EventChangeFastMode,
                ]
        )
            handlers[type] = RecvDefault;
        return handlers;
    }

    private void RecvDefault(RecvPacket packet)
    {
        var type = (HostMsgType)packet.MsgType;
        AddRecvPacket(new HostPacket(0, packet.ReadInt32(), type, UnsafeByteOperations.UnsafeWrap(packet.ReadAllBytes())));
        hasState |= type == HostMsgType.ExportGameData;
    }

    /// <summary>Nobody asks a battle host for anything that it would answer like this.</summary>
    private static void RecvActResponse(RecvPacket packet) =>
        CommonLogger.Log(LogLevel.Warning, $"ActResponse process failed. ({packet.ReadInt32()}, {(PacketDataType)packet.ReadByte()})");

    private void RecvErrorInfo(RecvPacket packet)
    {
        var (code, text) = (packet.ReadInt32(), packet.ReadString());
        if (OnErrorMessage is { } listeners)
            listeners(code, text);
        else
            CommonLogger.Log(LogLevel.Warning, $"Recv ErrorInfo: {code}, {text}");
    }

    private void RecvPong(RecvPacket packet) => SetLatency((float)time.GetElapsedTime(packet.ReadInt64()).TotalMilliseconds * 0.5f);

    private void SendVersionInfo()
    {
        var body = new List<byte> { ProtocolVersion.Number };
        PacketUtils.Write(body, BaseReplayData.HostRevision);
        PacketUtils.Write(body, BaseReplayData.HostMainHash);
        Send(CommonPacket.SendPacket.Create(LoginMsgType.VersionInfo, [.. body]));
    }

    /// <summary>A host that plays by other rules or tables is none for this client.</summary>
    private void RecvVersionValidate(RecvPacket packet)
    {
        if (!packet.ReadBool())
        {
            Disconnect();
            return;
        }

        var body = new List<byte>();
        foreach (var value in (ReadOnlySpan<int>)[LoginToken, IdUser, IdBattle, ObserveIdUser])
            PacketUtils.Write(body, value);
        Send(CommonPacket.SendPacket.Create(LoginMsgType.LoginInfo, [.. body]));
    }
}
