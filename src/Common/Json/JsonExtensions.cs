namespace Vorn.CommonData.Json;

using System;
using System.Collections.Generic;

/// <summary>Reads single members of a document.</summary>
/// <remarks>
/// <c>GetValue</c> never fails. <c>TryGet…</c> answers false for a missing member and fails for one of another type. <c>Get…</c> needs the
/// member. Where the answer is false, the target keeps its value.
/// </remarks>
public static class JsonExtensions
{
    /// <summary>Whether this is an object with such a member, be it JSON null.</summary>
    public static bool Contains(this JsonData json, string key) => json.TryGetMember(key, out _);

    /// <summary>The member, or none when it is missing or JSON null.</summary>
    public static JsonData? GetValue(this JsonData json, string key) => json.TryGetMember(key, out var member) ? member : null;

    public static bool GetValue(this JsonData json, string key, ref string? value) =>
        json.GetValue(key) is { IsString: true } member && Set(ref value, member.GetString());

    public static bool GetValue(this JsonData json, string key, ref double value) =>
        json.GetValue(key) is { } member && ToDouble(member) is { } number && Set(ref value, number);

    public static bool GetValue(this JsonData json, string key, ref float value) =>
        json.GetValue(key) is { } member && ToDouble(member) is { } number && Set(ref value, (float)number);

    public static bool GetValue(this JsonData json, string key, ref long value) =>
        json.GetValue(key) is { } member && ToLong(member) is { } number && Set(ref value, number);

    /// <summary>The member's integer; of one that needs 64 bits, the lower 32.</summary>
    public static bool GetValue(this JsonData json, string key, ref int value) =>
        json.GetValue(key) is { } member && ToLong(member) is { } number && Set(ref value, unchecked((int)number));

    /// <summary>The member's text, number or boolean.</summary>
    public static bool GetValue(this JsonData json, string key, ref object? value)
    {
        object? found = json.GetValue(key) switch
        {
            { IsBoolean: true } member => member.GetBoolean(),
            { IsDouble: true } member => member.GetDouble(),
            { IsInt: true } member => member.GetInt(),
            { IsLong: true } member => member.GetLong(),
            { IsString: true } member => member.GetString(),
            { IsSingle: true } member => member.GetSingle(),
            _ => null,
        };
        return found is not null && Set(ref value, found);
    }

    public static bool TryGetInt(this JsonData json, string key, ref int target) =>
        json.TryGetMember(key, out var member) && Set(ref target, Expect(member, JsonType.Int, "Int", key).GetInt());

    /// <summary>A flag that is written as a number: true above 0.</summary>
    public static bool TryGetNumericBool(this JsonData json, string key, ref bool target) =>
        json.TryGetMember(key, out var member) && Set(ref target, Expect(member, JsonType.Int, "NumericBool", key).GetInt() > 0);

    /// <summary>Only for numbers that need 64 bits: a smaller one is an int and fails here.</summary>
    public static bool TryGetLong(this JsonData json, string key, ref long target) =>
        json.TryGetMember(key, out var member) && Set(ref target, Expect(member, JsonType.Long, "long", key).GetLong());

    /// <summary>Answers false for a member of another type, too.</summary>
    public static bool TryGetFloat(this JsonData json, string key, ref float target) =>
        json.GetValue(key) is { IsLong: false } member && ToDouble(member) is { } number && Set(ref target, (float)number);

    /// <summary>JSON null is read as no text.</summary>
    public static bool TryGetString(this JsonData json, string key, ref string? target) =>
        json.TryGetMember(key, out var member)
        && Set(ref target, member is null ? null : Expect(member, JsonType.String, "string", key).GetString());

    /// <summary>Replaces what the list holds.</summary>
    public static bool TryGetIntList(this JsonData json, string key, List<int> target)
    {
        if (!json.TryGetMember(key, out var member))
            return false;

        var items = Expect(member, JsonType.Array, "Array", key);
        target.Clear();
        foreach (var item in items)
            target.Add(item?.GetInt() ?? throw new JsonException($"JsonObject holds null in {key}."));

        return true;
    }

    /// <summary>The value of that number, whether or not the enumeration names it.</summary>
    public static bool TryGetEnum<T>(this JsonData json, string key, ref T target)
        where T : struct, Enum =>
        json.TryGetMember(key, out var member) && Set(ref target, Expect(member, JsonType.Int, "int", key).GetInt().ToEnum<T>());

    public static int GetInt(this JsonData json, string key)
    {
        var value = 0;
        return json.TryGetInt(key, ref value) ? value : throw NotFound(key);
    }

    /// <inheritdoc cref="TryGetNumericBool"/>
    public static bool GetNumericBool(this JsonData json, string key)
    {
        var value = false;
        return json.TryGetNumericBool(key, ref value) ? value : throw NotFound(key);
    }

    /// <inheritdoc cref="TryGetLong"/>
    public static long GetLong(this JsonData json, string key)
    {
        var value = 0L;
        return json.TryGetLong(key, ref value) ? value : throw NotFound(key);
    }

    public static float GetFloat(this JsonData json, string key)
    {
        var value = 0f;
        return json.TryGetFloat(key, ref value) ? value : throw NotFound(key);
    }

    /// <inheritdoc cref="TryGetString"/>
    public static string? GetString(this JsonData json, string key)
    {
        string? value = null;
        return json.TryGetString(key, ref value) ? value : throw NotFound(key);
    }

    public static bool GetBool(this JsonData json, string key) =>
        json.TryGetMember(key, out var member) ? Expect(member, JsonType.Boolean, "Bool", key).GetBoolean() : throw NotFound(key);

    private static bool Set<T>(ref T target, T value)
    {
        target = value;
        return true;
    }

    private static JsonData Expect(JsonData? member, JsonType type, string description, string key) =>
        member?.JsonType == type ? member : throw new JsonException($"JsonObject Type is not {description} with {key}.");

    private static JsonException NotFound(string key) => new($"Not found JsonObject with {key}.");

    private static long? ToLong(JsonData member) =>
        member.JsonType switch
        {
            JsonType.Int => member.GetInt(),
            JsonType.Long => member.GetLong(),
            _ => null,
        };

    private static double? ToDouble(JsonData member) =>
        member.JsonType switch
        {
            JsonType.Double => member.GetDouble(),
            JsonType.Single => member.GetSingle(),
            _ => ToLong(member),
        };
}
