namespace Vorn.Tiel;

using System;
using System.Globalization;
using System.Text;
using Vorn.Tiel.Platform;

/// <summary>How many units a time in words has.</summary>
public enum ETimeLevel
{
    /// <summary>One number without loss of the next unit: <c>25H</c> for a day and an hour.</summary>
    Level1 = 0,

    /// <summary>Two: <c>1D 1H</c>.</summary>
    Level2 = 1,

    /// <summary>Only the largest: <c>1D</c>.</summary>
    MaxUnitOnly = 2,
}

public enum ETimeUnit
{
    Second = 0,
    Minute = 1,
    Hour = 2,
    Day = 3,
}

/// <summary>The numbers of a time in words. As long as they stay, so does the text.</summary>
/// <param name="Rest">In the next smaller unit; 0 shows nothing.</param>
internal readonly record struct ShownTime(bool IsNegative, long Count, ETimeUnit Unit, long Rest)
{
    private static readonly int[] Seconds = [1, TimeUtility.kMin, TimeUtility.kHour, TimeUtility.kDay];

    public static ShownTime Of(int sec, ETimeLevel level, ETimeUnit maxTimeUnit)
    {
        var left = Math.Abs((long)sec);
        var unit = Math.Clamp((int)maxTimeUnit, 0, Seconds.Length - 1);
        while (unit > 0 && left < Seconds[unit])
            unit--;

        var rest = unit > 0 ? left % Seconds[unit] / Seconds[unit - 1] : 0;
        if (level == ETimeLevel.Level1 && rest > 0)
            unit--;
        return new ShownTime(sec < 0, left / Seconds[unit], (ETimeUnit)unit, level == ETimeLevel.Level2 ? rest : 0);
    }
}

/// <summary>How each unit is written, and what stands around the whole.</summary>
internal readonly record struct TimePatterns(string? Format, string? Days, string? Hours, string? Minutes, string? Seconds)
{
    public string Write(ShownTime time, StringBuilder sb)
    {
        sb.Clear();
        try
        {
            if (time.IsNegative)
                sb.Append('-');
            sb.AppendFormat(CultureInfo.InvariantCulture, Of(time.Unit), time.Count);
            if (time.Rest > 0)
            {
                // Chinese and Japanese set no blanks between words.
                if (sb is not [.., >= '\u4E00' and <= '\u9FFF'])
                    sb.Append(' ');
                sb.AppendFormat(CultureInfo.InvariantCulture, Of(time.Unit - 1), time.Rest);
            }

            return Format is null or "{0}" ? sb.ToString() : string.Format(CultureInfo.InvariantCulture, Format, sb);
        }
        catch (FormatException e)
        {
            Log.Exception(e);
            return "<color=red>!Format Error</color>";
        }
    }

    private string Of(ETimeUnit unit) =>
        unit switch
        {
            ETimeUnit.Day => Days,
            ETimeUnit.Hour => Hours,
            ETimeUnit.Minute => Minutes,
            _ => Seconds,
        } ?? "";
}
