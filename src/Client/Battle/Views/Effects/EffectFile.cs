namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform.Look;
using static EffectWords;

/// <summary>Reads the effects of <c>content/effects/effects.txt</c>; its first lines say how they are written.</summary>
public static class EffectFile
{
    public const string Name = "effects.txt";

    private static readonly SKColor NoOwner = Theme.Go.Light;
    private static readonly Lazy<IReadOnlyList<EffectRow>> Loaded = new(static () => Load(Name, ReadRow));

    public static IReadOnlyList<EffectRow> Rows => Loaded.Value;

    public static IReadOnlyList<EffectRow> Read(IEnumerable<string> lines, Action<string> report) =>
        EffectWords.Read(Name, lines, ReadRow, report);

    private static EffectRow ReadRow(string text)
    {
        var colon = text.IndexOf(':', StringComparison.Ordinal);
        var words = Split(colon < 0 ? text : text[..colon]);
        if (colon < 0 || words.Length < 2)
            throw new FormatException("expected: id seconds options : shape colour metres options, shape …");

        var row = new EffectRow(words[0], Number(words[1]), false, AnchorType.None, false, null, []);
        foreach (var word in words.AsSpan(2))
            row = word.Split('=') switch
            {
                ["loop"] => row with { IsLoop = true },
                ["follow"] => row with { IsFollowing = true },
                ["at", var point] when Enum.TryParse(point, out AnchorType anchor) => row with { Anchor = anchor },
                ["sound", var sound] => row with { Sound = sound },
                ["delay", var seconds] => row with { SoundDelay = Number(seconds) },
                ["most", var count] => row with { Most = (int)Number(count) },
                ["room", var metres] => row with { Room = Number(metres) },
                ["motion", var motion] => row with { Motion = motion },
                _ => throw new FormatException($"an effect has no option {word}"),
            };
        var shapes = text[(colon + 1)..];
        return string.IsNullOrWhiteSpace(shapes) ? row : row with { Shapes = [.. shapes.Split(',').Select(ReadShape)] };
    }

    private static ShapeRow ReadShape(string text)
    {
        var words = Split(text);
        if (words.Length < 3)
            throw new FormatException($"expected: shape colour metres options, not \"{text.Trim()}\"");
        if (!EffectShapes.IsKnown(words[0]))
            throw new FormatException($"there is no shape {words[0]}");

        var size = words[2].Split('x');
        var row = new ShapeRow(words[0], Colour(words[1]), Number(size[0]), Number(size[^1]));
        foreach (var word in words.AsSpan(3))
            row = word.Split('=') switch
            {
                ["from", var seconds] => row with { From = Number(seconds) },
                ["for", var seconds] => row with { For = Number(seconds) },
                ["up", var metres] => row with { Up = Number(metres) },
                ["count", var count] => row with { Count = (int)Number(count) },
                ["apart"] => row with { IsApart = true },
                ["closing"] => row with { IsClosing = true },
                ["flat"] => row with { IsFlat = true },
                ["complete"] => row with { IsCrowning = true },
                ["to", var goal] when Enum.TryParse(goal, out LootGoal count) => row with { Goal = count },
                ["sign", "own"] => row with { HasOwnSign = true },
                ["sign", var sign] => row with { Sign = Sign(sign) },
                _ => throw new FormatException($"a shape has no option {word}"),
            };
        return row;
    }

    private static ShapeColour Colour(string name) =>
        name switch
        {
            "own" => new ShapeColour(NoOwner, 0),
            "own2" => new ShapeColour(SKColors.White, 1),
            "side" => new ShapeColour(Theme.Battle.Light, IsSide: true),
            _ => new ShapeColour(Colours.Parse(name) ?? throw new FormatException($"{name} is no colour")),
        };
}
