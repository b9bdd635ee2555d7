namespace Vorn.Tiel.Server;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>Whether players who pay nothing can ever have all that there is.</summary>
public sealed class FreeWayTests
{
    private static readonly string[] Rewards =
    [
        "challenge_reward",
        "crown_reward",
        "crystal_crown_reward",
        "event_attendance_reward",
        "gift",
        "quest",
        "quest_guide",
        "quest_guide_step",
        "racetrack_clan_reward",
        "racetrack_reward",
        "season_attendance",
        "season_attendance_reward",
        "season_quest_reward",
        "short_term_race_reward",
        "soul_reward",
    ];
    private static readonly string[] Columns = ["id_item", "free_id_item", "id_item_1", "id_item_2", "id_item_3"];

    /// <summary>What players collect, open or spend.</summary>
    private static readonly EItemCategory[] Collected =
    [
        EItemCategory.card,
        EItemCategory.card_skin,
        EItemCategory.emote,
        EItemCategory.box,
        EItemCategory.rune,
        EItemCategory.joker,
        EItemCategory.battle_skin,
        EItemCategory.dcard,
        EItemCategory.rdcard,
        EItemCategory.drune,
        EItemCategory.onyx,
        EItemCategory.bloodgem,
    ];

    private readonly TableMap tables = ContentTables.Load();
    private readonly HashSet<int> reached = [];

    [Fact]
    public void Everything_that_players_collect_has_a_way_that_costs_no_money()
    {
        foreach (var table in Rewards)
        foreach (var row in (IEnumerable)tables.GetTableByName(table))
        foreach (var column in Columns)
            if (row.GetType().GetField(column)?.GetValue(row) is int item)
                Reach(item);
        for (var number = 1; number <= 3; number++)
        {
            Reach(tables.common.GetInt($"push_win_{number}_reward"));
            Reach(tables.common.GetInt($"raid_phase_{number}_reward"));
        }

        foreach (var box in tables.box.Where(row => row.box_type == (int)EBoxType.SupportBox)) // for who has lost
            Reach(box.id_box);
        foreach (var emote in tables.emote.Where(row => row.content_key == "basic")) // all begin with them
            Reach(emote.id_emote);
        foreach (
            var product in tables.shop_product.Where(row =>
                row is { open: > 0, hide: 0 } && GetCategory(row.price_id_item) != EItemCategory.cash
            )
        )
            Reach(product.id_item);

        var missing = tables.item.Where(item => Collected.Contains(GetCategory(item.id_item)) && !reached.Contains(item.id_item));
        Assert.Empty(missing.Where(item => IsThere(item.id_item)).Select(item => item.id_item));
    }

    /// <summary>Some cards belong to battles only, and boxes of arena 0 to nobody: players begin in the first.</summary>
    private bool IsThere(int item) =>
        tables.card.GetValue(item, false)?.IsInGame() != false && tables.box.GetValue(item, false) is not { arena: 0 };

    private void Reach(int item)
    {
        if (item == 0 || !reached.Add(item))
            return;

        foreach (var part in Open(item))
            Reach(part);
    }

    private IEnumerable<int> Open(int item) =>
        GetCategory(item) switch
        {
            EItemCategory.item_set => tables.item_set.Where(row => row.id_item_set == item).Select(row => row.id_item),
            EItemCategory.reward => Enumerable.Range(1, 13).Select(arena => tables.reward.GetItem(tables.item[item].cvalue, arena)),
            EItemCategory.box => OpenBox(tables.box[item]),
            EItemCategory.rcard => FindCards(tables.rcard[item].grade),
            EItemCategory.rdcard => FindCards(tables.rdcard[item].grade),
            EItemCategory.rrune => FindRunes(tables.rrune[item].type),
            EItemCategory.rdrune => FindRunes(tables.rdrune[item].type),
            _ => [],
        };

    private IEnumerable<int> OpenBox(tc_box box)
    {
        int[] cards = [box.card_total, box.card_grade_cnt_2, box.card_grade_cnt_3, box.card_grade_cnt_4 + box.card_grade_bp_4];
        int[] runes = [box.rune_type_bp_1, box.rune_type_bp_2, box.rune_type_bp_3, box.rune_type_bp_4];
        return Enumerable
            .Range(1, 4)
            .SelectMany(kind => FindCards(cards[kind - 1] > 0 ? kind : 0).Concat(FindRunes(runes[kind - 1] > 0 ? kind : 0)));
    }

    private IEnumerable<int> FindCards(int grade) =>
        tables.card.Where(row => row.grade == grade && row.IsInGame()).Select(row => row.id_card);

    private IEnumerable<int> FindRunes(int type) => tables.rune.Where(row => row.type == type).Select(row => row.id_rune);

    private EItemCategory GetCategory(int item) => Enum.Parse<EItemCategory>(tables.item[item].category);
}
