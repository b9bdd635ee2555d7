namespace Vorn.CommonData.Enum;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;

/// <summary>What sets a game mode apart: one line of game-modes.txt.</summary>
internal sealed class GameModeRow
{
    private static readonly GameModeRow?[] ByNumber = Read();

    private readonly HashSet<GameModeTag> tags = [];
    private readonly Dictionary<GameModeAttr, int> numbers = [];
    private readonly Dictionary<GameModeAttr, int[]> lists = [];

    private GameModeRow(RuleType ruleType) => RuleType = ruleType;

    public RuleType RuleType { get; }

    /// <summary>The traits of a mode; none for <see cref="GameMode.invalid"/> and numbers without a mode.</summary>
    public static GameModeRow? Of(GameMode mode) => ByNumber[(byte)mode];

    public bool Has(GameModeTag tag) => tags.Contains(tag);

    public bool Has(GameModeAttr attr) => numbers.ContainsKey(attr) || lists.ContainsKey(attr);

    public int GetNumber(GameModeAttr attr) => numbers.GetValueOrDefault(attr);

    public int[]? GetList(GameModeAttr attr) => lists.GetValueOrDefault(attr);

    private static GameModeRow?[] Read()
    {
        var traits = new GameModeRow?[byte.MaxValue + 1];
        using var resource = typeof(GameModeRow).Assembly.GetManifestResourceStream("game-modes.txt")!;
        using var reader = new StreamReader(resource);
        while (reader.ReadLine() is { } line)
        {
            if (!line.StartsWith('#'))
                Parse(line.Split(' ', StringSplitOptions.RemoveEmptyEntries), traits);
        }

        return traits;
    }

    private static void Parse(string[] words, GameModeRow?[] traits)
    {
        var mode = new GameModeRow(Enum.Parse<RuleType>(words[1]));
        foreach (var tag in words[2].Split(','))
            mode.tags.Add(Enum.Parse<GameModeTag>(tag));

        foreach (var word in words.AsSpan(3))
        {
            var parts = word.Split('=');
            var (attr, value) = (Enum.Parse<GameModeAttr>(parts[0]), parts[1]);
            if (value.StartsWith('['))
                mode.lists.Add(attr, Array.ConvertAll(value.Trim('[', ']').Split(','), ParseNumber));
            else
                mode.numbers.Add(attr, ParseNumber(value));
        }

        traits[(byte)Enum.Parse<GameMode>(words[0])] = mode;
    }

    private static int ParseNumber(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
