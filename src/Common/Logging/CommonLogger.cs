namespace Vorn.CommonData;

using System;
using System.Globalization;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;

/// <summary>Takes a log line of a level.</summary>
public delegate void LoggerDelegate(LogLevel level, string message);

/// <summary>Takes a log line that belongs to an error code.</summary>
public delegate void ErrorLoggerDelegate(LogLevel level, int errorCode, string message);

/// <summary>The log of everything below the client. Lines go to the sinks that the application sets, or to standard output.</summary>
/// <remarks>Sinks must take calls from any thread.</remarks>
public static class CommonLogger
{
    private static volatile LoggerDelegate? fnLog;
    private static volatile ErrorLoggerDelegate? fnLogError;

    /// <summary>Lines of less weight are not written to standard output.</summary>
    public static LogLevel LeastWritten { get; set; } = LogLevel.Debug;

    public static void SetLogger(LoggerDelegate? fnLog, ErrorLoggerDelegate? fnLogError)
    {
        CommonLogger.fnLog = fnLog;
        CommonLogger.fnLogError = fnLogError;
    }

    public static void Log(LogLevel level, string message)
    {
        if (fnLog is { } log)
            log(level, message);
        else if (level >= LeastWritten)
            WriteLine("{0:yyyy-MM-dd HH:mm:ss} [{1}] {2}", DateTime.Now, NameOf(level), message);
    }

    public static void LogError(LogLevel level, int errorCode, string message)
    {
        if (fnLogError is { } logError)
            logError(level, errorCode, message);
        else if (level >= LeastWritten)
            WriteLine("{0:yyyy-MM-dd HH:mm:ss} [{1}] [{2}] {3}", DateTime.Now, NameOf(level), errorCode, message);
    }

    /// <summary>Logs <paramref name="message"/> under the code of the exception, if it has one; the exception's own text is not written.</summary>
    public static void LogException(System.Exception? exception, string message, LogLevel level = LogLevel.Error, string? loggerName = null)
    {
        if (FullDisk.Explains(exception))
            return;

        if (exception is BaseException { Code: var code })
            LogError(level, code, $"[{code}] {message}");
        else
            Log(level, message);
    }

    private static string NameOf(LogLevel level) => level.ToString().ToUpperInvariant();

    private static void WriteLine(string format, params object[] values) =>
        Console.WriteLine(string.Format(CultureInfo.InvariantCulture, format, values));
}
