namespace Vorn.Tiel.Cards;

/// <summary>What a card is and where one meets it: "legendary specialist, season 6, arena 11".</summary>
internal sealed record CardKind(int Grade, int Role)
{
    private const int Legendary = 4;

    private static readonly string[] Grades = ["no_grade", "common", "rare", "epic", "legendary", "champion"];
    private static readonly string[] Roles = ["no_role", "dealer", "sub_dealer", "supporter", "buffer", "specialist", "tower"];

    public int Season { get; private init; } = 1;
    public int Arena { get; private init; }
    public bool IsHidden { get; private init; }

    /// <summary>Another card whose units it merges with, or 0 for none; without a word, its own.</summary>
    public int? MergesWith { get; private init; }

    public bool IsTower => Roles[Role] == "tower";

    /// <summary>Whether there is a picture of it that moves.</summary>
    public bool IsLively => Grade >= Legendary;

    /// <summary>The role whose plate lies behind the figure.</summary>
    public int PlateRole => Role == 0 ? Array.IndexOf(Roles, "specialist") : Role;

    /// <summary>How the numbers of such cards begin.</summary>
    private int Series => (IsTower ? 20 : 10) + Grade;

    public static CardKind Read(Line line, int id, Names names)
    {
        var parts = line.Parts;
        var kind = parts[0].Split(' ') is [var grade, var role]
            ? new CardKind(Grades.Find("grade", grade), Roles.Find("role", role))
            : throw new FormatException($"expected grade and role such as 'rare dealer', not '{parts[0]}'");
        foreach (var part in parts[1..])
            kind = part.Split(' ') switch
            {
                ["season", var season] => kind with { Season = Unit.Number.Read(season) },
                ["arena", var arena] => kind with { Arena = Unit.Number.Read(arena) },
                ["hidden"] => kind with { IsHidden = true },
                ["merges_with", "none"] => kind with { MergesWith = 0 },
                ["merges_with", var card] => kind with { MergesWith = names.Cards.Find("card", card) },
                _ => throw new FormatException($"expected season N, arena N, merges_with CARD or hidden, not '{part}'"),
            };
        return id / 1000 == kind.Series ? kind : throw new FormatException($"the number of such a card begins with {kind.Series}");
    }
}
