using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>Settings of the game, found by their names.</content>
public static partial class TableExtension
{
    /// <summary>A whole number among the game's common values; the default when it is missing or none.</summary>
    public static int GetIntValueOrDefault(this TableFacade tableFacade, string key, int defaultValue) =>
        tableFacade.GetTable<TableCommon>().GetIntValueOrDefault(key, defaultValue);

    /// <inheritdoc cref="GetIntValueOrDefault(TableFacade, string, int)"/>
    public static int GetIntValueOrDefault(this TableCommon? container, string key, int defaultValue) =>
        ToInt(container?.GetValue(key, false)?.v) ?? defaultValue;

    /// <summary>A whole number among the values of battles; the default when it is missing or none.</summary>
    public static int GetIntValueOrDefault(this TableCommonHost? container, string key, int defaultValue) =>
        ToInt(container?.GetValue(key, false)?.v) ?? defaultValue;

    public static float GetFloatValueOrDefault(this TableCommon? container, string key, float defaultValue) =>
        ToFloat(container?.GetValue(key, false)?.v) ?? defaultValue;

    public static float GetFloatValueOrDefault(this TableCommonHost? container, string key, float defaultValue) =>
        ToFloat(container?.GetValue(key, false)?.v) ?? defaultValue;

    /// <summary>A switch among the values of battles: on above 0.</summary>
    public static bool GetNumericBoolValueOrDefault(this TableCommonHost? container, string key, bool defaultValue) =>
        ToInt(container?.GetValue(key, false)?.v) is { } value ? value > 0 : defaultValue;

    /// <inheritdoc cref="GetIntValues(TableCommon, string)"/>
    public static IEnumerable<int> GetIntValues(this TableFacade tableFacade, string key) =>
        tableFacade.GetTable<TableCommon>().GetIntValues(key);

    /// <summary>Whole numbers with semicolons between them; what is none counts as 0.</summary>
    public static IEnumerable<int> GetIntValues(this TableCommon container, string key)
    {
        var text = container.GetValue(key, false)?.v ?? "";
        if (text.Length == 0)
            Log.Error($"-76460|not found tc_common. (key : {key})");

        return text.Split(';').Select(static part => ToInt(part) ?? 0);
    }

    /// <summary>An item and its number, like "1000,50"; empty when it isn't written so.</summary>
    public static ItemInfo GetItemInfo(this TableCommon container, string key)
    {
        var text = container.GetValue(key, false)?.v ?? "";
        if (text.Length == 0)
            Log.Error($"-76461|not found tc_common. (key : {key})");

        return text.Split(',') is [var id, var count] && ToInt(id) is { } itemId && ToInt(count) is { } itemCount
            ? new ItemInfo(itemId, itemCount)
            : ItemInfo.Empty;
    }

    /// <summary>Gold for a victory in the tug of war.</summary>
    public static int GetDefaultObtainGoldFromPushMode(this TableFacade tableFacade) =>
        tableFacade.GetIntValueOrDefault("push_win_default_reward", 0);

    private static int? ToInt(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : null;

    private static float? ToFloat(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : null;
}
