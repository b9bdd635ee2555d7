namespace Vorn.Tiel.ClientNetwork;

using System;
using System.Collections.Generic;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;

/// <summary>Who takes which frame of a server. Whatever fails in taking one ends the connection: it can't be trusted any more.</summary>
/// <param name="server">As the log calls it.</param>
/// <param name="unknownCode">In the log, for a frame that nobody takes.</param>
/// <param name="disconnect">Ends the connection.</param>
internal sealed class PacketHandlers(string server, int unknownCode, Action disconnect)
{
    private readonly Dictionary<(CategoryType, byte), Action<RecvPacket>> handlers = [];

    public Action<RecvPacket> this[CommonMsgType type]
    {
        set => handlers[(CategoryType.Common, (byte)type)] = value;
    }

    public Action<RecvPacket> this[LoginMsgType type]
    {
        set => handlers[(CategoryType.Login, (byte)type)] = value;
    }

    public Action<RecvPacket> this[HostMsgType type]
    {
        set => handlers[(CategoryType.Host, (byte)type)] = value;
    }

    public Action<RecvPacket> this[LobbyMsgType type]
    {
        set => handlers[(CategoryType.Lobby, (byte)type)] = value;
    }

    public Action<RecvPacket> this[SocialPacketType type]
    {
        set => handlers[(CategoryType.Social, (byte)type)] = value;
    }

    public void Handle(RecvPacket packet)
    {
        if (!handlers.TryGetValue((packet.Category, packet.MsgType), out var handler))
        {
            CommonLogger.LogError(LogLevel.Error, unknownCode, $"Invalid MsgType: {packet}");
            return;
        }

        try
        {
            handler(packet);
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"{server} packet handle failed. ({packet})\n{e}", LogLevel.Error);
            disconnect();
        }
    }
}
