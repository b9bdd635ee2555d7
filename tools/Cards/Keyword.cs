namespace Vorn.Tiel.Cards;

/// <summary>A keyword of keywords.txt: what kind of number it has, what else it asks for, and what windows say of it.</summary>
internal sealed record Keyword(string Name, Unit? Unit, bool IsAnyUnit, Argument[] Arguments)
{
    /// <summary>What only battles understand.</summary>
    public bool IsHidden { get; private init; }

    /// <summary>The text of what isn't a number.</summary>
    public string Says { get; private init; } = "";

    public string Tooltip { get; private init; } = "";
    public string Star7 { get; private init; } = "";

    /// <summary>The unit in which windows show the number.</summary>
    public Unit Shown { get; private init; } = Unit.Number;

    /// <summary>The words that may begin what follows a comma.</summary>
    public IEnumerable<string> Words => Arguments.Select(argument => argument.Name).Concat(["star", "power", "level", "called", "tip"]);

    public static Keyword Read(Line line)
    {
        var halves = line.Value.Split('#')[0].Split('|', 2);
        var words = halves[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var unit = words[0] is "-" or "any" ? null : Unit.Find(words[0]);
        var keyword = new Keyword(line.Key, unit, words[0] == "any", [.. words[1..].Select(Argument.Read)]) { Shown = unit ?? Unit.Number };
        foreach (var option in halves.Length < 2 ? [] : halves[1].Split(',', StringSplitOptions.TrimEntries))
            keyword = option.Split(' ') switch
            {
                ["hidden"] => keyword with { IsHidden = true },
                ["says", var text] => keyword with { Says = text },
                ["tip"] => keyword with { Tooltip = $"attr_{line.Key}_tip" },
                ["tip", var text] => keyword with { Tooltip = text },
                ["star7", var text] => keyword with { Star7 = text },
                ["as", var other] => keyword with { Shown = Unit.Find(other) },
                _ => throw new FormatException($"expected hidden, says TEXT, tip, tip TEXT, star7 TEXT or as UNIT, not '{option}'"),
            };
        return keyword;
    }
}

/// <summary>What a keyword asks for beside its number: one of the columns x1 to x6. "-" leaves a column out.</summary>
internal sealed record Argument(string Name, string Kind)
{
    private static readonly string[] Things = ["ability", "shot", "obstacle", "card", "mob", "flag"];

    public static Argument Read(string word)
    {
        if (word == "-")
            return new Argument("", "");

        return word.Split(':') is [var name, var kind] && (Things.Contains(kind) || Unit.IsUnit(kind))
            ? new Argument(name, kind)
            : throw new FormatException(
                $"expected NAME:KIND, where the kind is a unit or one of {string.Join(", ", Things)}, not '{word}'"
            );
    }
}
