namespace Vorn.Tiel.Cards;

/// <summary>A line such as "attack 40, star *25%, shot fire": a keyword, its number, and more after commas.</summary>
internal sealed record Ability(Keyword Keyword, string Value, Dictionary<string, string> More)
{
    /// <summary>How a number grows, in the order in which the tables count the ways.</summary>
    private const string Growths = "*^+-/";

    /// <summary>What numbers grow with, as the tables and the files of cards call it.</summary>
    public static readonly (string Column, string Word)[] Growing = [("star", "star"), ("power", "power"), ("lv", "level")];

    /// <param name="line">"KEYWORD …", or "NAME = OTHER …" for one with a name of its own that begins like another.</param>
    /// <param name="names">What it may name.</param>
    /// <param name="others">Other words that may begin a line, for the hint.</param>
    public static Ability Read(Line line, Names names, params IEnumerable<string> others)
    {
        var text = line.Value is ['=', .. var named] ? named.Trim() : $"{line.Key} {line.Value}";
        var parts = text.Split(',', StringSplitOptions.TrimEntries);
        var (name, value) = Split(parts[0]);
        var start = names.FindStart(name, others);
        var more = new Dictionary<string, string>(start.More);
        foreach (var part in parts[1..])
        {
            var (word, setting) = Split(part);
            if (!start.Keyword.Words.Contains(word))
                throw Spelling.Unknown($"word for {start.Keyword.Name}:", word, start.Keyword.Words);

            more[word] = setting;
        }

        return start with
        {
            Value = value == "" ? start.Value : value,
            More = more,
        };
    }

    /// <summary>The row of the table of attributes. Only where windows show it has it texts.</summary>
    public Row Write(int id, bool isShown, Names names)
    {
        var unit = Keyword.IsAnyUnit ? Unit.Of(Value) : Keyword.Unit;
        if (unit is null && Value != "")
            throw new FormatException($"{Keyword.Name} has no number, so '{Value}' belongs after a comma");

        var row = new Row().Add("id_card_attr", id).Add("type", Keyword.Name).Add("basis", unit?.Read(Value) ?? 0);
        foreach (var (column, way) in Growing)
            AddGrowth(row, column, Find(way), unit);
        foreach (var (index, argument) in Keyword.Arguments.Index())
            if (Find(argument.Name) is { } text)
                row.Add($"x{index + 1}", names.ReadArgument(argument, text));

        if (!isShown && Find("called") is null)
            return row;

        var sid = $"attr_{Find("called") ?? Keyword.Name}";
        row.Add("sid_name", sid).Add("sid_star7", Keyword.Star7).Add("sid_measure", Keyword.Shown.Measure);
        return row.Add("sid_tooltip", More.ContainsKey("tip") ? Find("tip") ?? "" : Keyword.Tooltip).Add("rid_icon", sid);
    }

    /// <summary>*25% of the number more with each step, ^25% of what it is by then, /25% divides; +3 and -3 are in its own unit.</summary>
    public static void AddGrowth(Row row, string column, string? text, Unit? unit)
    {
        if (text is null)
            return;

        var way = text == "" ? -1 : Growths.IndexOf(text[0]);
        if (way < 0)
            throw new FormatException($"expected growth such as *25% or +3, not '{text}'");

        var amount = Growths[way] is '+' or '-' ? unit ?? Unit.Number : Unit.Percent;
        row.Add($"{column}_type", way + 1).Add($"{column}_amt", amount.Read(text[1..]));
    }

    private static (string Word, string Setting) Split(string text) =>
        text.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) switch
        {
            [var word, var rest] => (word, rest),
            [var word] => (word, ""),
            _ => throw new FormatException("expected a word before and after each comma"),
        };

    /// <param name="with">A word of <see cref="Growing"/>.</param>
    public bool Grows(string with) => Find(with) is not null;

    private string? Find(string word) => More.GetValueOrDefault(word) is { } text && text != "none" ? text : null;
}
