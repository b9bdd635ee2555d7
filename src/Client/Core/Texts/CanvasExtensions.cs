namespace Vorn.Tiel.Texts;

using System.Text;
using Vorn.Tiel.Platform;

public enum EIntToStringFormat
{
    /// <summary>1,234</summary>
    Number = 0,

    /// <summary>x1,234</summary>
    XNumber = 1,

    /// <summary>+1,234</summary>
    PlusNumber = 4,
}

/// <summary>Counts and times as letters.</summary>
public static class CanvasExtensions
{
    public static string ToStringCount(int count, EIntToStringFormat format) =>
        format switch
        {
            EIntToStringFormat.XNumber => $"x{Numerals.Write(count)}",
            EIntToStringFormat.PlusNumber => $"+{Numerals.Write(count)}",
            _ => Numerals.Write(count),
        };

    /// <summary>Shows a count, or nothing when it is too small: 1 hides a zero.</summary>
    public static void SetCount(this Label text, int count, EIntToStringFormat format, int showIfEqualOrGreat = 0) =>
        text.Text = count < showIfEqualOrGreat ? "" : ToStringCount(count, format);

    /// <inheritdoc cref="SetCount(Label, int, EIntToStringFormat, int)"/>
    public static void SetCount(this TextSetter setter, int count, EIntToStringFormat format, int showIfEqualOrGreat = 0) =>
        setter.SetRawText(count < showIfEqualOrGreat ? "" : ToStringCount(count, format));

    /// <summary>Shows how likely something is, 1 being certain: <c>12.340%</c>.</summary>
    public static void SetProbability(this Label text, double probability) => text.Text = Numerals.WriteEvenShare(probability, 3);

    /// <summary>Shows a time in the units D, H, M and S.</summary>
    public static void SetTimeTextAsNonLocale(
        this Label? text,
        int seconds,
        ETimeUnit maxTimeUnit = ETimeUnit.Hour,
        ETimeLevel visibleLevel = ETimeLevel.Level2
    ) =>
        text.SetTextIfNotNull(
            TimeUtility.ConvertTimeToStringFormat(seconds, null, visibleLevel, new StringBuilder(), maxTimeUnit: maxTimeUnit)
        );
}
