namespace Vorn.Tiel.Platform.Audio.Synthesis.Scores;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

/// <summary>A piece of music from a score: sections with chords and parts, played in the order of its form.</summary>
internal sealed partial class Tune
{
    /// <summary>Eighths in a bar.</summary>
    private const int Bar = 8;

    private readonly TextEntries<Instrument> instruments;
    private readonly Dictionary<string, Section> sections = [];
    private readonly List<Chord[]> bars = [];
    private readonly List<Played> notes = [];
    private readonly double seconds;
    private float tempo = 120;
    private float swing;
    private float hall = 1.3f;
    private float loudness = -22;
    private int key;

    public Tune(string path, TextEntries<Instrument> instruments)
    {
        this.instruments = instruments;
        TextLine? order = null;
        foreach (var (head, lines) in TextLine.ReadBlocks(path))
        {
            var words = head.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (lines.Count > 0)
                sections[words[0]] = Section.Read(lines, words is [_, "=", var like] ? Find(like, head) : null);
            else if (words[0] == "form")
                order = head;
            else
                head.Read(_ => ReadSetting(words[0], words.ElementAtOrDefault(1) ?? ""));
        }

        var names = order?.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1..] ?? [];
        if (names.Length == 0)
            throw new FormatException($"{Path.GetFileName(path)}: expected a line \"form\" with the sections in their order");

        Section[] form = [.. names.Select(name => Find(name, order!))];
        bars.AddRange(form.SelectMany(section => section.Bars));
        var bar = 0;
        foreach (var section in form)
        {
            foreach (var part in section.Parts.Values)
                notes.AddRange(part.Line.Read(_ => Play(section, part, bar)));
            bar += section.Bars.Count;
        }

        seconds = ToSeconds(bar * Bar);
    }

    private Section Find(string name, TextLine line) =>
        sections.GetValueOrDefault(name) ?? throw line.Error($"there is no section \"{name}\"");

    private bool ReadSetting(string name, string value)
    {
        switch (name)
        {
            case "key":
                key = Melody.ReadKey(value);
                break;
            case "tempo":
                tempo = Curve.ParseNumber(value);
                break;
            case "swing":
                swing = Curve.ParseNumber(value);
                break;
            case "hall":
                hall = Curve.ParseNumber(value);
                break;
            case "loudness":
                loudness = Curve.ParseNumber(value);
                break;
            default:
                throw new FormatException($"unknown word \"{name}\"");
        }

        return true;
    }

    /// <summary>One struck note of the finished piece; times in seconds.</summary>
    private sealed record Played(Instrument Instrument, int Midi, double Start, double Length, float Velocity, bool IsIntense);
}
