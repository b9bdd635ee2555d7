namespace Vorn.Tiel.Cards;

using Vorn.Tiel.Host.Enum;

/// <summary>A rune: "dmg_up 5%, level +1%". A word "tip" at the end says that a text explains it.</summary>
internal sealed record Rune(string Key, string Value, string? Growth, bool HasTip = false)
{
    public const int Special = 4;

    public static Rune Read(string text) =>
        text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) switch
        {
            [var key, var value] => new(key, value, null),
            [var key, var value, "level", var growth] => new(key, value, growth),
            [var key, var value, "level", var growth, "tip"] => new(key, value, growth, HasTip: true),
            _ => throw new FormatException($"expected a rune such as dmg_up 5%, level +1%, not '{text}'"),
        };

    /// <param name="tables">Get the rune and its item.</param>
    /// <param name="id">Of both.</param>
    /// <param name="card">Whose rune it is.</param>
    /// <param name="slot">1 to 4. The last is for special runes, which have a name and a text of their own.</param>
    public void Write(TableRows tables, int id, int card, int slot)
    {
        var unit = Unit.Of(Value);
        var prefix = slot == Special ? "rune_sp_" : "rune_";
        var buff = $"{prefix}{Key}";
        string[] buffs = [.. Enum.GetNames<RuneBuffKey>().Where(key => key.StartsWith(prefix, StringComparison.Ordinal))];
        if (!buffs.Contains(buff))
            throw Spelling.Unknown("rune", Key, buffs.Select(key => key[prefix.Length..]));

        var name = slot == Special ? $"rune_name_{id}" : $"rune_type_name_{slot}";
        var tooltip =
            slot == Special ? $"rune_tip_{id}"
            : HasTip ? $"buff_{buff}_tip"
            : "";
        var icon = $"Icon_Rune_Type_0{slot}";

        var rune = new Row().Add("id_rune", id).Add("id_card", card).Add("type", slot);
        rune.Add("sid_name", name).Add("sid_tooltip", tooltip).Add("rid_icon", icon).Add("buff_key", buff).Add("basis", unit.Read(Value));
        Ability.AddGrowth(rune, "lv", Growth, unit);
        var decimals = Math.Max(unit.Decimals, Math.Max(CountDecimals(Value), CountDecimals(Growth)));
        rune.Add("denominator", unit.Scale).Add("decimal_places", decimals);
        rune.Add("buff_sid_name", slot == Special ? name : $"buff_{buff}")
            .Add("buff_sid_measure", unit.Measure)
            .Add("buff_rid_icon", $"buff_{buff}");
        tables.Runes.Add(id, rune);

        var item = new Row().Add("id_item", id).Add("category", "rune").Add("grade", slot).Add("stackable", 1);
        tables.Items.Add(id, item.Add("sid_name", name).Add("sid_info", slot == Special ? tooltip : $"buff_{buff}").Add("rid_icon", icon));
    }

    /// <summary>Windows show a rune as exactly as its file does.</summary>
    private static int CountDecimals(string? number) => number?.SkipWhile(sign => sign != '.').Count(char.IsAsciiDigit) ?? 0;
}
