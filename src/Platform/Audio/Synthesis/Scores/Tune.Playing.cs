namespace Vorn.Tiel.Platform.Audio.Synthesis.Scores;

using System;
using System.Collections.Generic;
using System.Linq;

internal sealed partial class Tune
{
    private readonly Dictionary<int, (int Bass, int[] Voices)[][]> laidChords = [];

    private static float Accent(double place) =>
        place switch
        {
            0 => 1,
            4 => .95f,
            _ when place % 2 == 0 => .9f,
            _ when place % 1 == 0 => .84f,
            _ => .76f,
        };

    /// <summary>Seconds from the start; swing lets the second eighth of each beat come late.</summary>
    private double ToSeconds(double eighths)
    {
        var beat = Math.Floor(eighths / 2) * 2;
        var part = eighths - beat;
        return (beat + (part < 1 ? part * (1 + swing) : 1 + swing + (part - 1) * (1 - swing))) * 30 / tempo;
    }

    private List<Played> Play(Section section, Part part, int bar)
    {
        var text = part.Text;
        var shift = 0;
        if (text.StartsWith('=')) // "=ocarina +12": what another part plays, moved
        {
            var words = text[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            shift = words.Length > 1 ? (int)Curve.ParseNumber(words[1]) : 0;
            text =
                section.Parts.GetValueOrDefault(words.FirstOrDefault(""))?.Text
                ?? throw new FormatException($"there is no part \"{text[1..]}\" in this section");
        }

        var name = part.Name.Split(':')[0];
        var instrument = instruments.Find(name) ?? throw new FormatException($"there is no instrument \"{name}\"");
        var isPattern = text.StartsWith('~');
        var written = isPattern ? ReadPattern(bar, section.Bars.Count, instrument.Centre, text[1..]) : Melody.Read(text, key, Bar);
        var count = isPattern ? section.Bars.Count : text.Count(c => c == '|') + 1;
        if (count != section.Bars.Count)
            throw new FormatException($"{count} bars where the chords have {section.Bars.Count}");

        var played = new List<Played>();
        var chance = new Chance(part.Name, bar);
        foreach (var note in written)
        {
            var at = bar * Bar + note.Start;
            var start = ToSeconds(at);
            var length = ToSeconds(at + note.Length) - start;
            for (var i = 0; i < note.Pitches.Length; i++)
            {
                var struck = start + .003 + .003 * chance.Next() + i * .01;
                var high = 1 + .01f * Math.Clamp(note.Pitches[i] - instrument.Centre, -15, 15) + .06f * chance.Next();
                var velocity = part.Gain * note.Velocity * Accent(note.Start % Bar) * high;
                played.Add(new Played(instrument, note.Pitches[i] + shift, Math.Max(0, struck), length, velocity, part.IsIntense));
            }
        }

        return played;
    }

    /// <summary>
    /// One character a step, as many steps as the bar is given: "x" strikes (X hard, o soft), "1" to "8" follow the chord's bass,
    /// "a" to "h" are the voices of the laid chord and "*" all of them; "." is silence, "-" holds. Bars repeat; "&lt;" in front swells.
    /// </summary>
    private List<Note> ReadPattern(int first, int count, int centre, string text)
    {
        var swells = text.StartsWith('<');
        string[] patterns = [.. text.TrimStart('<').Split('|').Select(b => b.Replace(" ", ""))];
        var laid = LayChords(centre);
        var notes = new List<Note>();
        for (var b = 0; b < count; b++)
        {
            var steps = patterns[b % patterns.Length];
            var step = (double)Bar / steps.Length;
            for (var i = 0; i < steps.Length; i++)
            {
                var c = steps[i];
                if (c == '-' && notes.Count > 0)
                    notes[^1] = notes[^1] with { Length = notes[^1].Length + step };
                if (c is '.' or '-')
                    continue;

                var which = i * laid[first + b].Length / steps.Length;
                var (bass, voices) = laid[first + b][which];
                var pitches = c switch
                {
                    'x' or 'X' or 'o' => [centre],
                    '*' => voices,
                    >= '1' and <= '8' => [bars[first + b][which].Degree(c - '0', bass, centre)],
                    >= 'a' and <= 'h' => [voices[(c - 'a') % voices.Length] + (c - 'a') / voices.Length * 12],
                    _ => throw new FormatException($"unknown step \"{c}\""),
                };
                var velocity = c switch
                {
                    'X' => 1,
                    'o' => .4f,
                    _ => .75f,
                };
                if (swells)
                    velocity *= .25f + .85f * (b + (float)i / steps.Length) / count;
                notes.Add(new Note(pitches, b * Bar + i * step, step, velocity));
            }
        }

        return notes;
    }

    /// <summary>Every chord of the piece as an instrument of this range lays it: each voice goes the shortest way.</summary>
    private (int Bass, int[] Voices)[][] LayChords(int centre)
    {
        if (laidChords.TryGetValue(centre, out var known))
            return known;

        (int Bass, int[] Voices)? last = null;
        return laidChords[centre] = [
            .. bars.Select(bar =>
                bar.Select(chord => (last = (chord.LayBass(last?.Bass, centre), chord.Lay(last?.Voices, centre))).Value).ToArray()
            ),
        ];
    }
}
