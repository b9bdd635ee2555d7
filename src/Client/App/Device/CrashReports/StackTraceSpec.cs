namespace Vorn.Tiel.CrashReports;

using System;
using System.Collections.Generic;
using System.Globalization;
using Vorn.Tiel.Platform;

/// <summary>One call on the way to a fault.</summary>
public sealed class StackTraceSpec(string filename, string function, int lineno, bool in_app)
{
    private const string BeforeFile = " (at ";

    /// <summary>Marks files of the game itself.</summary>
    private const string OwnFiles = "Assets/";
    private const string System = "System.";

    public string filename = filename;
    public string function = function;
    public string module = "";

    /// <summary>-1 where nobody knows it.</summary>
    public int lineno = lineno;
    public bool in_app = in_app;

    /// <summary>The calls of a trace, the outermost first. Lines read <c>Class.Method(arguments) (at FILE:LINE)</c>.</summary>
    public static IEnumerable<StackTraceSpec> Read(string stackTrace)
    {
        var lines = stackTrace.Split('\n');
        for (var i = lines.Length - 1; i >= 0; i--)
        {
            // Where the log itself was called is nothing to know.
            if (lines[i].Contains(')') && !IsOfTheLog(lines[i]) && ReadLine(lines[i]) is { } read)
                yield return read;
        }
    }

    /// <summary>Writes the runtime's own traces in that form.</summary>
    public static string Translate(string trace)
    {
        var lines = new List<string>();
        foreach (var range in trace.AsSpan().Split('\n'))
        {
            var line = trace.AsSpan(range).Trim();
            if (line.StartsWith("at "))
                line = line[3..];
            var file = line.IndexOf(") in ");
            var number = line.LastIndexOf(":line ");
            lines.Add(
                file < 0 || number < file
                    ? line.ToString()
                    : $"{line[..(file + 1)]}{BeforeFile}{OwnFiles}{ShortName(line[(file + 5)..number])}:{line[(number + 6)..]})"
            );
        }

        return string.Join('\n', lines);
    }

    /// <summary>Folders of the machine that built the game are nobody's business.</summary>
    private static ReadOnlySpan<char> ShortName(ReadOnlySpan<char> path) => path[(path.LastIndexOfAny('/', '\\') + 1)..];

    private static bool IsOfTheLog(string line) =>
        line.Contains("HrLogger") || line.Contains("Platform.Log.") || line.Contains("Environment.get_StackTrace");

    private static StackTraceSpec? ReadLine(string line)
    {
        var end = line.IndexOf(')');
        var function = line[..(end + 1)];
        var filename = "";
        var number = -1;
        if (line.Length >= end + 6)
        {
            if (line.Substring(end + 1, BeforeFile.Length) != BeforeFile)
            {
                Log.Info($"failed parsing {line}");
                function = line;
            }
            else
            {
                var colon = line.LastIndexOf(':');
                var fileEnd = colon >= end ? colon : line.Length - 1;
                filename = line[Math.Min(end + 6, fileEnd)..fileEnd];
                if (colon >= end && !int.TryParse(line.AsSpan()[(colon + 1)..^1], CultureInfo.InvariantCulture, out number))
                    return null;
            }
        }

        if (filename.Length > 0 && !(filename[0] == '<' && filename[^1] == '>'))
            return new StackTraceSpec(filename, function, number, filename.Contains(OwnFiles));

        return new StackTraceSpec("", function, number, !function.Contains(System));
    }
}
