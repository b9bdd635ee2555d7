namespace Vorn.Tiel;

using System;
using System.Text;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Points in time as the servers send them, in seconds since 1970, and how long something takes, in words.</summary>
public static class TimeUtility
{
    public const int kMin = 60;
    public const int kHour = 60 * kMin;
    public const int kDay = 24 * kHour;
    public const int kMonth = 30 * kDay;

    /// <summary>Day and hour in Greenwich.</summary>
    public static DateTime TimestampToDateTime(int time_u) => new(DateTime.UnixEpoch.AddSeconds(time_u).Ticks);

    /// <summary>Day and hour where the player is.</summary>
    public static DateTime TimestampToLocalDateTime(int time_u) => DateTime.UnixEpoch.AddSeconds(time_u).ToLocalTime();

    /// <summary>Takes day and hour as those in Greenwich, whatever they say.</summary>
    public static int DateTimeToTimestamp(DateTime dateTime) =>
        (int)((dateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond);

    /// <summary>Takes day and hour as those where the player is, unless they say otherwise.</summary>
    public static int LocalDateTimeToTimestamp(DateTime dateTime) => DateTimeToTimestamp(dateTime.ToUniversalTime());

    /// <summary>Writes down when something begins and ends.</summary>
    public static void LogTime(int startTime, int endTime)
    {
        Log.Info($"시작시간 {TimestampToDateTime(startTime):yyyy/M/d H:m:s}");
        Log.Info($"마감시간 {TimestampToDateTime(endTime):yyyy/M/d H:m:s}");
    }

    /// <summary>Whether the player may be asleep: from nine in the evening to nine in the morning.</summary>
    public static bool IsNightTime(int timeU) => TimestampToLocalDateTime(timeU).Hour is > 20 or < 9;

    /// <summary>How far the player's clocks are ahead of those in Greenwich, in seconds.</summary>
    public static int DiffTimeZoneSec() => (int)ApiServerTime.Clock.GetLocalNow().Offset.TotalSeconds;

    /// <summary>A time in words: <c>1D 3H</c>.</summary>
    /// <param name="format">The text around it; none for the time alone.</param>
    /// <param name="sb">Is emptied and used.</param>
    /// <param name="maxTimeUnit">Longer units are counted in this one.</param>
    public static string ConvertTimeToStringFormat(
        int sec,
        string? format,
        ETimeLevel level,
        StringBuilder sb,
        string timeD = "{0}D",
        string timeH = "{0}H",
        string timeM = "{0}M",
        string timeS = "{0}S",
        ETimeUnit maxTimeUnit = ETimeUnit.Day
    ) => new TimePatterns(format, timeD, timeH, timeM, timeS).Write(ShownTime.Of(sec, level, maxTimeUnit), sb);
}
