namespace Vorn.Table;

using System.Diagnostics.CodeAnalysis;
using Vorn.CommonData.Json;

/// <summary>
/// How columns are read from a row's JSON object: a value goes in only if it has exactly the column's type. An integer column takes
/// neither 5.0 nor "5", a real one no 1; a text column also takes null. Whatever doesn't fit leaves the column as it was.
/// </summary>
internal static class RowJson
{
    public static bool IsRow([NotNullWhen(true)] JsonData? json) => json is { IsObject: true };

    public static void Read(JsonData json, string column, ref int value)
    {
        if (json.TryGetMember(column, out var member) && member is { IsInt: true })
            value = member.GetInt();
    }

    public static void Read(JsonData json, string column, ref float value)
    {
        if (json.TryGetMember(column, out var member) && member is { IsSingle: true })
            value = member.GetSingle();
    }

    public static void Read(JsonData json, string column, ref string? value)
    {
        if (json.TryGetMember(column, out var member) && member is null or { IsString: true })
            value = member?.GetString();
    }

    public static int KeyInt(JsonData? json, string column) => Key(json, column).GetInt();

    public static string KeyString(JsonData? json, string column) => Key(json, column).GetString();

    private static JsonData Key(JsonData? json, string column) =>
        json?[column] ?? throw new JsonException($"A row lacks its key column {column}");
}
