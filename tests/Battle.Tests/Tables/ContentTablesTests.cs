namespace Vorn.Table;

using System;
using System.Collections;
using System.IO;
using System.Linq;
using System.Reflection;
using Vorn.Tiel.Host.Tests.Constants;

public sealed class ContentTablesTests
{
    private static readonly string Home = Path.Join(AppContext.BaseDirectory, "content", "tables");

    [Fact]
    public void The_tables_of_the_game_hold_no_fault() => Assert.Empty(ContentCheck.Run(Home));

    [Fact]
    public void Every_arena_and_every_season_brings_new_cards_and_features_none_before()
    {
        var tables = GameTables.Content;
        var cards = tables.card.Where(static card => card is { hide: 0, dev: 40, season: > 0 }).ToArray();

        Assert.All(tables.band, band => Assert.Contains(cards, card => card.season == 1 && card.arena == band.arena));
        var seasons = tables.season.Where(static row => row.season > 0).DistinctBy(static row => row.sid_name); // later ones come round again
        Assert.All(seasons, row => Assert.Contains(cards, card => card.season == row.season));
        Assert.All(tables.box_schedule, row => Assert.True(tables.card[row.id_card].season <= Math.Max(1, row.season), $"{row.id_card}"));
        Assert.All(
            tables.card_booster_season,
            row =>
                Assert.All(
                    [row.id_card_1, row.id_card_2, row.id_card_3, row.id_card_4],
                    id => Assert.True(tables.card[id].season <= row.season, $"{id}")
                )
        );
    }

    [Fact]
    public void Every_joker_surprise_choice_and_battlefield_can_be_won_or_bought()
    {
        var tables = GameTables.Content;
        var given = tables
            .GetTableNames()
            .Where(static name => name != "item")
            .SelectMany(name => ((IEnumerable)tables.GetTableByName(name)).Cast<TableSchema>())
            .SelectMany(static row => row.GetType().GetFields().Where(IsItem).Select(column => column.GetValue(row)))
            .ToHashSet();

        var missing = tables.item.Where(item =>
            item.category is "joker" or "rcard" or "dcard" or "rdcard" or "rrune" or "drune" or "rdrune" or "battle_skin"
            && !given.Contains(item.id_item)
        );
        Assert.Equal("", string.Join(", ", missing.Select(static item => $"{item.category} {item.id_item}")));

        static bool IsItem(FieldInfo column) =>
            column.GetCustomAttribute<RefersToAttribute>()?.Table == "item" && !column.Name.StartsWith("price_", StringComparison.Ordinal);
    }

    [Fact]
    public void Battlefields_from_the_seasons_calendar_say_so()
    {
        var tables = GameTables.Content;
        Assert.Equal(
            tables
                .season_attendance.Select(static row => row.id_item)
                .Intersect(tables.battle_skin.Select(static row => row.id_battle_skin))
                .Order(),
            tables.battle_skin.Where(static row => row.content_key == "season_attendance").Select(static row => row.id_battle_skin).Order()
        );
    }

    [Fact]
    public void Damage_a_second_is_shown_to_grow_where_the_attack_or_its_speed_does()
    {
        var rows = GameTables.Content.card_attr;
        Assert.All(
            rows.Where(static row => row.type == "dps"),
            row => Assert.Equal(rows[row.x1].lv_type > 0 || rows[row.x2].lv_type > 0, row.lv_type > 0)
        );
    }

    [Theory]
    [InlineData("tip", "\"sid_tip\": \"tip_1\"", "\"sid_tipp\": \"tip_1\"", "tip 1, sid_tipp: no such column")]
    [InlineData("gift", "\"pt\": 5", "\"pt\": \"5\"", "gift 1, pt: \"5\" is no Int32")]
    [InlineData("gift", "\"id_item\": 1000", "\"id_item\": 1", "")]
    [InlineData("gift", "\"id_item\": 1000", "\"id_item\": 999", "gift 1, id_item: there is no item 999")]
    [InlineData("card", "logic_pvp\": \"1\"", "logic_pvp\": \"1;45;77\"", "card 11095, card_attr_logic_pvp: there is no card_attr 77")]
    [InlineData("preset_deck", "\"tower\": 21003", "\"tower\": 11001", "a deck is a tower and five different units")]
    public void A_fault_is_named_by_table_row_and_column(string table, string sound, string broken, string fault)
    {
        var directory = Directory.CreateTempSubdirectory().FullName;
        foreach (var file in Directory.GetFiles(Home))
            File.Copy(file, Path.Join(directory, Path.GetFileName(file)));

        var path = Path.Join(directory, $"{table}.json");
        var text = File.ReadAllText(path);
        var place = text.IndexOf(sound, StringComparison.Ordinal);
        File.WriteAllText(path, text[..place] + broken + text[(place + sound.Length)..]);

        var faults = ContentCheck.Run(directory);
        Directory.Delete(directory, recursive: true);

        Assert.Contains(fault, string.Join('\n', faults));
        Assert.Equal(fault == "", faults.Count == 0);
    }
}
