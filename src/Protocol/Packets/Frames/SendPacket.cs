namespace Vorn.Tiel.CommonPacket;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Utils;

/// <summary>
/// A frame to be sent: its length with these six bytes, its category, its message type, then what the message says. Numbers travel
/// with their high byte first.
/// </summary>
public sealed class SendPacket
{
    public const int HeaderSize = 6;

    private readonly byte[] data;

    public SendPacket(CategoryType category, byte msgType, ReadOnlySpan<byte> body)
        : this(category, msgType, [], body) { }

    /// <param name="header">Goes between the frame's own header and the body.</param>
    public SendPacket(CategoryType category, byte msgType, ReadOnlySpan<byte> header, ReadOnlySpan<byte> body)
    {
        (Category, MsgType) = (category, msgType);
        data = new byte[HeaderSize + header.Length + body.Length];
        PacketUtils.ToBytes(data.Length).CopyTo(data, 0);
        data[4] = (byte)category;
        data[5] = msgType;
        header.CopyTo(data.AsSpan(HeaderSize));
        body.CopyTo(data.AsSpan(HeaderSize + header.Length));
    }

    public int TotalSize => data.Length;

    public CategoryType Category { get; }

    public byte MsgType { get; }

    public static SendPacket Create(CommonMsgType type, ReadOnlySpan<byte> body = default) => new(CategoryType.Common, (byte)type, body);

    public static SendPacket Create(LoginMsgType type, ReadOnlySpan<byte> body) => new(CategoryType.Login, (byte)type, body);

    public static SendPacket Create(LobbyMsgType type, ReadOnlySpan<byte> body) => new(CategoryType.Lobby, (byte)type, body);

    /// <param name="sentTick">The sender's tick, which only frames of a battle carry.</param>
    public static SendPacket Create(HostMsgType type, int sentTick, ReadOnlySpan<byte> message) =>
        new(CategoryType.Host, (byte)type, PacketUtils.ToBytes(sentTick), message);

    /// <summary>The whole frame. Nobody may change it.</summary>
    public byte[] ToArray() => data;

    public override string ToString() => $"{PacketUtils.MsgTypeToString(Category, MsgType)} ({TotalSize - HeaderSize} bytes)";
}
