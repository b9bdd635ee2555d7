namespace Vorn.Tiel.Texts;

using System.Globalization;

/// <summary>
/// Writes numbers, shares and seconds as the player's language does: 1,234.5 or 1.234,5. No other place decides so. How a
/// language does it is told by three of its texts.
/// </summary>
public sealed class Numerals
{
    private const int Short = 1000;
    private static readonly string[] Trimmed = ["#,0", "#,0.#", "#,0.##"];
    private static readonly string[] Even = ["#,0", "#,0.0", "#,0.00", "#,0.000"];
    private static readonly Numerals English = new("1,234.5", "{0}%", "{0}s");

    private readonly NumberFormatInfo marks;
    private readonly string share;
    private readonly string seconds;

    /// <param name="sample">1234.5, as the language writes it.</param>
    /// <param name="share">Stands around the number of a share, and <paramref name="seconds"/> around one of seconds.</param>
    public Numerals(string sample, string share, string seconds)
    {
        marks = new() { NumberGroupSeparator = sample[1..^5], NumberDecimalSeparator = sample[^2..^1] };
        (this.share, this.seconds) = (share, seconds);
    }

    private static Numerals Current => LanguageConfig.CurrentTable?.Numerals ?? English;

    /// <summary>A whole number. Short ones are the same everywhere and cost no look at the language.</summary>
    public static string Write(long number) =>
        number is > -Short and < Short ? number.ToString(CultureInfo.InvariantCulture) : number.ToString("#,0", Current.marks);

    /// <summary>A number with up to two digits behind its mark; zeros at its end are left out.</summary>
    public static string Write(double number, int places) => number.ToString(Trimmed[places], Current.marks);

    /// <summary>A part of a whole, which is 1: "12.5%".</summary>
    public static string WriteShare(double part, int places = 0) => ToShare(Write(part * 100, places));

    /// <summary>The same with as many digits at all times, for shares that stand beside each other.</summary>
    public static string WriteEvenShare(double part, int places = 2) => ToShare((part * 100).ToString(Even[places], Current.marks));

    /// <summary>Makes a number that is written already a share.</summary>
    public static string ToShare(string percent) => Current.share.Replace("{0}", percent);

    /// <summary>Seconds that run, to the tenth.</summary>
    public static string WriteSeconds(int tenths) => Current.seconds.Replace("{0}", (tenths / 10.0).ToString(Even[1], Current.marks));
}
