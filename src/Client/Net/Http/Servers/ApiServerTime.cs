namespace Vorn.Tiel.Http;

using System;

/// <summary>The servers' clock. Whatever the game counts down or starts at a certain time follows it, not the device's own.</summary>
public static class ApiServerTime
{
    public const int MonthSeconds = 30 * DaySeconds;
    public const int DaySeconds = 24 * HourSeconds;
    public const int HourSeconds = 60 * MinuteSecond;
    public const int MinuteSecond = 60;

    /// <summary>Weeks begin on Monday.</summary>
    public const int WeekStartDayOfWeek = 1;
    public const int MonthStartDay = 1;

    /// <summary>The time zone of the game's own calendar, in hours from UTC.</summary>
    public const int GameDayTimeZoneHour = 7;

    /// <summary>Seconds by which the servers are ahead of the device.</summary>
    private static int offset;

    /// <summary>The same, but for the second by which whole seconds and the way of an answer change it: countdowns would go back and forth.</summary>
    private static int steadyOffset;

    /// <summary>The device's clock, or one that a test moves.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>The servers' clock, for countdowns: it is right even if somebody sets the device's while they run.</summary>
    public static TimeProvider Servers { get; } = new ServerClock();

    public static int GetClientUnixTimestamp() => (int)Clock.GetUtcNow().ToUnixTimeSeconds();

    public static double GetClientUnixTimestampMilliseconds() => (Clock.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalMilliseconds;

    public static int GetServerUnixTimestamp() => GetClientUnixTimestamp() + offset;

    /// <summary>Takes the time that an answer carries.</summary>
    public static void SyncServerUnixTimestamp(int serverTimeU)
    {
        offset = serverTimeU - GetClientUnixTimestamp();
        if (Math.Abs(offset - steadyOffset) > 1)
            steadyOffset = offset;
    }

    private sealed class ServerClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => Clock.GetUtcNow().AddSeconds(steadyOffset);
    }
}
