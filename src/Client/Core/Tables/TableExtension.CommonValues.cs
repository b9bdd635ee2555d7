using System.Globalization;
using Vorn.Table;

/// <summary>What the client asks its tables: settings by key, and rows by what they say.</summary>
public static partial class TableExtension
{
    /// <summary>A whole number among the game's common values; the default when it is missing or none.</summary>
    public static int GetIntValueOrDefault(this TableFacade tableFacade, string key, int defaultValue) =>
        tableFacade.GetTableMap().GetTable<TableCommon>().GetIntValueOrDefault(key, defaultValue);

    /// <inheritdoc cref="GetIntValueOrDefault(TableFacade, string, int)"/>
    public static int GetIntValueOrDefault(this TableCommon? container, string key, int defaultValue) =>
        int.TryParse(container?.GetValue(key, false)?.v, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : defaultValue;

    public static float GetFloatValueOrDefault(this TableCommon? container, string key, float defaultValue) =>
        float.TryParse(container?.GetValue(key, false)?.v, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : defaultValue;
}
