namespace Vorn.Tiel.Cards;

using System.Globalization;

/// <summary>What a number counts. Tables hold it in a part of the unit, so that it has no fractions.</summary>
internal sealed record Unit(string Sign, int Scale, int Decimals, string Measure, string Example)
{
    public static readonly Unit Percent = new("%", 100, 1, "measure_percent", "a share such as 12.5%");
    public static readonly Unit Number = new("", 1, 0, "", "a number such as 40");

    private static readonly Dictionary<string, Unit> All = new()
    {
        ["number"] = Number,
        ["%"] = Percent,
        ["s"] = new("s", 1000, 1, "measure_seconds", "a time such as 1.2s"),
        ["x"] = new("x", 10000, 0, "", "a count such as 2x"),
        ["paces"] = new(" paces", 100000, 1, "measure_paces", "a distance such as 0.6 paces"),
    };

    /// <summary>By name; a digit after it says how many decimals are shown.</summary>
    public static Unit Find(string name) =>
        name.Length > 1 && char.IsAsciiDigit(name[^1])
            ? All.Find("unit", name[..^1]) with
            {
                Decimals = name[^1] - '0',
            }
            : All.Find("unit", name);

    public static bool IsUnit(string name) => All.ContainsKey(name);

    /// <summary>"1.2s" as the table has it: 1200.</summary>
    public int Read(string text)
    {
        var sign = Sign.Trim();
        if (
            text.EndsWith(sign, StringComparison.Ordinal)
            && decimal.TryParse(text[..^sign.Length], NumberStyles.Number, CultureInfo.InvariantCulture, out var number)
            && decimal.IsInteger(number * Scale)
            && Math.Abs(number * Scale) <= int.MaxValue
        )
            return (int)(number * Scale);

        throw new FormatException($"expected {Example}, not '{text}'");
    }

    /// <summary>The unit that the number's own sign tells.</summary>
    public static Unit Of(string text) =>
        All.Values.Where(unit => text.EndsWith(unit.Sign.Trim(), StringComparison.Ordinal)).MaxBy(unit => unit.Sign.Length)!;
}
