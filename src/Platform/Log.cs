namespace Vorn.Tiel.Platform;

using System;
using Vorn.CommonData;

public enum LogKind
{
    Debug,
    Info,
    Warning,
    Error,
    Exception,
}

/// <summary>One line of the program's log; the trace tells where something failed, and is empty otherwise.</summary>
public readonly record struct LogLine(LogKind Kind, string Text, string Trace);

/// <summary>The program's log. Any thread may write; listeners hear of it on the thread that wrote.</summary>
public static class Log
{
    public static event Action<LogLine>? Written;

    /// <summary>Lines of less weight are dropped.</summary>
    public static LogKind Least { get; set; } = LogKind.Info;

    public static void Debug(string text) => Write(LogKind.Debug, text);

    public static void Info(string text) => Write(LogKind.Info, text);

    public static void Warning(string text) => Write(LogKind.Warning, text);

    public static void Error(string text) => Write(LogKind.Error, text);

    public static void Exception(Exception failure)
    {
        if (FullDisk.Explains(failure))
            return;

        var isFarewell = Stage.IsEnding && failure is (OperationCanceledException or ObjectDisposedException);
        Write(isFarewell ? LogKind.Debug : LogKind.Exception, $"{failure.GetType().Name}: {failure.Message}", failure.StackTrace ?? "");
    }

    private static void Write(LogKind kind, string text, string trace = "")
    {
        if (kind < Least)
            return;

        var output = kind >= LogKind.Warning ? Console.Error : Console.Out;
        output.WriteLine(trace.Length == 0 ? text : $"{text}\n{trace}");
        Written?.Invoke(new LogLine(kind, text, kind == LogKind.Error ? Environment.StackTrace : trace));
    }
}
