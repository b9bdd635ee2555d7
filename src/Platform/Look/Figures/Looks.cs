namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

/// <summary>
/// What every card, mob and tower looks like, read from <c>content/looks</c>. An id without a line gets a plausible look of its
/// own, always the same one, so that a new row of a table shows at once.
/// </summary>
internal static class Looks
{
    private static readonly string[] Files = ["cards.txt", "mobs.txt"];
    private static readonly Lazy<Dictionary<int, FigureLook>> Written = new(ReadAll);
    private static readonly ConcurrentDictionary<int, FigureBody> Built = new();

    public static FigureBody Body(int id) => Built.GetOrAdd(id, static i => new FigureBody(Find(i)));

    public static FigureLook Find(int id) => Written.Value.GetValueOrDefault(id) ?? LookMaker.Make(id);

    /// <summary>All ids that somebody has drawn.</summary>
    public static IReadOnlyCollection<int> Ids => Written.Value.Keys;

    /// <summary>Reads one file; what is wrong in it is reported with its line, and left out.</summary>
    internal static IEnumerable<FigureLook> Read(string file, IEnumerable<string> lines, Action<string> report)
    {
        var number = 0;
        foreach (var line in lines)
        {
            number++;
            if (line.Length == 0 || line[0] == '#')
                continue;

            FigureLook? look = null;
            try
            {
                look = Read(line);
            }
            catch (FormatException e)
            {
                report($"{file}({number}): {e.Message}");
            }

            if (look != null)
                yield return look;
        }
    }

    private static Dictionary<int, FigureLook> ReadAll()
    {
        var all = new Dictionary<int, FigureLook>();
        foreach (var file in Files)
        {
            var path = Path.Combine(AppContext.BaseDirectory, "content", "looks", file);
            if (File.Exists(path))
                foreach (var look in Read(file, File.ReadLines(path), Log.Error))
                    all[look.Id] = look;
        }

        return all;
    }

    private static FigureLook Read(string line)
    {
        var fields = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (fields.Length is not (5 or 7))
            throw new FormatException("expected: id body main/second parts sign, and for cards grade role");

        var colours = fields[2].Split('/');
        if (colours.Length != 2)
            throw new FormatException($"expected two colours, not {fields[2]}");

        var parts = fields[3] == "none" ? [] : fields[3].Split(',');
        Check(fields[1], FigureNames.Bodies, "body");
        foreach (var part in parts)
            Check(part, FigureNames.Parts, "part");
        Check(fields[4], FigureNames.Signs, "sign");
        return new FigureLook(
            Number(fields[0]),
            fields[1],
            Colour(colours[0]),
            Colour(colours[1]),
            parts,
            fields[4],
            fields.Length > 5 ? Number(fields[5]) : 1,
            fields.Length > 6 ? Number(fields[6]) : 1
        );
    }

    private static void Check(string name, IReadOnlyCollection<string> known, string kind)
    {
        if (!known.Contains(name))
            throw new FormatException($"there is no {kind} called {name}");
    }

    private static int Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new FormatException($"{text} is no number");

    private static System.Numerics.Vector3 Colour(string text) =>
        int.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var rgb)
            ? Paint.Rgb(rgb)
            : throw new FormatException($"{text} is no colour");
}
