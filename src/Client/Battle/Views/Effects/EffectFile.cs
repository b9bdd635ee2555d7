namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Globalization;
using global::System.IO;
using global::System.Linq;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Reads the effects of <c>content/effects</c>; the first lines of the file say how they are written.</summary>
public static class EffectFile
{
    private static readonly SKColor NoOwner = Theme.Go.Light;

    private static readonly Lazy<IReadOnlyList<EffectRow>> Loaded = new(static () =>
    {
        string folder = Path.Join(AppContext.BaseDirectory, "content", "effects");
        return Read("effects.txt", File.ReadLines(Path.Join(folder, "effects.txt")), Log.Error);
    });

    public static IReadOnlyList<EffectRow> Rows => Loaded.Value;

    /// <summary>Reads the lines of a file; what is wrong in it is reported with its line, and left out.</summary>
    public static IReadOnlyList<EffectRow> Read(string file, IEnumerable<string> lines, Action<string> report)
    {
        var rows = new List<EffectRow>();
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            string text = line.Trim();
            if (text.Length == 0 || text[0] == '#')
                continue;

            try
            {
                rows.Add(ReadRow(text));
            }
            catch (FormatException e)
            {
                report($"{file}({number}): {e.Message}");
            }
        }

        return rows;
    }

    private static EffectRow ReadRow(string text)
    {
        int colon = text.IndexOf(':', StringComparison.Ordinal);
        string[] words = Words(colon < 0 ? text : text[..colon]);
        if (colon < 0 || words.Length < 2)
            throw new FormatException("expected: id seconds options : shape colour metres options, shape …");

        var row = new EffectRow(words[0], Number(words[1]), false, AnchorType.None, false, null, []);
        foreach (string word in words.AsSpan(2))
            row = word.Split('=') switch
            {
                ["loop"] => row with { IsLoop = true },
                ["follow"] => row with { IsFollowing = true },
                ["at", var point] when Enum.TryParse(point, out AnchorType anchor) => row with { Anchor = anchor },
                ["sound", var sound] => row with { Sound = sound },
                _ => throw new FormatException($"an effect has no option {word}"),
            };
        return row with { Shapes = [.. text[(colon + 1)..].Split(',').Select(ReadShape)] };
    }

    private static ShapeRow ReadShape(string text)
    {
        string[] words = Words(text);
        if (words.Length < 3)
            throw new FormatException($"expected: shape colour metres options, not \"{text.Trim()}\"");
        if (!EffectShapes.IsKnown(words[0]))
            throw new FormatException($"there is no shape {words[0]}");

        string[] size = words[2].Split('x');
        var row = new ShapeRow(words[0], Colour(words[1]), Number(size[0]), Number(size[^1]));
        foreach (string word in words.AsSpan(3))
            row = word.Split('=') switch
            {
                ["from", var seconds] => row with { From = Number(seconds) },
                ["for", var seconds] => row with { For = Number(seconds) },
                ["up", var metres] => row with { Up = Number(metres) },
                ["count", var count] => row with { Count = (int)Number(count) },
                ["apart"] => row with { IsApart = true },
                ["sign", "own"] => row with { HasOwnSign = true },
                ["sign", var sign] => row with { Sign = FindSign(sign) ?? throw new FormatException($"there is no sign {sign}") },
                _ => throw new FormatException($"a shape has no option {word}"),
            };
        return row;
    }

    private static Icon? FindSign(string name) => FigureColours.FindSign(name) ?? Icons.Find(name);

    private static ShapeColour Colour(string name) =>
        name switch
        {
            "own" => new ShapeColour(NoOwner, 0),
            "own2" => new ShapeColour(SKColors.White, 1),
            "side" => new ShapeColour(Theme.Battle.Light, IsSide: true),
            _ => new ShapeColour(Colours.Parse(name) ?? throw new FormatException($"{name} is no colour")),
        };

    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : throw new FormatException($"{text} is no number");

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
