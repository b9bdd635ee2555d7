namespace Vorn.Tiel.CommonPacket.PacketData.Utils;

using System;
using Google.Protobuf;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;

/// <summary>Answers, events and requests of the lobby: which message travels under which number.</summary>
public static class PacketDataUtils
{
    private static readonly MessageNumbers<PacketDataType> Numbers = new(
        PacketDataReflection.Descriptor,
        RedisPublishMessageReflection.Descriptor
    );

    /// <summary>Parses a message of the given type, or gives none for a type without message.</summary>
    /// <exception cref="InvalidProtocolBufferException">The data is no such message.</exception>
    public static IMessage? Create(PacketDataType type, byte[] data) => Numbers.Create(type, data);

    public static PacketDataType TypeToEnum(IMessage? message) => Numbers.Find(message?.GetType());

    public static PacketDataType TypeToEnum(Type messageClass) => Numbers.Find(messageClass);
}
