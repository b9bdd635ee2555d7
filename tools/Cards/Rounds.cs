namespace Vorn.Tiel.Cards;

/// <summary>What a mob of 100% has in each round; the others have a share of it.</summary>
internal sealed class Rounds(IEnumerable<Line> lines)
{
    private static readonly string[] Modes = ["pvp", "coop", "inf_hard"];

    private readonly Dictionary<string, Line> lines = lines.ToDictionary(line => line.Key);

    /// <param name="id">The mob's.</param>
    /// <param name="health">Its share, and after commas hit points for the first round of one mode, or of all.</param>
    /// <param name="mana">Its share.</param>
    public IEnumerable<Row> Write(int id, string[] health, string mana)
    {
        var hp = Share("health", health[0]);
        var perWave = Share("per_wave", health[0]);
        var reward = Share("mana", mana);
        for (var round = 0; round < hp.Length; round++)
        {
            var row = new Row().Add("id_mob", id).Add("round", round + 1);
            foreach (var mode in Modes)
                row.Add($"hp_basis_{mode}", (round == 0 ? FindFirst(health[1..], mode) : null) ?? Of(mode, 0, hp[round]));
            foreach (var mode in Modes)
                row.Add($"hp_wave_amt_{mode}", Of(mode, 0, perWave[round]));
            foreach (var mode in Modes)
                row.Add($"mana_basis_{mode}", Of(mode, 1, reward[round]));
            yield return row;
        }
    }

    private int? FindFirst(string[] exceptions, string mode)
    {
        foreach (var exception in exceptions)
            switch (exception.Split(' '))
            {
                case ["first", var number]:
                    return Of(mode, 0, Unit.Number.Read(number));
                case [var word, var number] when Modes.Any(other => word == $"first_{other}"):
                    if (word == $"first_{mode}")
                        return Unit.Number.Read(number);
                    break;
                default:
                    throw new FormatException($"expected first N or first_MODE N, not '{exception}'");
            }

        return null;
    }

    private int[] Share(string key, string share) => [.. lines[key].Words.Select(number => Of(Unit.Number.Read(number), share))];

    /// <summary>A mode has its own share of health and mana.</summary>
    private int Of(string mode, int part, int number) => Of(number, lines[mode].Parts[part].Split(' ')[^1]);

    private static int Of(int number, string share) => (int)((long)number * Unit.Percent.Read(share) / 10000);
}
