namespace Vorn.Tiel.Platform.Audio.Synthesis.Scores;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>A stretch of a tune: the chords of its bars and what each instrument plays over them.</summary>
internal sealed class Section
{
    public List<Chord[]> Bars { get; } = [];

    public Dictionary<string, Part> Parts { get; } = [];

    /// <param name="like">A section from which this one takes what it does not say itself.</param>
    public static Section Read(List<TextLine> lines, Section? like)
    {
        var section = new Section();
        foreach (var part in like?.Parts ?? [])
            section.Parts.Add(part.Key, part.Value);
        section.Bars.AddRange(like?.Bars ?? []);
        foreach (var line in lines)
        {
            var words = line.Text.Split(' ', 2);
            var name = words[0];
            var text = words.Length > 1 ? words[1].Trim() : throw line.Error($"expected what \"{name}\" plays");
            if (name == "chords")
            {
                section.Bars.Clear();
                section.Bars.AddRange(line.Read(_ => text.Split('|').Select(ReadBar).ToList()));
            }
            else if (text == "-")
            {
                section.Parts.Remove(name);
            }
            else
            {
                section.Parts[name] = line.Read(_ => new Part(name, line, text));
            }
        }

        return section;
    }

    private static Chord[] ReadBar(string text)
    {
        Chord[] chords = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => new Chord(name))];
        return chords.Length > 0 ? chords : throw new FormatException("expected a chord in each bar");
    }
}

/// <summary>What one instrument plays in a section.</summary>
internal sealed class Part
{
    public Part(string name, TextLine line, string text)
    {
        (Name, Line, Text) = (name.TrimStart('+'), line, text);
        IsIntense = name[0] == '+';
        if (text.Split(' ', 2) is [var first, var rest] && first.EndsWith("dB"))
            (Gain, Text) = (MathF.Pow(10, Curve.ParseNumber(first[..^2]) / 20), rest.Trim());
    }

    /// <summary>The instrument, and after ":" what tells two parts of one instrument apart.</summary>
    public string Name { get; }

    /// <summary>Whether it belongs to the layer that is played on top when it gets tight.</summary>
    public bool IsIntense { get; }

    public float Gain { get; } = 1;

    public TextLine Line { get; }

    public string Text { get; }
}
