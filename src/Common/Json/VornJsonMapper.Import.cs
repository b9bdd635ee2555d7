namespace Vorn.CommonData.Json;

using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Reflection;

/// <summary>Converts a JSON scalar.</summary>
public delegate TValue ImporterFunc<in TJson, out TValue>(TJson input);

/// <summary>Converts a JSON scalar for the place that now holds <paramref name="output"/>.</summary>
public delegate TValue ImporterFuncEx<in TJson, TValue>(TValue? output, TJson input);

/// <summary>Reading into typed values.</summary>
/// <remarks>
/// There are two forms. The creating form makes a new object; the filling form works on what is there, so nested objects and lists stay
/// the same objects. Fields are always filled, also those of a new object.
/// </remarks>
public static partial class VornJsonMapper
{
    private static readonly ConcurrentDictionary<(Type Json, Type Value), Func<object, object?>> Importers = new();
    private static readonly ConcurrentDictionary<(Type Json, Type Value), Func<object?, object, object?>> ImportersEx = new();

    /// <summary>A new <typeparamref name="T"/> made from the text; none for JSON null and blank text.</summary>
    public static T? ToObject<T>(string json) => As<T>(ToObject(typeof(T), json));

    public static T? ToObject<T>(TextReader reader) => ToObject<T>(reader.ReadToEnd());

    /// <summary>A new <typeparamref name="T"/> made from the reader's next value.</summary>
    public static T? ToObject<T>(JsonReader reader)
    {
        reader.Read();
        return As<T>(ReadValue(typeof(T), reader, null, fill: false));
    }

    public static object? ToObject(Type type, string json) => ReadText(null, type, json, fill: false);

    /// <summary>Fills an object from the text, or a new one when none is given, and returns it.</summary>
    public static object? FromJson(object? inst, Type type, string json) => ReadText(inst, type, json, fill: true);

    /// <inheritdoc cref="FromJson(object?, Type, string)"/>
    public static T? FromJson<T>(T? inst, string json) => As<T>(FromJson(inst, typeof(T), json));

    /// <summary>Reads JSON scalars of one type (int, long, ulong, double, string or bool) into values of exactly another.</summary>
    public static void RegisterImporter<TJson, TValue>(ImporterFunc<TJson, TValue> importer)
        where TJson : notnull => Importers[(typeof(TJson), typeof(TValue))] = input => importer((TJson)input);

    /// <summary>The same for the filling form, with the value that is being replaced.</summary>
    public static void RegisterImporterEx<TJson, TValue>(ImporterFuncEx<TJson, TValue> importer)
        where TJson : notnull => ImportersEx[(typeof(TJson), typeof(TValue))] = (output, input) => importer((TValue?)output, (TJson)input);

    public static void UnregisterImporters() => Importers.Clear();

    public static void UnregisterImportersEx() => ImportersEx.Clear();

    private static T? As<T>(object? value) => value is null ? default : (T)value;

    private static object? ReadText(object? inst, Type type, string json, bool fill)
    {
        var reader = new JsonReader(json);
        reader.Read();
        var value = ReadValue(type, reader, inst, fill);
        ExpectEnd(reader);
        return value;
    }

    /// <summary>Reads the value that begins at the reader's token.</summary>
    private static object? ReadValue(Type type, JsonReader reader, object? inst, bool fill)
    {
        if (type == typeof(JsonData))
            return ReadNode(NewNode, reader, singles: false);

        return reader.Token switch
        {
            JsonToken.None => null,
            JsonToken.Null => ReadNull(type, inst, fill),
            JsonToken.ObjectStart => ReadObject(Nullable.GetUnderlyingType(type) ?? type, reader, inst, fill),
            JsonToken.ArrayStart => ReadArray(type, reader, inst, fill),
            _ => ReadScalar(reader.Value!, type, inst, fill),
        };
    }

    private static object? ReadNull(Type type, object? inst, bool fill)
    {
        if (!type.IsClass && Nullable.GetUnderlyingType(type) is null)
            throw new JsonException($"Can't assign null to an instance of type {type}");

        return fill ? TellNull(inst) : null;
    }

    private static object? TellNull(object? inst)
    {
        if (inst is not INullImplement nullable)
            return null;

        nullable.SetNull();
        return inst;
    }

    private static object ReadObject(Type type, JsonReader reader, object? inst, bool fill)
    {
        if (type.IsArray || Type.GetTypeCode(type) != TypeCode.Object)
            throw new JsonException($"Type {type} can't act as an object");

        inst ??= Activator.CreateInstance(type)!;
        var entries = inst as IDictionary;
        while (reader.Read() && reader.Token != JsonToken.ObjectEnd)
        {
            var name = reader.Text;
            reader.Read();
            if (entries is not null)
                entries.Add(name, ReadValue(EntryTypeOf(type), reader, null, fill: false));
            else if (MembersOf(type).TryGetValue(name, out var member))
                ReadMember(member, reader, inst, fill);
            else if (reader.SkipNonMembers)
                reader.Skip();
            else
                throw new JsonException($"The type {type} doesn't have the property '{name}'");
        }

        return inst;
    }

    private static void ReadMember(MemberInfo member, JsonReader reader, object inst, bool fill)
    {
        switch (member)
        {
            case FieldInfo field when field.FieldType.IsAssignableTo(typeof(IJsonCustomReader)):
                var custom = (IJsonCustomReader)(field.GetValue(inst) ?? Activator.CreateInstance(field.FieldType)!);
                custom.FromJsonData((JsonData?)ReadNode(NewNode, reader, singles: false));
                field.SetValue(inst, custom);
                break;
            case FieldInfo field:
                field.SetValue(inst, ReadValue(field.FieldType, reader, field.GetValue(inst), fill: true));
                break;
            case PropertyInfo { CanWrite: true } property:
                var current = fill && property.CanRead ? property.GetValue(inst) : null;
                property.SetValue(inst, ReadValue(property.PropertyType, reader, current, fill));
                break;
            default:
                reader.Skip();
                break;
        }
    }

    private static object? ReadArray(Type type, JsonReader reader, object? inst, bool fill)
    {
        if (!type.IsAssignableTo(typeof(IList)))
        {
            // An empty object may come as an empty array.
            if (fill && reader.Read() && reader.Token == JsonToken.ArrayEnd)
            {
                TellNull(inst);
                return null;
            }

            throw new JsonException($"Type {type} can't act as an array");
        }

        var itemType = ItemTypeOf(type);
        var list = type.IsArray ? new List<object?>() : (IList)(inst ?? Activator.CreateInstance(type)!);
        list.Clear();
        while (reader.Read() && reader.Token != JsonToken.ArrayEnd)
            list.Add(ReadValue(itemType, reader, null, fill));

        if (!type.IsArray)
            return list;

        var array = Array.CreateInstance(itemType, list.Count);
        list.CopyTo(array, 0);
        return array;
    }
}
