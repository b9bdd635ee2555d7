namespace Vorn.Tiel.Texts;

using System;

/// <summary>Writes values that tables keep as whole numbers of a smaller unit.</summary>
public static class ScaledNumber
{
    /// <param name="decimalPlaces">0 cuts the rest off; 1 and 2 round, and leave out zeros at the end.</param>
    public static string Format(double value, int decimalPlaces) =>
        decimalPlaces switch
        {
            0 => Numerals.Write((int)value),
            1 or 2 => Numerals.Write(value, decimalPlaces),
            _ => throw new ArgumentException($"Nobody writes numbers with {decimalPlaces} decimals."),
        };

    /// <summary>What a value grows by, with its sign.</summary>
    public static string FormatGain(double from, double to, int decimalPlaces)
    {
        var gain = decimalPlaces == 0 ? (int)to - (int)from : to - from;
        return (gain >= 0 ? "+" : "") + Format(gain, decimalPlaces);
    }
}
