namespace Vorn.Tiel.Cards;

/// <summary>Everything that a line may name, and the number that the tables have for it.</summary>
internal sealed record Names
{
    public Dictionary<string, Keyword> Keywords { get; } = [];

    /// <summary>
    /// What an ability may begin like: those of shared.txt, such as "attack", which is atk_proj and grows as attacks do, and the
    /// card's own.
    /// </summary>
    public Dictionary<string, Ability> Starts { get; init; } = [];

    public Dictionary<string, int> Shots { get; } = [];
    public Dictionary<string, int> Obstacles { get; } = [];
    public Dictionary<string, int> Cards { get; init; } = [];
    public Dictionary<string, int> Mobs { get; init; } = [];
    public Dictionary<string, Rune> Runes { get; } = [];

    /// <summary>Abilities of all cards and, while a card is read, its own.</summary>
    public Dictionary<string, int> Abilities { get; init; } = [];

    public Ability FindStart(string name, IEnumerable<string> others) =>
        Starts.GetValueOrDefault(name) ?? new Ability(Keywords.Find("ability", name, Starts.Keys.Concat(others)), "", []);

    public int ReadArgument(Argument argument, string text) =>
        argument.Kind switch
        {
            "ability" => Abilities.Find("ability", text == "" ? argument.Name : text),
            "shot" => Shots.Find("shot", text),
            "obstacle" => Obstacles.Find("obstacle", text),
            "card" => Cards.Find("card", text),
            "mob" => Mobs.Find("mob", text),
            "flag" => text == "" ? 1 : throw new FormatException($"'{argument.Name}' stands alone, without '{text}'"),
            _ => Unit.Find(argument.Kind).Read(text),
        };
}
