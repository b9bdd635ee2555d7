namespace Vorn.Tiel.Cards;

/// <summary>One line of a file: a word, and what it says.</summary>
internal sealed record Line(string File, int Number, string Key, string Value)
{
    /// <summary>The value as a line of its own: after its first word comes what that says.</summary>
    public Line Inner => Parse(File, Number, Value);

    public string[] Words => Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public string[] Parts => Value.Split(',', StringSplitOptions.TrimEntries);

    /// <summary>English, and Korean where somebody wrote it.</summary>
    public (string English, string? Korean) Text =>
        Value.Split('|', StringSplitOptions.TrimEntries) switch
        {
            [not "" and var english] => (english, null),
            [not "" and var english, not "" and var korean] => (english, korean),
            _ => throw new FormatException("expected a text in English, or English | Korean"),
        };

    /// <summary>Leaves out lines that are empty or begin with #. One that begins with | goes on with the line above.</summary>
    public static List<Line> Read(string file, string text)
    {
        List<Line> lines = [];
        foreach (var (index, row) in text.Split('\n').Index())
        {
            var line = row.Trim();
            if (line is ['|', ..] && lines.Count > 0)
                lines[^1] = lines[^1] with { Value = $"{lines[^1].Value} {line}" };
            else if (line is not ("" or ['#', ..]))
                lines.Add(Parse(file, index + 1, line));
        }

        return lines;
    }

    private static Line Parse(string file, int number, string text)
    {
        var key = text.Split([' ', ',', '='], 2)[0];
        return new Line(file, number, key, text[key.Length..].Trim());
    }
}
