namespace Vorn.CommonData.Json;

using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

/// <summary>Single values: how they get in and out. A value is never converted to another type on the way out.</summary>
public sealed partial class JsonData
{
    private JsonData(JsonType type, long bits) => Set(type, bits);

    public static implicit operator JsonData(int value) => new(JsonType.Int, value);

    public static implicit operator JsonData(long value) => new(JsonType.Long, value);

    public static implicit operator JsonData(double value) => new(JsonType.Double, BitConverter.DoubleToInt64Bits(value));

    public static implicit operator JsonData(float value) => new(JsonType.Single, BitConverter.DoubleToInt64Bits(value));

    public static implicit operator JsonData(bool value) => new(JsonType.Boolean, value ? 1 : 0);

    [return: NotNullIfNotNull(nameof(value))]
    public static implicit operator JsonData?(string? value) => value is null ? null : new(JsonType.String, 0) { content = value };

    public int GetInt() => (int)Get(JsonType.Int, "an int");

    public long GetLong() => Get(JsonType.Long, "a long");

    public double GetDouble() => BitConverter.Int64BitsToDouble(Get(JsonType.Double, "a double"));

    public float GetSingle() => (float)BitConverter.Int64BitsToDouble(Get(JsonType.Single, "a float"));

    public bool GetBoolean() => Get(JsonType.Boolean, "a boolean") != 0;

    public string GetString() => content as string ?? throw new JsonException("JsonData instance doesn't hold a string");

    /// <inheritdoc/>
    public void SetJsonType(JsonType type)
    {
        if (JsonType == type)
            return;

        Set(type, 0);
        content = type switch
        {
            JsonType.Object => new OrderedDictionary<string, JsonData?>(),
            JsonType.Array => new List<JsonData?>(),
            JsonType.String => "",
            _ => null,
        };
    }

    private void Set(JsonType type, long value)
    {
        JsonType = type;
        bits = value;
        content = null;
    }

    private long Get(JsonType type, string description) =>
        JsonType == type ? bits : throw new JsonException($"JsonData instance doesn't hold {description}");
}
