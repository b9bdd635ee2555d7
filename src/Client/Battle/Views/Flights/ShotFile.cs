namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using static EffectWords;

/// <summary>How a projectile flies and hits: one line of <c>content/effects/shots.txt</c>.</summary>
/// <param name="Id">Its number in the table of projectiles, or the name of its asset.</param>
/// <param name="Arc">A level shot rises an eighth of it, in metres.</param>
public sealed record ShotRow(string Id, float Arc)
{
    /// <summary>In metres.</summary>
    public float Size { get; init; } = 0.25f;

    /// <summary>For those that nobody shoots.</summary>
    public Icon Sign { get; init; } = Icons.Star;

    /// <inheritdoc cref="Sign"/>
    public SKColor Colour { get; init; } = Theme.Go.Light;

    public bool IsSpinning { get; init; }

    /// <summary>Whether it is a line of light in place of a sign.</summary>
    public bool IsRay { get; init; }

    /// <summary>Whether it brings a star to where it comes down.</summary>
    public bool HasStar { get; init; }

    public string Hit { get; init; } = HostRenderConst.HitVFXId;

    /// <summary>Empty when the hit tears nothing open.</summary>
    public string Explosion { get; init; } = "";

    public bool IsOnGround { get; init; }

    /// <summary>Announces it on the cell at which it aims.</summary>
    public string Notice { get; init; } = "";

    /// <summary>Shows on the unit that throws it back; empty for shots that nobody throws back.</summary>
    public string Back { get; init; } = "";
}

/// <summary>Reads the projectiles; the first lines of their file say how they are written.</summary>
public static class ShotFile
{
    public const string Name = "shots.txt";

    private static readonly Lazy<Dictionary<string, ShotRow>> Loaded = new(static () =>
        Load(Name, ReadRow).ToDictionary(static row => row.Id)
    );

    public static IReadOnlyCollection<ShotRow> Rows => Loaded.Value.Values;

    /// <summary>One without a line flies like any other.</summary>
    public static ShotRow Find(string id) => Loaded.Value.GetValueOrDefault(id) ?? new ShotRow(id, 4);

    /// <summary>Whether somebody wrote a line for it.</summary>
    public static bool IsKnown(string id) => Loaded.Value.ContainsKey(id);

    public static IReadOnlyList<ShotRow> Read(IEnumerable<string> lines, Action<string> report) =>
        EffectWords.Read(Name, lines, ReadRow, report);

    private static ShotRow ReadRow(string text)
    {
        var words = Split(text);
        if (words.Length < 2)
            throw new FormatException("expected: id arc options");

        var row = new ShotRow(words[0], Number(words[1]));
        foreach (var word in words.AsSpan(2))
            row = word.Split('=') switch
            {
                ["size", var metres] => row with { Size = Number(metres) },
                ["sign", var sign] => row with { Sign = Sign(sign) },
                ["colour", var name] => row with { Colour = Colours.Parse(name) ?? throw new FormatException($"{name} is no colour") },
                ["spin"] => row with { IsSpinning = true },
                ["star"] => row with { HasStar = true },
                ["ray"] => row with { IsRay = true },
                ["hit", var effect] => row with { Hit = effect },
                ["exp", var effect] => row with { Explosion = effect },
                ["ground"] => row with { IsOnGround = true },
                ["notice", var effect] => row with { Notice = effect },
                ["back", var effect] => row with { Back = effect },
                _ => throw new FormatException($"a shot has no option {word}"),
            };
        return row;
    }
}
