namespace Vorn.Tiel.Platform;

using System.Globalization;

/// <summary>Texts of whole numbers, made once: lists and counters that move show the same ones again and again.</summary>
internal static class Numbers
{
    private const int Most = 10_000;
    private static readonly string?[] Known = new string?[Most];

    public static string Text(long number) =>
        number is >= 0 and < Most
            ? Known[number] ??= number.ToString(CultureInfo.InvariantCulture)
            : number.ToString(CultureInfo.InvariantCulture);
}
