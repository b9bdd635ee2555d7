namespace Vorn.Tiel.Host.SyncData.Utils;

using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <content>Which message travels under which number.</content>
public static partial class SyncDataUtils
{
    private static readonly FrozenDictionary<string, HostMsgType> NameToEnum = AllMessages()
        .ToFrozenDictionary(message => message.Name, message => Enum.Parse<HostMsgType>(message.Name));

    /// <summary>The message of each number, none where a number has no message.</summary>
    private static readonly MessageDescriptor?[] EnumToTypes = IndexByNumber();

    /// <summary>Parses a message of the given type, or gives none for a type without message.</summary>
    /// <exception cref="IOException">The data is no such message.</exception>
    public static IMessage? Create(HostMsgType type, byte[] data) => EnumToTypes[(byte)type]?.Parser.ParseFrom(data);

    /// <inheritdoc cref="Create(HostMsgType, byte[])"/>
    public static IMessage? Create(HostMsgType type, ByteString data) => EnumToTypes[(byte)type]?.Parser.ParseFrom(data);

    /// <summary>Reads back what <see cref="object.ToString"/> of a message wrote, or gives none for a type without message.</summary>
    /// <exception cref="IOException">The text is no such message.</exception>
    public static IMessage? Create(HostMsgType type, string json) => EnumToTypes[(byte)type]?.Parser.ParseJson(json);

    public static HostMsgType TypeToEnum(IMessage? message) =>
        message is null ? HostMsgType.Invalid : NameToEnum.GetValueOrDefault(message.Descriptor.Name);

    /// <summary>The number of a message class; <see cref="HostMsgType.Invalid"/> for any other class.</summary>
    public static HostMsgType TypeToEnum(Type messageClass) => NameToEnum.GetValueOrDefault(messageClass.Name);

    private static IEnumerable<MessageDescriptor> AllMessages() =>
        new[]
        {
            GameDataReflection.Descriptor,
            GameDataDiffReflection.Descriptor,
            ClientEventReflection.Descriptor,
            ServerEventReflection.Descriptor,
            CheatEventReflection.Descriptor,
            ServiceControlReflection.Descriptor,
            ScheduleEventReflection.Descriptor,
            ReplayReflection.Descriptor,
        }.SelectMany(file => file.MessageTypes);

    private static MessageDescriptor?[] IndexByNumber()
    {
        var messages = new MessageDescriptor?[byte.MaxValue + 1];
        foreach (var message in AllMessages())
            messages[(byte)NameToEnum[message.Name]] = message;
        return messages;
    }
}
