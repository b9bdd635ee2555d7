namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>Lists in what is remembered.</summary>
internal static class CacheJson
{
    public static IEnumerable<int> ReadInts(this JsonData json) => json.Items.Select(static item => item!.GetInt());

    public static JsonData ToJsonArray(this IEnumerable<int> numbers)
    {
        var json = new JsonData(JsonType.Array);
        foreach (var number in numbers)
            json.Add(number);
        return json;
    }

    /// <summary>The entries of a file that holds nothing but a list; none when it can't be read.</summary>
    public static JsonData[] ReadEntries(this CacheFileReference file)
    {
        try
        {
            return file.Read() is { Length: > 0 } text && VornJsonMapper.ToObject(text) is { IsArray: true } list
                ? [.. list.Items.OfType<JsonData>()]
                : [];
        }
        catch (JsonException e)
        {
            Log.Error($"{file} can't be read: {e.Message}");
            return [];
        }
    }

    /// <summary>Replaces a list by that of a member, if there is one.</summary>
    public static void ReadInts(this JsonData json, string key, List<int> target)
    {
        if (json.GetValue(key) is not { IsArray: true } list)
            return;

        target.Clear();
        target.AddRange(list.ReadInts());
    }
}
