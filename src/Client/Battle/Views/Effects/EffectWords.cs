namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Globalization;
using global::System.IO;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>What the files of <c>content/effects</c> have in common: a line for each thing, comments after #, words between spaces.</summary>
internal static class EffectWords
{
    /// <summary>Reads a file of the game. Without it there is nothing to see of what it describes, and the battle goes on.</summary>
    public static List<T> Load<T>(string file, Func<string, T> read)
    {
        try
        {
            return Read(file, File.ReadLines(Path.Join(AppContext.BaseDirectory, "content", "effects", file)), read, Log.Error);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e.Message);
            return [];
        }
    }

    /// <summary>Reads the lines of a file; what is wrong in it is reported with its line, and left out.</summary>
    public static List<T> Read<T>(string file, IEnumerable<string> lines, Func<string, T> read, Action<string> report)
    {
        var rows = new List<T>();
        var number = 0;
        foreach (var line in lines)
        {
            number++;
            var text = line.Trim();
            if (text.Length == 0 || text[0] == '#')
                continue;

            try
            {
                rows.Add(read(text));
            }
            catch (FormatException e)
            {
                report($"{file}({number}): {e.Message}");
            }
        }

        return rows;
    }

    public static string[] Split(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new FormatException($"{text} is no number");

    /// <summary>One of the signs that characters wear, or an icon.</summary>
    public static Icon Sign(string name) =>
        FigureColours.FindSign(name) ?? Icons.Find(name) ?? throw new FormatException($"there is no sign {name}");
}
