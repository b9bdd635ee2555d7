namespace Vorn.Tiel.Cards;

/// <summary>A mob or boss, as its file tells it.</summary>
internal sealed class Mob
{
    private readonly int id;
    private readonly Sheet sheet;

    public Mob(int id, string file, IEnumerable<Line> lines, FaultList faults)
    {
        this.id = id;
        sheet = new Sheet(
            ["name", "title", "mob", "look", "health", "speed", "radius", "hearts", "score"],
            ["info", "mana", "leaves"],
            faults
        );
        foreach (var line in lines)
            faults.Try(
                line,
                () => (sheet.Keys.Contains(line.Key) ? sheet : throw Spelling.Unknown("line", line.Key, sheet.Keys)).Add(line)
            );
        sheet.CheckNeeded(file);
    }

    /// <param name="tables">Get all rows of the mob.</param>
    /// <param name="mobs">The others, by name.</param>
    /// <param name="rounds">What its health and mana are shares of.</param>
    /// <param name="page">Its place in the album.</param>
    public void Write(TableRows tables, Dictionary<string, int> mobs, Rounds rounds, int page)
    {
        if (sheet.Read("mob", MobKind.Read) is not { } kind)
            return;

        tables.Mobs.Add(id, WriteMob(kind, mobs));
        if (kind.Album is { } album)
            tables.Album.Add(page, WritePage(page, album));
        sheet.Use("health", line => tables.Vitals.AddRange(rounds.Write(id, line.Parts, ReadMana())));
        sheet.Use("look", line => tables.MobLooks.Add(id, Look.Read(line)));
        tables.AddText(sheet, "name", $"mob_name_{id}");
        tables.AddText(sheet, "title", $"mob_title_{id}");
        tables.AddText(sheet, "info", $"mob_info_{id}");
    }

    private string ReadMana() => sheet.Read("mana", line => line.Value) ?? "0%";

    private Row WriteMob(MobKind kind, Dictionary<string, int> mobs)
    {
        var row = new Row().Add("id_mob", id).Add("type", kind.Type).Add("round_min", kind.Round).Add("inf_min", kind.Round);
        row.Add("id_band_min", kind.Type == MobKind.Boss ? kind.Arena : 0).Add("arena", kind.Arena);
        sheet.Use("hearts", line => AddHearts(row, line.Parts));
        row.Add("spd", Read("speed", Unit.Number))
            .Add("transfer", kind.Crosses ? 1 : 0)
            .Add("body_radius", Read("radius", Unit.Find("paces")));
        sheet.Use("leaves", line => AddSpawn(row, line.Words, mobs));
        row.Add("score", Read("score", Unit.Number)).Add("sid_name", $"mob_name_{id}").Add("sid_title", $"mob_title_{id}");
        return row.Add("rid_icon", $"mob_icon_{id}").Add("rid_prefab", $"mob_{id}").Add("rid_img", $"mob_img_{id}");
    }

    private Row WritePage(int page, int album)
    {
        var row = new Row().Add("sn", page).Add("type", album).Add("sid_title", $"mob_title_{id}").Add("sid_name", $"mob_name_{id}");
        return row.Add("sid_info", $"mob_info_{id}").Add("rid_icon", $"mob_icon_{id}").Add("rid_img", $"mob_img_{id}");
    }

    private static void AddHearts(Row row, string[] parts)
    {
        if (parts is not [var hearts, var when] || when.Split(' ') is not ["after", var time])
            throw new FormatException("expected the hearts that it costs, and when: 1, after 0.5s");

        row.Add("atk", Unit.Number.Read(hearts)).Add("atk_hit", Unit.Find("s").Read(time));
    }

    private static void AddSpawn(Row row, string[] words, Dictionary<string, int> mobs)
    {
        if (words is not [var count, var mob])
            throw new FormatException("expected how many of which mob: 2 crumbling");

        row.Add("spawn_mob_id", mobs.Find("mob", mob)).Add("spawn_mob_cnt", Unit.Number.Read(count));
    }

    private int Read(string key, Unit unit) => sheet.Read(key, line => unit.Read(line.Value));
}
