namespace Vorn.Tiel.CommonPacket.Utils;

using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Text;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Utils;

/// <summary>Writes the values of which the bodies of frames consist. <see cref="RecvPacket"/> reads them.</summary>
public static class PacketUtils
{
    public static void Write(List<byte> buffer, byte value) => buffer.Add(value);

    public static void Write(List<byte> buffer, int value) => buffer.AddRange(ToBytes(value));

    public static void Write(List<byte> buffer, long value) => buffer.AddRange(ToBytes(value));

    public static void Write(List<byte> buffer, string value) => Write(buffer, Encoding.UTF8.GetBytes(value));

    /// <exception cref="ArgumentException">More bytes than a length of 16 bits can tell.</exception>
    public static void Write(List<byte> buffer, byte[] value)
    {
        if (value.Length > short.MaxValue)
            throw new ArgumentException($"{value.Length} bytes are too many for a block of a frame.", nameof(value));

        buffer.AddRange(ToBytes((short)value.Length));
        buffer.AddRange(value);
    }

    /// <summary>A message with the number that says which it is.</summary>
    public static void Write(List<byte> buffer, IMessage value)
    {
        buffer.Add((byte)PacketDataUtils.TypeToEnum(value));
        Write(buffer, value.ToByteArray());
    }

    public static byte[] ToBytes(short value)
    {
        var bytes = new byte[sizeof(short)];
        BinaryPrimitives.WriteInt16BigEndian(bytes, value);
        return bytes;
    }

    public static byte[] ToBytes(int value)
    {
        var bytes = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(bytes, value);
        return bytes;
    }

    public static byte[] ToBytes(long value)
    {
        var bytes = new byte[sizeof(long)];
        BinaryPrimitives.WriteInt64BigEndian(bytes, value);
        return bytes;
    }

    /// <summary>"Lobby.Command"; numbers where there are no names.</summary>
    public static string MsgTypeToString(CategoryType category, byte msgType)
    {
        object type = category switch
        {
            CategoryType.Common => (CommonMsgType)msgType,
            CategoryType.Login => (LoginMsgType)msgType,
            CategoryType.Lobby => (LobbyMsgType)msgType,
            CategoryType.L_Matching => (L_MatchingMsgType)msgType,
            CategoryType.H_Matching => (H_MatchingMsgType)msgType,
            CategoryType.Host => (HostMsgType)msgType,
            CategoryType.Social => (SocialPacketType)msgType,
            _ => msgType,
        };
        return $"{category}.{type}";
    }
}
