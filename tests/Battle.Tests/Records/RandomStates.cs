namespace Vorn.Tiel.Host.Tests.Records;

using System;
using System.Collections;
using System.Linq;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// Fills and changes battle records at random, by their schemas, so that a new field is covered at once. Changes keep to what a
/// battle does: they touch only the fields that a difference carries and give new entries new keys.
/// </summary>
internal sealed class RandomStates(int seed)
{
    private readonly Random random = new(seed);

    public T Create<T>()
        where T : IMessage<T>, new() => (T)Create(new T().Descriptor);

    public IMessage Create(MessageDescriptor type)
    {
        var message = type.Parser.ParseFrom(ByteString.Empty);
        foreach (var field in type.Fields.InFieldNumberOrder())
        {
            if (field.IsMap)
                AddEntries(field, (IDictionary)field.Accessor.GetValue(message), firstKey: 0);
            else if (field.IsRepeated)
                Refill(field, (IList)field.Accessor.GetValue(message));
            else
                field.Accessor.SetValue(message, CreateValue(field));
        }

        return message;
    }

    public void Change(IMessage message)
    {
        foreach (var field in message.Descriptor.Fields.InFieldNumberOrder().Where(IsCarried))
        {
            if (random.Next(3) == 0)
                continue;

            var value = field.Accessor.GetValue(message);
            if (value is IDictionary map)
                ChangeEntries(field, map);
            else if (value is IList list)
                Refill(field, list);
            else if (value is IMessage nested)
                Change(nested);
            else
                field.Accessor.SetValue(message, CreateValue(field));
        }
    }

    private static bool IsCarried(FieldDescriptor field)
    {
        var difference = GameDataDiffReflection.Descriptor.FindTypeByName<MessageDescriptor>(
            field.ContainingType.Name.Replace("SyncData", "DiffData")
        );
        return difference.FindFieldByName(field.Name) != null || difference.FindFieldByName(field.Name + "_insert") != null;
    }

    private void ChangeEntries(FieldDescriptor field, IDictionary map)
    {
        var keys = map.Keys.Cast<object>().ToList();
        foreach (var key in keys)
        {
            if (random.Next(4) == 0)
                map.Remove(key);
            else if (map[key] is IMessage nested)
                Change(nested);
            else
                map[key] = CreateValue(field.MessageType.FindFieldByNumber(2));
        }

        AddEntries(field, map, firstKey: keys.Count == 0 ? 0 : keys.Max(key => (int)Convert.ToInt64(key)) + 1);
    }

    private void AddEntries(FieldDescriptor field, IDictionary map, int firstKey)
    {
        var (keyField, valueField) = (field.MessageType.FindFieldByNumber(1), field.MessageType.FindFieldByNumber(2));
        for (var key = firstKey + random.Next(3); key > firstKey; key--)
            map.Add(keyField.FieldType == FieldType.Int64 ? key + (1L << 48) : (object)key, CreateValue(valueField));
    }

    private void Refill(FieldDescriptor field, IList list)
    {
        list.Clear();
        for (var i = random.Next(4); i > 0; i--)
            list.Add(CreateValue(field));
    }

    private object CreateValue(FieldDescriptor field) =>
        field.FieldType switch
        {
            FieldType.Message => Create(field.MessageType),
            FieldType.Int64 or FieldType.SInt64 or FieldType.SFixed64 => Extreme() is { } extreme
                ? (long)extreme << 32
                : random.NextInt64(1L << 40),
            FieldType.String => random.Next(2) == 0 ? "" : $"이름 \"{random.Next(100)}\"",
            FieldType.Bytes => ByteString.CopyFrom(BitConverter.GetBytes(random.Next())),
            _ => Extreme() ?? random.Next(100000),
        };

    private int? Extreme() =>
        random.Next(12) switch
        {
            0 => int.MinValue,
            1 => int.MaxValue,
            2 => -1,
            3 => 0,
            _ => null,
        };
}
