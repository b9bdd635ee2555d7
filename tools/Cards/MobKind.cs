namespace Vorn.Tiel.Cards;

/// <summary>What a mob is and where one meets it: "boss, round 1, arena 2, album boss".</summary>
internal sealed record MobKind(int Type)
{
    /// <summary>Above all rounds: the bosses that no battle draws.</summary>
    private const int Never = 9999;

    public const int Boss = 3;

    private static readonly string[] Types = ["", "normal", "big", "boss", "raid_boss"];
    private static readonly string[] Tabs = ["boss", "monster", "other"];

    /// <summary>The first round in which battles may draw it as their boss.</summary>
    public int Round { get; private init; }

    /// <summary>The one that announces it, and has the number of its first band. A boss comes from there on.</summary>
    public int Arena { get; private init; }

    /// <summary>Whether it goes on to the opponent's road when it dies.</summary>
    public bool Crosses { get; private init; }

    /// <summary>The tab of the album that tells about it.</summary>
    public int? Album { get; private init; }

    public static MobKind Read(Line line)
    {
        var type = Types.Find("kind of mob", line.Parts[0]);
        var kind = new MobKind(type) { Round = type == Boss ? Never : 0 };
        foreach (var part in line.Parts[1..])
            kind = part.Split(' ') switch
            {
                ["round", var round] => kind with { Round = Unit.Number.Read(round) },
                ["arena", var arena] => kind with { Arena = Unit.Number.Read(arena) },
                ["album", var tab] => kind with { Album = Tabs.Find("tab", tab) },
                ["crosses"] => kind with { Crosses = true },
                _ => throw new FormatException($"expected round N, arena N, album TAB or crosses, not '{part}'"),
            };
        return kind;
    }
}
