namespace Vorn.Tiel.Platform.Audio.Synthesis.Scores;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>A chord by its name, "Gm7" or "Dm/C", and how instruments lay it.</summary>
internal sealed class Chord
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["mmaj7"] = [0, 3, 7, 11],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10],
        ["aug"] = [0, 4, 8],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["add9"] = [0, 2, 4, 7],
        ["madd9"] = [0, 2, 3, 7],
        ["9"] = [4, 7, 10, 2],
        ["7b9"] = [4, 7, 10, 1],
    };

    private readonly int root;
    private readonly int bass;
    private readonly int[] tones; // pitch classes, 0 to 11

    public Chord(string name)
    {
        var parts = name.Split('/');
        var letters = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        if (parts[0].Length == 0 || !Kinds.TryGetValue(parts[0][letters..], out var kind))
            throw new FormatException($"unknown chord \"{name}\"");

        root = ReadTone(parts[0][..letters]);
        bass = parts.Length > 1 ? ReadTone(parts[1]) : root;
        tones = [.. kind.Select(k => (root + k) % 12)];
    }

    /// <summary>The bass note near <paramref name="centre"/> that is the shortest way from the one before.</summary>
    public int LayBass(int? before, int centre) =>
        Enumerable
            .Range(centre - 7, 17)
            .Where(n => n % 12 == bass)
            .MinBy(n => Math.Abs(n - (before ?? centre + 4)) + .7 * Math.Abs(n - centre));

    /// <summary>
    /// A step of the chord as bass players count it from the <paramref name="laid"/> bass: 3 is the chord's own third, 8 the octave.
    /// What would go too high comes from below.
    /// </summary>
    public int Degree(int degree, int laid, int centre)
    {
        if (degree == 1)
            return laid;
        if (degree == 8)
            return laid + 12 <= centre + 11 ? laid + 12
                : laid - 12 >= centre - 8 ? laid - 12
                : laid;

        var above = degree switch
        {
            2 => 2,
            3 => FirstOf(3, 5, 4),
            4 => 5,
            5 => FirstOf(6, 8, 7),
            6 => 9,
            _ => FirstOf(11, 10),
        };
        var note = laid + (root - bass + 12) % 12 + above;
        return note > centre + 9 ? note - 12 : note;
    }

    /// <summary>Lays the chord near <paramref name="centre"/> so that its voices move as little as possible from the chord before.</summary>
    public int[] Lay(int[]? before, int centre)
    {
        var upper = tones.Length > 3 && bass == root ? [.. tones.Where(t => t != root)] : tones; // the bass has the root
        return Enumerable
            .Range(centre - 12, 18)
            .Select(lowest => upper.Select(t => lowest + (t - lowest % 12 + 12) % 12).Order().ToArray())
            .MinBy(voices => MeasureWay(voices, before, centre))!;
    }

    private static int ReadTone(string name)
    {
        var tone = name.Length is 1 or 2 ? "C D EF G A B".IndexOf(name[0]) : -1;
        var sign =
            name.Length < 2 ? 0
            : name[1] == '#' ? 1
            : name[1] == 'b' ? 11
            : -1;
        return tone >= 0 && sign >= 0 && name[0] != ' '
            ? (tone + sign) % 12
            : throw new FormatException($"expected a tone such as \"F\" or \"Bb\", found \"{name}\"");
    }

    private static double MeasureWay(int[] voices, int[]? before, int centre)
    {
        var way = Math.Abs(voices.Average() - centre) * 1.5;
        if (before != null)
            way += voices.Select((v, i) => Math.Abs(v - before[Math.Min(i, before.Length - 1)])).Sum();
        for (var i = 1; i < voices.Length; i++)
            if (voices[i] - voices[i - 1] == 1)
                way += 12; // no rubbing neighbours
        return way;
    }

    /// <summary>The first of these distances from the root that the chord has, or else the last.</summary>
    private int FirstOf(params ReadOnlySpan<int> distances)
    {
        foreach (var distance in distances)
            if (Array.IndexOf(tones, (root + distance) % 12) >= 0)
                return distance;
        return distances[^1];
    }
}
