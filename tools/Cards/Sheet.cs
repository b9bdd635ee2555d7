namespace Vorn.Tiel.Cards;

/// <summary>The lines of a card's or mob's file that have a meaning of their own, each once.</summary>
internal sealed class Sheet(string[] needed, string[] optional, FaultList faults)
{
    private readonly Dictionary<string, Line> lines = [];

    public IEnumerable<string> Keys => needed.Concat(optional);

    public bool Has(string key) => lines.ContainsKey(key);

    public IEnumerable<string> Words(string key) => lines.GetValueOrDefault(key)?.Words ?? [];

    public void Add(Line line) => lines.AddOnce(line.Key, line);

    public void CheckNeeded(string file)
    {
        foreach (var key in needed.Except(lines.Keys))
            faults.Add(file, 1, $"there is no line '{key}'");
    }

    /// <summary>For lines that need others beside them.</summary>
    public void CheckBeside(params string[] keys)
    {
        if (keys.FirstOrDefault(key => !Has(key)) is { } key)
            throw new FormatException($"there is no line '{key}' beside it");
    }

    /// <summary>Reads a line if it is there; what is wrong with it is reported.</summary>
    public void Use(string key, Action<Line> read)
    {
        if (lines.TryGetValue(key, out var line))
            faults.Try(line, () => read(line));
    }

    /// <inheritdoc cref="Use"/>
    public T? Read<T>(string key, Func<Line, T> read)
    {
        T? result = default;
        Use(key, line => result = read(line));
        return result;
    }
}
