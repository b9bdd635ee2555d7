namespace Vorn.ApiServerResponseMap;

using System;
using R3;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>Reads single members of a document into values that others follow.</summary>
/// <remarks>
/// As <see cref="JsonExtensions"/> does: a missing member changes nothing, one of another type fails. JSON null, however, brings the value
/// back to its default.
/// </remarks>
public static class JsonDataExtension
{
    public static bool TryGetInt(this JsonData json, string key, ReactiveProperty<int> target) =>
        TryGet(json, key, target, JsonType.Int, "Int", static value => value.GetInt());

    public static bool TryGetFloat(this JsonData json, string key, ReactiveProperty<float> target) =>
        TryGet(json, key, target, JsonType.Single, "Float", static value => value.GetSingle());

    /// <summary>A flag that is written as a number: true above 0.</summary>
    public static bool TryGetNumericBool(this JsonData json, string key, ReactiveProperty<bool> target) =>
        TryGet(json, key, target, JsonType.Int, "NumericBool", static value => value.GetInt() > 0);

    public static bool TryGetString(this JsonData json, string key, ReactiveProperty<string?> target) =>
        TryGet(json, key, target, JsonType.String, "String", static value => value.GetString());

    /// <summary>The value of that number, whether or not the enumeration names it.</summary>
    public static bool TryGetEnum<T>(this JsonData json, string key, ReactiveProperty<T> target)
        where T : struct, Enum => TryGet(json, key, target, JsonType.Int, "int", static value => value.GetInt().ToEnum<T>());

    private static bool TryGet<T>(
        JsonData json,
        string key,
        ReactiveProperty<T> target,
        JsonType type,
        string description,
        Func<JsonData, T> read
    )
    {
        if (!json.TryGetMember(key, out var member))
            return false;

        if (member is null)
        {
            Log.Warning($"JsonData is null ({key}).");
            target.Value = default!;
            return true;
        }

        if (member.JsonType != type)
            throw new JsonException($"JsonObject Type is not {description} with {key}.");

        target.Value = read(member);
        return true;
    }
}
