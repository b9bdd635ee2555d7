namespace Vorn.Tiel.Cards;

/// <summary>What the files of cards and mobs come to, by the ids of the tables.</summary>
internal sealed class TableRows
{
    public SortedDictionary<int, Row> Cards { get; } = [];
    public SortedDictionary<int, Row> Attributes { get; } = [];
    public SortedDictionary<int, Row> Runes { get; } = [];

    /// <summary>Only those of cards and runes; the other items are not told by files.</summary>
    public SortedDictionary<int, Row> Items { get; } = [];

    /// <summary>What abilities throw.</summary>
    public List<Row> Shots { get; } = [];

    /// <summary>What they lay on roads.</summary>
    public List<Row> Obstacles { get; } = [];

    public SortedDictionary<int, Row> Mobs { get; } = [];

    /// <summary>Hit points and mana of the mobs in each round.</summary>
    public List<Row> Vitals { get; } = [];

    /// <summary>Pages of the mobs' album, by their order.</summary>
    public SortedDictionary<int, Row> Album { get; } = [];

    public SortedDictionary<int, string> CardLooks { get; } = [];
    public SortedDictionary<int, string> MobLooks { get; } = [];

    public Dictionary<string, (string English, string? Korean)> Texts { get; } = [];

    public void AddText(Sheet sheet, string key, string id) => sheet.Use(key, line => Texts.Add(id, line.Text));
}
