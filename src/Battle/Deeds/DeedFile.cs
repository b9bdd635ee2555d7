namespace Vorn.Tiel.Host.Deeds;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Vorn.CommonData.Enum;

/// <summary>What a card's file says about its deeds, and which numbers the card's window shows. Only scenes and tests ask for it.</summary>
public sealed class DeedFile
{
    /// <summary>A deed, and one with the card's special rune. After each come the lines that say how to measure what it brings about.</summary>
    public const string Deed = "deed";

    /// <inheritdoc cref="Deed"/>
    public const string SpecialDeed = "special_deed";

    /// <summary>A deed beside a partner, who is the rival of its words.</summary>
    public const string PairDeed = "pair_deed";

    /// <summary>"NAME = MEASURE": a number of the window, and how to measure it.</summary>
    public const string Comes = "comes";

    /// <summary>The name of the special rune's number.</summary>
    public const string Special = "special";

    /// <summary>In place of a number: what the other player gets in a pair. It is enough that it comes.</summary>
    public const string Partner = "partner";

    private static readonly Lazy<Dictionary<string, int>> Cards = new(static () =>
        Directory
            .EnumerateFiles(Path.Join(AppContext.BaseDirectory, "content", "cards"), "*-*.txt")
            .Select(static path => Path.GetFileNameWithoutExtension(path).Split('-', 2))
            .ToDictionary(static name => name[1], static name => int.Parse(name[0], CultureInfo.InvariantCulture))
    );

    private DeedFile(int cardId, string name)
    {
        (CardId, Name) = (cardId, name);
        List<TrialDeed> deeds = [];
        foreach (var line in File.ReadLines(Path.Join(AppContext.BaseDirectory, "content", "cards", $"{cardId}-{name}.txt")))
        {
            var key = line.Split(' ', 2)[0];
            var value = line[key.Length..].Trim();
            switch (key)
            {
                case Deed or SpecialDeed or PairDeed:
                    var mode = key == PairDeed ? GameMode.inf_random : GameMode.pvp_random;
                    deeds.Add(new TrialDeed(new Deed(cardId, value, FindCard), key == SpecialDeed, mode, []));
                    break;
                case Comes when value.Split('=', StringSplitOptions.TrimEntries) is [var number, var measure]:
                    deeds[^1].Comes.Add(number, measure);
                    break;
                case "shows":
                    Shows = value.Split(' ');
                    break;
                case "skill_shows":
                    SkillShows = value.Split(' ');
                    break;
            }
        }

        Deeds = deeds;
    }

    public static IEnumerable<DeedFile> All =>
        Cards.Value.OrderBy(static card => card.Value).Select(static card => new DeedFile(card.Value, card.Key));

    public int CardId { get; }

    /// <summary>By which other files call the card.</summary>
    public string Name { get; }

    public IReadOnlyList<TrialDeed> Deeds { get; }

    /// <summary>The names of the numbers in the card's window, in their order.</summary>
    public IReadOnlyList<string> Shows { get; } = [];

    /// <summary>The same for its skill.</summary>
    public IReadOnlyList<string> SkillShows { get; } = [];

    public static DeedFile Read(int cardId) => new(cardId, Cards.Value.First(card => card.Value == cardId).Key);

    /// <exception cref="ArgumentException">It is no card's number.</exception>
    public static int ReadCardId(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id) && Cards.Value.ContainsValue(id)
            ? id
            : throw new ArgumentException($"No file in content/cards has the number \"{text}\". 14015 is one.");

    public static bool TryFindCard(string name, out int id) => Cards.Value.TryGetValue(name, out id);

    private static int FindCard(string name) => TryFindCard(name, out var id) ? id : throw new FormatException($"no card '{name}'");
}

/// <summary>A deed, and how to measure what comes of it: by the names of the numbers that the card's window shows.</summary>
public sealed record TrialDeed(Deed Deed, bool IsSpecial, GameMode Mode, Dictionary<string, string> Comes);
