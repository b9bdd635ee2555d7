namespace Vorn.Tiel.CommonPacket.PacketData.Utils;

using System;
using System.Collections.Generic;
using System.Linq;
using Google.Protobuf;
using Google.Protobuf.Reflection;

/// <summary>The messages of some schema files, found by the number that bears their name, and the other way round.</summary>
internal sealed class MessageNumbers<TNumber>
    where TNumber : struct, Enum
{
    private readonly Dictionary<TNumber, MessageDescriptor> messages;
    private readonly Dictionary<Type, TNumber> numbers;

    public MessageNumbers(params IEnumerable<FileDescriptor> files)
    {
        messages = files.SelectMany(file => file.MessageTypes).ToDictionary(message => Enum.Parse<TNumber>(message.Name));
        numbers = messages.ToDictionary(pair => pair.Value.ClrType, pair => pair.Key);
    }

    /// <summary>The message parsed from its bytes; none for a number without a message.</summary>
    public IMessage? Create(TNumber number, byte[] data) => messages.GetValueOrDefault(number)?.Parser.ParseFrom(data);

    /// <summary>The number of a message class; 0 for any other class.</summary>
    public TNumber Find(Type? messageClass) => messageClass is null ? default : numbers.GetValueOrDefault(messageClass);
}
