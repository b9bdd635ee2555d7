namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

/// <summary>
/// Reads clips from text. A line without indent begins a clip, the indented ones below it belong to it:
/// <code>
/// rest Squash=1                                  values where no clip says anything
/// all blend=0.1                                  settings of all clips that don't have their own
///
/// Attack_01 0.8 tag=AttackSpeed next=Idle        name, seconds; also loop, blend=seconds, speed=parameter,
///                                                whole (what is next waits for its end)
///     Lean 0:0 0.35:-14 1:0:OutBack              a channel: part of the length, value, way to get there
///     at 0.35 shoot                              an event; also with a text and a number
///     to Attack_Left if Left                     another clip while a parameter says so; also !Left, Left=2
/// </code>
/// </summary>
public static class ClipFile
{
    public static ClipSet Read(string path) => Parse(Path.GetFileName(path), File.ReadAllLines(path));

    public static ClipSet Parse(string file, IReadOnlyList<string> lines)
    {
        var rest = new Dictionary<string, float>();
        var common = new Dictionary<string, string>();
        var clips = new List<Clip>();
        ClipLines? open = null;
        var number = 0;
        try
        {
            foreach (var line in lines)
            {
                number++;
                var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words.Length == 0 || words[0][0] == '#')
                    continue;

                if (line[0] == ' ')
                {
                    (open ?? throw new FormatException("expected a clip before what belongs to it")).Add(words);
                    continue;
                }

                if (open != null)
                    clips.Add(open.Close());
                open = null;
                if (words[0] == "rest")
                    foreach (var (name, value) in words.Skip(1).Select(Pair))
                        rest.Add(name, Number(value));
                else if (words[0] == "all")
                    foreach (var (name, value) in words.Skip(1).Select(Pair))
                        common.Add(name, value);
                else
                    open = new ClipLines(words, common);
            }

            clips.Add((open ?? throw new FormatException("expected a clip")).Close());
            return new ClipSet(clips, rest);
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            throw new FormatException($"{file}:{number}: {e.Message}", e);
        }
    }

    private static (string Name, string Value) Pair(string word) =>
        word.IndexOf('=') is var i and > 0
            ? (word[..i], word[(i + 1)..])
            : throw new FormatException($"expected name=value, found \"{word}\"");

    private static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"expected a number, found \"{text}\"");

    /// <summary>The lines of one clip.</summary>
    private sealed class ClipLines
    {
        private readonly string name;
        private readonly float seconds;
        private readonly bool isLoop;
        private readonly bool isWhole;
        private readonly Dictionary<string, string> settings;
        private readonly List<Track> tracks = [];
        private readonly List<ClipEvent> events = [];
        private readonly List<ClipExit> exits = [];

        public ClipLines(string[] words, Dictionary<string, string> common)
        {
            if (words.Length < 2)
                throw new FormatException("expected a clip's name and its seconds");

            (name, seconds) = (words[0], Number(words[1]));
            isLoop = words.Contains("loop");
            isWhole = words.Contains("whole");
            settings = new Dictionary<string, string>(common);
            foreach (var (setting, value) in words.Skip(2).Where(static w => w is not ("loop" or "whole")).Select(Pair))
                settings[setting] = value;
            if (settings.Keys.FirstOrDefault(static s => s is not ("tag" or "next" or "blend" or "speed")) is { } unknown)
                throw new FormatException($"expected loop, whole, tag, next, blend or speed, found \"{unknown}\"");
        }

        public void Add(string[] words)
        {
            if (words is ["at", var time, var kind, .. var details])
                events.Add(
                    new ClipEvent(
                        Number(time),
                        kind,
                        details.FirstOrDefault(static d => !int.TryParse(d, out _)) ?? "",
                        details.Select(static d => int.TryParse(d, out var tag) ? tag : 0).LastOrDefault()
                    )
                );
            else if (words is ["to", var clip, "if", var condition])
                exits.Add(Exit(clip, condition));
            else if (words.Length > 1 && words[1].Contains(':'))
                tracks.Add(new Track(words[0], new Curve([.. words.Skip(1).Select(Key)], isLoop).At));
            else
                throw new FormatException("expected \"at time event\", \"to clip if parameter\" or a channel with its keys, time:value");
        }

        public Clip Close() =>
            new(name, seconds)
            {
                IsLoop = isLoop,
                IsWhole = isWhole,
                Tag = settings.GetValueOrDefault("tag", ""),
                Next = settings.GetValueOrDefault("next", ""),
                Blend = Number(settings.GetValueOrDefault("blend", "0")),
                SpeedParameter = settings.GetValueOrDefault("speed", ""),
                Tracks = tracks,
                Events = [.. events.OrderBy(static e => e.Time)],
                Exits = exits,
            };

        private static ClipExit Exit(string clip, string condition)
        {
            if (condition[0] == '!')
                return new ClipExit(clip, condition[1..], 0);

            return condition.Contains('=')
                ? new ClipExit(clip, Pair(condition).Name, Number(Pair(condition).Value))
                : new ClipExit(clip, condition);
        }

        private static CurveKey Key(string word) =>
            word.Split(':') switch
            {
                [var time, var value] => new CurveKey(Number(time), Number(value)),
                [var time, var value, var ease] => new CurveKey(
                    Number(time),
                    Number(value),
                    Enum.TryParse<Ease>(ease, out var known) ? known : throw new FormatException($"expected an ease, found \"{ease}\"")
                ),
                _ => throw new FormatException($"expected time:value or time:value:ease, found \"{word}\""),
            };
    }
}
