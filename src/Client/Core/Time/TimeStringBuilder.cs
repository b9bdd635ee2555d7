namespace Vorn.Tiel;

using System.Text;

/// <summary>Writes times that run down. As long as the numbers stay the same, so does the text.</summary>
public sealed class TimeStringBuilder
{
    private readonly StringBuilder sb = new();
    private (ShownTime, TimePatterns) last;
    private string? lastBuildString;

    /// <inheritdoc cref="TimeUtility.ConvertTimeToStringFormat"/>
    public string Build(
        int sec,
        string? format,
        ETimeLevel level,
        string timeD = "{0}D",
        string timeH = "{0}H",
        string timeM = "{0}M",
        string timeS = "{0}S",
        ETimeUnit maxTimeUnit = ETimeUnit.Day
    )
    {
        var (time, patterns) = (ShownTime.Of(sec, level, maxTimeUnit), new TimePatterns(format, timeD, timeH, timeM, timeS));
        if (lastBuildString != null && last == (time, patterns))
            return lastBuildString;

        last = (time, patterns);
        return lastBuildString = patterns.Write(time, sb);
    }
}
