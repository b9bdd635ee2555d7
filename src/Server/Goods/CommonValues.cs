namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.Linq;
using Vorn.Table;

/// <summary>Settings of the game, found by their names.</summary>
internal static class CommonValues
{
    /// <summary>0 for a value that is missing.</summary>
    public static int GetInt(this TableCommon common, string key) => ToInt(common.GetValue(key, false)?.v);

    /// <summary>Numbers with semicolons between them.</summary>
    public static int[] GetInts(this TableCommon common, string key) =>
        [.. (common.GetValue(key, false)?.v ?? "").Split([';', ','], StringSplitOptions.RemoveEmptyEntries).Select(ToInt)];

    private static int ToInt(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;
}
