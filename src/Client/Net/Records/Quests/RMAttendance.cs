namespace Vorn.Tiel.ApiServerResponseMap;

using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

public sealed partial class RMAttendance
{
    private partial void ReadNewbieEventKey(JsonData json) =>
        Read(json, "newbie_event", newbieEventKey, "-76465|Invalid newbie event key.");

    private partial void ReadComebackEventKey(JsonData json) =>
        Read(json, "comeback_event", comebackEventKey, "-76466|Invalid comeback event key.");

    private static void Read(JsonData json, string key, ReactiveProperty<(int, int)> target, string failure)
    {
        string? text = null;
        try
        {
            json.TryGetString(key, ref text);
        }
        catch (JsonException e)
        {
            Log.Error($"-76467|{e}");
        }

        if (string.IsNullOrEmpty(text))
            return;

        if (text.Split(';') is not [var season, var day])
            Log.Error($"{failure}({text})");
        else if (IdText.TryParse(season, out var first) && IdText.TryParse(day, out var second))
            target.Value = (first, second);
    }
}
