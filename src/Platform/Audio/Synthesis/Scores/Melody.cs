namespace Vorn.Tiel.Platform.Audio.Synthesis.Scores;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;

/// <summary>
/// Reads melodies in ABC notation: "C D E" from middle C, "c" an octave up, "c'" and "C," further, "^_=" sharp, flat, natural,
/// "c3" three units long, "c/2" half, "z" silence, "[CEG]" together, "(3cde" three in the time of two, "-" ties.
/// </summary>
internal static partial class Melody
{
    private static readonly int[] Steps = [0, 2, 4, 5, 7, 9, 11];
    private static readonly int[] Sharps = [3, 0, 4, 1, 5, 2, 6];

    /// <param name="key">Sharps (above zero) or flats (below) of the key signature.</param>
    /// <param name="bar">Units in a bar, each of which must be full; zero where there are no bars.</param>
    public static List<Note> Read(string text, int key = 0, double bar = 0)
    {
        var notes = new List<Note>();
        var signs = new Dictionary<int, int>(); // hold until the bar ends
        double at = 0;
        var triplet = 0;
        var bars = 0;
        var isTied = false;
        text = text.Trim();
        for (var i = 0; i < text.Length; )
        {
            var word = Word().Match(text, i);
            if (!word.Success)
                throw new FormatException($"cannot read the notes from \"{text[i..]}\" on");

            i += word.Length;
            if (word.Groups["bar"].Success)
            {
                EndBar();
            }
            else if (word.Groups["triplet"].Success)
            {
                triplet = 3;
            }
            else if (word.Groups["tie"].Success)
            {
                isTied = notes.Count > 0 ? true : throw new FormatException("\"-\" needs a note before it");
            }
            else
            {
                var length = Number(word, "num") / Number(word, "den");
                if (triplet-- > 0)
                    length *= 2 / 3.0;
                var sound = word.Groups["sound"].Value;
                int[] pitches = sound == "z" ? [] : [.. Pitch().Matches(sound).Select(Midi)];
                if (isTied)
                    notes[^1] = notes[^1] with { Length = notes[^1].Length + length };
                else if (pitches.Length > 0)
                    notes.Add(new Note(pitches, at, length));
                isTied = false;
                at += length;
            }
        }

        if (bar > 0)
            EndBar();
        return notes;

        void EndBar()
        {
            signs.Clear();
            bars++;
            if (bar > 0 && Math.Abs(at - bars * bar) > .001)
                throw new FormatException($"bar {bars} has {at - (bars - 1) * bar:0.##} units, not {bar}");
        }

        int Midi(Match pitch)
        {
            var letter = pitch.Groups["letter"].Value[0];
            var step = "CDEFGAB".IndexOf(char.ToUpperInvariant(letter));
            var octave = (char.IsLower(letter) ? 6 : 5) + pitch.Groups["octave"].Value.Sum(c => c == '\'' ? 1 : -1);
            var sign = pitch.Groups["sign"].Value;
            var place = octave * 7 + step;
            if (sign.Length > 0)
                signs[place] = sign.Count(c => c == '^') - sign.Count(c => c == '_');
            return octave * 12 + Steps[step] + signs.GetValueOrDefault(place, Signature(key, step));
        }
    }

    /// <summary>"F" or "Dm" to its sharps, or its flats below zero.</summary>
    public static int ReadKey(string name)
    {
        var fifths = name.Length > 0 ? "FCGDAEB".IndexOf(name[0]) - 1 : -2;
        if (fifths < -1)
            throw new FormatException($"expected a key such as \"F\" or \"Dm\", found \"{name}\"");

        fifths += 7 * (name.Count(c => c == '#') - name.Count(c => c == 'b'));
        return name.EndsWith('m') ? fifths - 3 : fifths;
    }

    [GeneratedRegex(
        @"\G(?:(?<bar>\|)|(?<triplet>\(3)|(?<tie>-)|(?<sound>\[[^\]]+\]|[\^_=]*[A-Ga-gz][,']*)(?<num>\d*)(?:/(?<den>\d+))?)\s*"
    )]
    private static partial Regex Word();

    [GeneratedRegex(@"(?<sign>[\^_=]*)(?<letter>[A-Ga-g])(?<octave>[,']*)")]
    private static partial Regex Pitch();

    private static double Number(Match word, string group) =>
        word.Groups[group] is { Length: > 0 } digits ? double.Parse(digits.ValueSpan) : 1;

    private static int Signature(int key, int step)
    {
        var order = Array.IndexOf(Sharps, step);
        if (order < key)
            return 1;
        return 6 - order < -key ? -1 : 0;
    }
}
