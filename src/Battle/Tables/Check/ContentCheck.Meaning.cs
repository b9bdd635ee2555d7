namespace Vorn.Table;

using System.Collections.Frozen;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Host.ConstTable;

/// <summary>Columns whose meaning depends on other columns, and what the code asks of the tables.</summary>
public sealed partial class ContentCheck
{
    private const string PresetDecks = "preset_deck";

    /// <summary>The table that explains an item of a category; empty where the item says it all.</summary>
    private static readonly FrozenDictionary<string, string> TableByCategory = new Dictionary<string, string>
    {
        ["card"] = "card",
        ["card_skin"] = "card_skin",
        ["emote"] = "emote",
        ["battle_skin"] = "battle_skin",
        ["box"] = "box",
        ["item_set"] = "item_set",
        ["shop_item_set"] = "shop_item_set",
        ["item_gacha"] = "item_gacha",
        ["dcard"] = "dcard",
        ["rcard"] = "rcard",
        ["rdcard"] = "rdcard",
        ["rune"] = "rune",
        ["drune"] = "drune",
        ["rrune"] = "rrune",
        ["rdrune"] = "rdrune",
    }.ToFrozenDictionary();

    private void CheckItems()
    {
        foreach (var item in tables.item)
        {
            if (TableByCategory.TryGetValue(item.category, out var table))
                CheckReference("item", item, nameof(item.id_item), table, item.id_item);
            else if (item.category == "reward")
                CheckReference("item", item, nameof(item.cvalue), "reward", item.cvalue);
        }

        foreach (var (category, table) in TableByCategory)
        {
            foreach (var row in Rows(table))
            {
                if (KeysOf(row)[0] is int id && IsObtainable(row) && tables.item.GetValue(id, false)?.category != category)
                    Fault(table, row, "id", $"there is no item {id} of category {category}");
            }
        }

        static bool IsObtainable(TableSchema row) => row is not tc_card { hide: > 0 };
    }

    /// <summary>Quests and shops name the table in which their reference value is to be found.</summary>
    private void CheckConditions()
    {
        foreach (var table in tables.GetTableNames())
        {
            foreach (var row in Rows(table))
            {
                var type = row.GetType();
                if (type.GetField("ref_table")?.GetValue(row) is not string { Length: > 0 } target)
                    continue;

                if (keys.ContainsKey(target))
                    CheckReference(table, row, "ref_value", target, type.GetField("ref_value")!.GetValue(row));
                else
                    Fault(table, row, "ref_table", $"there is no table {target}");
            }
        }
    }

    /// <summary>A card skips attributes whose keyword it doesn't know.</summary>
    private void CheckCards()
    {
        foreach (var card in tables.card)
        {
            CheckKeywords(card, nameof(card.card_attr_logic_pvp), card.card_attr_logic_pvp);
            CheckKeywords(card, nameof(card.card_attr_logic_coop), card.card_attr_logic_coop);
        }
    }

    private void CheckKeywords(tc_card card, string column, string attributes)
    {
        foreach (var id in attributes.Split(';'))
        {
            var type = int.TryParse(id, out var number) ? tables.card_attr.GetValue(number, false)?.type : null;
            if (number != 0 && (type is null || (!ActionKeywords.All.ContainsKey(type) && CardKeywords.Find(type) is null)))
                Fault("card", card, column, $"attribute {id} has no keyword for cards: {type}");
        }
    }

    /// <summary>Every mode that players can choose has its row, its cards, its waves and, where it imposes a deck, a legal one.</summary>
    private void CheckModes()
    {
        var decks = VornJsonMapper
            .ToObject(File.ReadAllText(Path.Join(directory, $"{PresetDecks}.json")))!
            .Items.ToDictionary(deck => deck!["id_preset"]!.GetInt());
        foreach (var mode in System.Enum.GetValues<GameMode>())
        {
            if (mode == GameMode.invalid || mode.HasTag(GameModeTag.test))
                continue;

            if (tables.game_mode.GetValue(mode.ToString(), false) is not { } row)
            {
                faults.Add($"game_mode {mode}: there is no such row");
                continue;
            }

            CheckReference("game_mode", row, "lock_card", "card", mode.GetAttr_Int(GameModeAttr.lock_card));
            CheckReference("game_mode", row, "id_wave_set", "wave_set", mode.GetAttr_Int(GameModeAttr.id_wave_set));
            CheckReference("game_mode", row, "id_raid", "raid", mode.GetAttr_Int(GameModeAttr.id_raid));
            if (mode.GetAttr_Int(GameModeAttr.id_preset) is > 0 and var preset)
                CheckDeck(row, mode, decks.GetValueOrDefault(preset));
        }
    }

    private void CheckDeck(tc_game_mode row, GameMode mode, JsonData? deck)
    {
        string[] slots = ["tower", "d01", "d02", "d03", "d04", "d05"];
        int[] ids = [.. slots.Select(slot => deck?.GetValue(slot)?.GetInt() ?? 0)];
        tc_card?[] cards = [.. ids.Select(id => tables.card.GetValue(id, false))];
        var locked = mode.GetAttr_Int(GameModeAttr.lock_card);
        var bannedGrades = mode.GetAttr_ListInt(GameModeAttr.ban_grade) ?? [];
        var bannedRoles = mode.GetAttr_ListInt(GameModeAttr.ban_role) ?? [];

        if (
            cards is not [{ type: 2 }, { type: 1 }, { type: 1 }, { type: 1 }, { type: 1 }, { type: 1 }]
            || ids.Distinct().Count() < ids.Length
        )
            Fault("game_mode", row, PresetDecks, "a deck is a tower and five different units");
        else if (locked > 0 && !ids.Contains(locked))
            Fault("game_mode", row, PresetDecks, $"the deck lacks card {locked}");
        else if (cards.FirstOrDefault(card => bannedGrades.Contains(card!.grade) || bannedRoles.Contains(card.unit_role)) is { } banned)
            Fault("game_mode", row, PresetDecks, $"card {banned.id_card} is banned");
    }
}
