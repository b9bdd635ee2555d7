namespace Vorn.CommonData.Json;

using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Threading;

/// <summary>Writes a value of one type as one JSON value.</summary>
public delegate void ExporterFunc<in T>(T value, JsonWriter writer);

/// <summary>Turns values into JSON text, and JSON text into documents or typed values.</summary>
/// <remarks>
/// An object is written with its public fields, those of its own class first; properties are never written. Lists and other sequences
/// become arrays, dictionaries with text keys become objects, enumerations become numbers.
/// </remarks>
public static partial class VornJsonMapper
{
    private const int MaxExportDepth = 100;

    private static readonly ConcurrentDictionary<Type, Action<object, JsonWriter>> Exporters = new();
    private static JsonWriter? spareWriter;

    /// <summary>The compact JSON text of a value.</summary>
    public static string ToJson(object? obj)
    {
        var writer = Interlocked.Exchange(ref spareWriter, null) ?? new JsonWriter();
        writer.Reset();
        WriteValue(obj, writer, 0);
        var json = writer.ToString();
        spareWriter = writer;
        return json;
    }

    /// <summary>Writes a value where the writer stands.</summary>
    public static void ToJson(object? obj, JsonWriter writer) => WriteValue(obj, writer, 0);

    /// <summary>Writes values of exactly this type with <paramref name="exporter"/>; numbers, texts, booleans and sequences never ask for one.</summary>
    public static void RegisterExporter<T>(ExporterFunc<T> exporter) =>
        Exporters[typeof(T)] = (value, writer) => exporter((T)value, writer);

    public static void UnregisterExporters() => Exporters.Clear();

    private static void WriteValue(object? value, JsonWriter writer, int depth)
    {
        if (depth > MaxExportDepth)
            throw new JsonException($"Max allowed object depth reached while trying to export from type {value?.GetType()}");

        switch (value)
        {
            case null:
                writer.WriteNull();
                break;
            case IJsonWrapper node:
                node.ToJson(writer);
                break;
            case string text:
                writer.Write(text);
                break;
            case double real:
                writer.Write(real);
                break;
            case float real:
                writer.Write(real);
                break;
            case IJsonCustomWriter custom:
                WriteValue(custom.ToJson(), writer, depth);
                break;
            case int number:
                writer.Write(number);
                break;
            case bool flag:
                writer.Write(flag);
                break;
            case long number:
                writer.Write(number);
                break;
            case IDictionary dictionary:
                writer.WriteObjectStart();
                foreach (DictionaryEntry entry in dictionary)
                {
                    writer.WritePropertyName((string)entry.Key);
                    WriteValue(entry.Value, writer, depth + 1);
                }

                writer.WriteObjectEnd();
                break;
            case IEnumerable sequence:
                writer.WriteArrayStart();
                foreach (var item in sequence)
                    WriteValue(item, writer, depth + 1);

                writer.WriteArrayEnd();
                break;
            default:
                WriteOther(value, writer, depth);
                break;
        }
    }

    private static void WriteOther(object value, JsonWriter writer, int depth)
    {
        if (Exporters.TryGetValue(value.GetType(), out var exporter))
        {
            exporter(value, writer);
            return;
        }

        switch (value)
        {
            case ulong number:
                writer.Write(number);
                break;
            case byte or sbyte or short or ushort or uint:
                writer.Write(Convert.ToInt64(value, CultureInfo.InvariantCulture));
                break;
            case decimal number:
                writer.Write(number);
                break;
            case char letter:
                writer.Write(letter.ToString());
                break;
            case DateTime time:
                writer.Write(time.ToString(CultureInfo.InvariantCulture));
                break;
            case Enum member when Enum.GetUnderlyingType(member.GetType()) == typeof(ulong):
                writer.Write(Convert.ToUInt64(member, CultureInfo.InvariantCulture));
                break;
            case Enum member:
                writer.Write(Convert.ToInt64(member, CultureInfo.InvariantCulture));
                break;
            default:
                writer.WriteObjectStart();
                foreach (var (name, field) in FieldsOf(value.GetType()))
                {
                    writer.WritePropertyName(name);
                    WriteValue(field.GetValue(value), writer, depth + 1);
                }

                writer.WriteObjectEnd();
                break;
        }
    }
}
