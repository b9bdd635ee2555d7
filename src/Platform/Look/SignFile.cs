namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

/// <summary>What the looks folder says about pictures that tables name: other names of signs, and which word stands for which sign.</summary>
internal sealed class SignFile
{
    private static readonly Lazy<SignFile> Loaded = new(static () =>
    {
        var path = Path.Combine(AppContext.BaseDirectory, "content", "looks", "signs.txt");
        return new SignFile(File.Exists(path) ? File.ReadLines(path) : [], static problem => Log.Error($"signs.txt{problem}"));
    });

    public SignFile(IEnumerable<string> lines, Action<string> report)
    {
        var number = 0;
        foreach (var line in lines)
        {
            number++;
            switch (line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                case []:
                case [['#', ..], ..]:
                    break;
                case [var name, "=", var sign]:
                    Aliases[Icons.Plain(name)] = sign;
                    break;
                case [var word, var sign, var colour] when FigureNames.Signs.Contains(sign) && Colour(colour) is { } hue:
                    Words.Add(new SignWord(word, sign, hue));
                    break;
                default:
                    report($"({number}): expected \"name = sign\" or \"word sign colour\", found \"{line}\"");
                    break;
            }
        }
    }

    public static SignFile Current => Loaded.Value;

    public Dictionary<string, string> Aliases { get; } = [];

    /// <summary>In order of preference.</summary>
    public List<SignWord> Words { get; } = [];

    private static Hue? Colour(string name) =>
        name switch
        {
            "Battle" => Theme.Battle,
            "Cards" => Theme.Cards,
            "Shop" => Theme.Shop,
            "Clan" => Theme.Clan,
            "Event" => Theme.Event,
            "Go" => Theme.Go,
            "Good" => Theme.Good,
            "Bad" => Theme.Bad,
            "Night" => Theme.Night,
            "Grade4" => Theme.Grades[4],
            _ => null,
        };
}

internal readonly record struct SignWord(string Word, string Sign, Hue Hue);
