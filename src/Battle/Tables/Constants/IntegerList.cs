namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Globalization;

/// <summary>Numbers in a text column, separated by ";".</summary>
public static class IntegerList
{
    public static int[] Parse(string text) => Array.ConvertAll(text.Split(';'), ParseNumber);

    /// <exception cref="FormatException">The text is no 32-bit number.</exception>
    public static int ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"Expected a number, found \"{text}\"");
}
