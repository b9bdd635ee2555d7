namespace Vorn.Tiel.CommonPacket;

using System;
using System.Buffers;
using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using Google.Protobuf;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Exception;
using Vorn.Tiel.CommonPacket.PacketData.Utils;
using Vorn.Tiel.CommonPacket.Utils;

/// <summary>
/// A frame that came. Each call reads the next value of its body, where it lies in the connection's buffers: it can be read only while
/// it is being handled.
/// </summary>
public sealed class RecvPacket
{
    private ReadOnlySequence<byte> rest;

    private RecvPacket(CategoryType category, byte msgType, ReadOnlySequence<byte> body)
    {
        (Category, MsgType, rest) = (category, msgType, body);
        TotalSize = SendPacket.HeaderSize + (int)body.Length;
    }

    public int TotalSize { get; }

    public CategoryType Category { get; }

    public byte MsgType { get; }

    /// <summary>Takes the first frame out of what has come so far; false when it isn't whole yet.</summary>
    /// <exception cref="PacketException">This is no frame, or one beyond the greatest size.</exception>
    public static bool TryTake(ref ReadOnlySequence<byte> received, int maxSize, [NotNullWhen(true)] out RecvPacket? packet)
    {
        packet = null;
        if (received.Length < SendPacket.HeaderSize)
            return false;

        Span<byte> header = stackalloc byte[SendPacket.HeaderSize];
        received.Slice(0, SendPacket.HeaderSize).CopyTo(header);
        var totalSize = BinaryPrimitives.ReadInt32BigEndian(header);
        if (totalSize < SendPacket.HeaderSize || totalSize > maxSize)
            throw new PacketException($"A frame can't have {totalSize} bytes", -75096);
        if (received.Length < totalSize)
            return false;

        packet = new RecvPacket(
            (CategoryType)header[4],
            header[5],
            received.Slice(SendPacket.HeaderSize, totalSize - SendPacket.HeaderSize)
        );
        received = received.Slice(totalSize);
        return true;
    }

    public byte ReadByte()
    {
        Span<byte> value = stackalloc byte[1];
        Read(value);
        return value[0];
    }

    public bool ReadBool() => ReadByte() != 0;

    public int ReadInt32()
    {
        Span<byte> value = stackalloc byte[sizeof(int)];
        Read(value);
        return BinaryPrimitives.ReadInt32BigEndian(value);
    }

    public long ReadInt64()
    {
        Span<byte> value = stackalloc byte[sizeof(long)];
        Read(value);
        return BinaryPrimitives.ReadInt64BigEndian(value);
    }

    public string ReadString() => ReadLength() is var length and > 0 ? Encoding.UTF8.GetString(Take(length)) : "";

    public byte[] ReadBytes() => Take(ReadLength()).ToArray();

    /// <summary>All that is left.</summary>
    public byte[] ReadAllBytes() => Take(rest.Length).ToArray();

    /// <summary>A message that says which it is; none for a number without a message.</summary>
    public IMessage? ReadMsgObj() => PacketDataUtils.Create((PacketDataType)ReadByte(), ReadBytes());

    public override string ToString() => $"{PacketUtils.MsgTypeToString(Category, MsgType)} ({TotalSize - SendPacket.HeaderSize} bytes)";

    private short ReadLength()
    {
        Span<byte> value = stackalloc byte[sizeof(short)];
        Read(value);
        return BinaryPrimitives.ReadInt16BigEndian(value);
    }

    private void Read(Span<byte> value) => Take(value.Length).CopyTo(value);

    private ReadOnlySequence<byte> Take(long length)
    {
        if (length < 0 || length > rest.Length)
            throw new PacketException("패킷 버퍼 길이 부족", -75096);

        var taken = rest.Slice(0, length);
        rest = rest.Slice(length);
        return taken;
    }
}
