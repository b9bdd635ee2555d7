namespace Vorn.Tiel.Cards;

using Vorn.Tiel.Host.Deeds;

/// <summary>A card or tower, as its file tells it.</summary>
internal sealed class Card
{
    /// <summary>The card's own attributes have its number and two digits more; the damage a second has the same two everywhere.</summary>
    private const int AttributesPerCard = 100;
    private const int Dps = 90;

    /// <summary>The stage of development from which on players see it.</summary>
    private const int Release = 40;

    private readonly int id;
    private readonly Names names;
    private readonly FaultList faults;
    private readonly Sheet sheet;
    private readonly List<(Line Line, Ability Ability)> abilities = [];
    private readonly List<Line> deeds = [];

    /// <summary>Whether every line could be read. What names an ability that couldn't be read is not at fault itself.</summary>
    private readonly bool isWhole;

    public Card(int id, string file, IEnumerable<Line> lines, Names names, FaultList faults)
    {
        this.id = id;
        this.names = names with { Abilities = new(names.Abilities), Starts = new(names.Starts) };
        this.faults = faults;
        sheet = new Sheet(
            ["name", "info", "card", "look", "does"],
            ["skill", "skill_info", "coop", "shows", "skill_shows", "runes", "special", "special_name", "special_info"],
            faults
        );
        var before = faults.Faults.Count;
        foreach (var line in lines)
            faults.Try(
                line,
                () =>
                    (
                        IsDeed(line) ? deeds.Add
                        : sheet.Keys.Contains(line.Key) ? (Action<Line>)sheet.Add
                        : AddAbility
                    )(line)
            );
        sheet.CheckNeeded(file);
        sheet.Use("special", _ => sheet.CheckBeside("special_name", "special_info"));
        sheet.Use("runes", line => CheckRunes(line.Words));
        isWhole = faults.Faults.Count == before;
        if (Shown.Contains("dps"))
            this.names.Abilities["dps"] = AttributeId(Dps);
    }

    /// <summary>What windows tell about it.</summary>
    public IEnumerable<string> Shown => sheet.Words("shows").Concat(sheet.Words("skill_shows"));

    /// <summary>Whether players can own it and nobody has told what it does.</summary>
    public bool LacksDeed =>
        !deeds.Exists(static line => line.Key == DeedFile.Deed)
        && sheet.Read("card", line => CardKind.Read(line, id, names)) is { IsHidden: false };

    /// <param name="tables">Get all rows of the card.</param>
    /// <param name="runeIds">The ids of the card's runes by slot.</param>
    public void Write(TableRows tables, Func<int, int> runeIds)
    {
        if (!isWhole)
            return;

        if (sheet.Read("card", line => CardKind.Read(line, id, names)) is { } kind)
        {
            tables.Cards.Add(id, WriteCard(kind));
            if (!kind.IsHidden)
                tables.Items.Add(id, WriteItem(kind));
            sheet.Use("look", line => tables.CardLooks.Add(id, $"{Look.Read(line)} {kind.Grade} {kind.PlateRole}"));
        }

        foreach (var (index, (line, ability)) in abilities.Index())
            faults.Try(line, () => AddAttribute(tables, index + 1, ability.Write(AttributeId(index + 1), Shown.Contains(line.Key), names)));
        if (Shown.Contains("dps"))
            sheet.Use("shows", _ => AddAttribute(tables, Dps, WriteDps()));

        foreach (var (index, rune) in sheet.Words("runes").Index())
            sheet.Use("runes", _ => names.Runes.Find("rune", rune).Write(tables, runeIds(index + 1), id, index + 1));
        sheet.Use("special", line => Rune.Read(line.Value).Write(tables, runeIds(Rune.Special), id, Rune.Special));

        foreach (var line in deeds)
            faults.Try(line, () => CheckDeed(line));

        tables.AddText(sheet, "name", $"card_name_{id}");
        tables.AddText(sheet, "info", $"card_info_{id}");
        tables.AddText(sheet, "skill", $"card_skill_{id}");
        tables.AddText(sheet, "skill_info", $"card_name_{id}_skill_info");
        tables.AddText(sheet, "special_name", $"rune_name_{runeIds(Rune.Special)}");
        tables.AddText(sheet, "special_info", $"rune_tip_{runeIds(Rune.Special)}");
    }

    private static bool IsDeed(Line line) => line.Key is DeedFile.Deed or DeedFile.SpecialDeed or DeedFile.PairDeed or DeedFile.Comes;

    private void CheckDeed(Line line)
    {
        if (line.Key != DeedFile.Comes)
        {
            _ = new Deed(id, line.Value, name => names.Cards.Find("card", name));
            return;
        }

        if (line.Value.Split('=', StringSplitOptions.TrimEntries) is not [var number, var measure])
            throw new FormatException($"expected NUMBER = MEASURE, not '{line.Value}'");
        if (!Shown.Append(DeedFile.Special).Append(DeedFile.Partner).Contains(number))
            throw Spelling.Unknown("number in the card's window:", number, Shown);
        _ = new Measure(measure);
    }

    private void AddAbility(Line line)
    {
        if (names.Abilities.GetValueOrDefault(line.Key) / AttributesPerCard == id)
            throw new FormatException($"there are two abilities '{line.Key}'; give one a name: NAME = {line.Key} …");

        abilities.Add((line, names.Starts[line.Key] = Ability.Read(line, names, sheet.Keys)));
        names.Abilities[line.Key] = AttributeId(abilities.Count);
    }

    private static void CheckRunes(string[] runes)
    {
        if (runes.Length >= Rune.Special)
            throw new FormatException("there are three slots for runes; the fourth is for 'special'");
    }

    private Row WriteCard(CardKind kind)
    {
        var row = new Row().Add("id_card", id).Add("grade", kind.Grade).Add("type", kind.IsTower ? 2 : 1).Add("unit_role", kind.Role);
        row.Add("season", kind.Season).Add("arena", kind.Arena).Add("hide", kind.IsHidden ? 1 : 0).Add("dev", Release);
        row.Add("combine_group", kind.MergesWith ?? id);
        row.Add("card_attr_logic_pvp", WriteIds("does")).Add("card_attr_logic_coop", WriteIds(sheet.Has("coop") ? "coop" : "does"));
        row.Add("card_attr_ui", WriteIds("shows")).Add("card_attr_skill_ui", WriteIds("skill_shows"));
        row.Add("sid_name", $"card_name_{id}").Add("sid_info", $"card_info_{id}");
        row.Add("sid_skill", sheet.Has("skill") ? $"card_skill_{id}" : "");
        row.Add("rid_icon", $"card_icon_{id}").Add("rid_prefab", $"card_{id}").Add("rid_img", $"card_img_{id}");
        return row.Add("rid_img_shop", $"card_img_{id}").Add("rid_live2d", kind.IsLively ? $"card_live_{id}" : "");
    }

    private Row WriteItem(CardKind kind)
    {
        var row = new Row().Add("id_item", id).Add("category", "card").Add("grade", kind.Grade).Add("stackable", 1);
        return row.Add("sid_name", $"card_name_{id}").Add("sid_info", $"card_info_{id}").Add("rid_icon", $"card_icon_{id}");
    }

    private Row WriteDps()
    {
        var damage = abilities.FindIndex(a => a.Ability.Keyword.Name.StartsWith("atk_", StringComparison.Ordinal)) + 1;
        var speed = abilities.FindIndex(a => a.Ability.Keyword.Name == "spd_atk") + 1;
        if (damage == 0 || speed == 0)
            throw new FormatException("dps needs an attack and its speed");

        var row = new Row().Add("id_card_attr", AttributeId(Dps)).Add("type", "dps");
        foreach (var (column, way) in Ability.Growing)
            row.Add($"{column}_type", abilities[damage - 1].Ability.Grows(way) || abilities[speed - 1].Ability.Grows(way) ? 1 : 0);
        row.Add("x1", AttributeId(damage)).Add("x2", AttributeId(speed));
        return row.Add("sid_name", "attr_dps").Add("rid_icon", "attr_dps");
    }

    private int AttributeId(int number) => id * AttributesPerCard + number;

    private void AddAttribute(TableRows tables, int number, Row row) => tables.Attributes.Add(AttributeId(number), row);

    private string WriteIds(string key) =>
        sheet.Read(key, line => string.Join(';', line.Words.Select(word => names.Abilities.Find("ability", word)))) ?? "0";
}
