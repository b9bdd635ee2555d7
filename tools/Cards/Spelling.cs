namespace Vorn.Tiel.Cards;

/// <summary>Finds what a name stands for, or says which one was probably meant.</summary>
internal static class Spelling
{
    /// <param name="known">Where to look.</param>
    /// <param name="kind">What the name stands for.</param>
    /// <param name="name">As it was written.</param>
    /// <param name="others">Names that could stand in its place too, for the hint.</param>
    public static T Find<T>(this Dictionary<string, T> known, string kind, string name, params IEnumerable<string> others) =>
        known.TryGetValue(name, out var found) ? found : throw Unknown(kind, name, known.Keys.Concat(others));

    public static int Find(this string[] known, string kind, string name) =>
        Array.IndexOf(known, name) is >= 0 and var index ? index : throw Unknown(kind, name, known);

    public static void AddOnce<T>(this Dictionary<string, T> known, string name, T value)
    {
        if (!known.TryAdd(name, value))
            throw new FormatException($"'{name}' stands here twice");
    }

    public static FormatException Unknown(string kind, string name, IEnumerable<string> known)
    {
        var nearest = known.MinBy(word => Distance(name, word)) ?? "";
        var hint = Distance(name, nearest) <= 1 + name.Length / 3 ? $"; did you mean '{nearest}'?" : "";
        return new FormatException($"no {kind} '{name}'{hint}");
    }

    /// <summary>How many letters have to be changed, added or left out.</summary>
    private static int Distance(string from, string to)
    {
        int[] row = [.. Enumerable.Range(0, to.Length + 1)];
        foreach (var letter in from)
        {
            var corner = row[0]++;
            for (var i = 1; i <= to.Length; i++)
            {
                var changed = corner + (letter == to[i - 1] ? 0 : 1);
                corner = row[i];
                row[i] = Math.Min(changed, Math.Min(row[i], row[i - 1]) + 1);
            }
        }

        return row[^1];
    }
}
