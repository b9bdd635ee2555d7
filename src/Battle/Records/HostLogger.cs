namespace Vorn.Tiel.Host.Utils;

using System;
using System.Collections.Concurrent;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;

/// <summary>
/// The log of the battle code. A fault that repeats every step cannot flood it: of warnings and worse, ten lines a minute pass
/// for each error code.
/// </summary>
public static class HostLogger
{
    private const int MaxLinesPerWindow = 10;
    private static readonly TimeSpan Window = TimeSpan.FromSeconds(60);

    /// <summary>When the latest lines of each error code passed; lines without a code share key 0.</summary>
    private static readonly ConcurrentDictionary<int, ConcurrentQueue<long>> LogTimeHistory = new();

    private static volatile LoggerDelegate? fnLog;
    private static volatile ErrorLoggerDelegate? fnLogError;

    /// <summary>The clock of the throttle; tests set their own. Times of another clock mean nothing to it.</summary>
    internal static TimeProvider Clock
    {
        get;
        set
        {
            field = value;
            LogTimeHistory.Clear();
        }
    } = TimeProvider.System;

    /// <summary>Sets where lines go. Without sinks they go to the common log.</summary>
    public static void SetLogger(LoggerDelegate? fnLog, ErrorLoggerDelegate? fnLogError)
    {
        HostLogger.fnLog = fnLog;
        HostLogger.fnLogError = fnLogError;
    }

    public static void Log(LogLevel level, string message)
    {
        if (CheckThrottle(level, 0))
            (fnLog ?? CommonLogger.Log)(level, message);
    }

    public static void LogError(LogLevel level, int errorCode, string message)
    {
        if (CheckThrottle(level, errorCode))
            (fnLogError ?? CommonLogger.LogError)(level, errorCode, message);
    }

    /// <summary>Logs <paramref name="message"/> under the code of the exception, if it has one.</summary>
    public static void LogException(Exception? exception, string message, LogLevel level)
    {
        if (exception is BaseException { Code: var code })
            LogError(level, code, $"[{code}] {message}");
        else
            Log(level, message);
    }

    private static bool CheckThrottle(LogLevel level, int key)
    {
        if (level is LogLevel.Debug or LogLevel.Info)
            return true;

        var history = LogTimeHistory.GetOrAdd(key, static _ => new());
        var now = Clock.GetTimestamp();
        if (history.Count >= MaxLinesPerWindow)
        {
            while (history.TryPeek(out var oldest) && Clock.GetElapsedTime(oldest, now) > Window)
                history.TryDequeue(out _);

            if (history.Count >= MaxLinesPerWindow)
                return false;
        }

        history.Enqueue(now);
        return true;
    }
}
