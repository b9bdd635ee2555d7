namespace Vorn.Tiel.CommonPacket.PacketData.Utils;

using System;
using Google.Protobuf;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;

/// <summary>Friends and clans as the lobby tells of them: which message travels under which number.</summary>
public static partial class SocialPacketUtils
{
    private static readonly MessageNumbers<SocialPacketType> Numbers = new(
        SocialDataReflection.Descriptor,
        SocialDataDiffReflection.Descriptor,
        SocialPacketReflection.Descriptor
    );

    /// <inheritdoc cref="PacketDataUtils.Create"/>
    public static IMessage? Create(SocialPacketType type, byte[] data) => Numbers.Create(type, data);

    public static SocialPacketType TypeToEnum(IMessage? message) => Numbers.Find(message?.GetType());

    public static SocialPacketType TypeToEnum(Type messageClass) => Numbers.Find(messageClass);
}
