namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

public sealed class PriceTests
{
    private const int GoldShop = 20;
    private const int BoxShop = 50;
    private const int Arena = 5;

    private readonly TableMap tables = ContentTables.Load();

    [Fact]
    public void Nothing_costs_more_than_the_shop_asks_for_the_same()
    {
        var gold = tables
            .shop_product.Where(row => row.id_shop == GoldShop && row.price_id_item == Item.Gem)
            .Max(row => row.price_cnt / (double)row.cnt);

        foreach (var package in tables.shop_product.Where(row => tables.shop[row.id_shop].display_type == "daily_pkg"))
        {
            var parts = tables.item_set.Where(row => row.id_item_set == package.id_item).ToArray();
            if (parts.All(part => GetWorth(part.id_item, part.cnt) > 0))
                Assert.True(
                    package.price_cnt < parts.Sum(part => GetWorth(part.id_item, part.cnt)),
                    $"Package {package.id_product} costs what its parts cost."
                );
        }

        foreach (var box in tables.reward.Where(row => row.unlock_sec > 0))
            if (GetWorth(tables.reward.GetItem(box.id_reward, Arena), 1) is > 0 and var price)
                Assert.InRange(BoxPrices.GetGems(box.unlock_sec, GetCommon("gem_cost_1h")), 1, price);

        CheckTiers(
            "soul_unlock_tier_cost_gem",
            tables.soul_reward.Select(row => (row.free_id_item, row.free_cnt, row.pass_id_item, row.pass_cnt))
        );
        CheckTiers(
            "season_quest_complete_gem_cost",
            tables.season_quest_reward.Select(row => (row.free_id_item, row.free_cnt, row.pass_id_item, row.pass_cnt))
        );
        Assert.InRange(GetCommon("season_quest_complete_gold_cost") * gold, 1, 1.5 * GetCommon("season_quest_complete_gem_cost"));

        // Tiers with things that the shop doesn't sell are worth more than others.
        void CheckTiers(string price, IEnumerable<(int Free, int FreeCount, int Pass, int PassCount)> tiers) =>
            Assert.InRange(
                GetCommon(price),
                1,
                tiers
                    .Select(tier => (Free: GetWorth(tier.Free, tier.FreeCount), Pass: GetWorth(tier.Pass, tier.PassCount)))
                    .Where(tier => tier is { Free: > 0, Pass: > 0 })
                    .Average(tier => tier.Free + tier.Pass)
            );

        // In gems; 0 for what the shop doesn't sell.
        double GetWorth(int item, int count) =>
            item == Item.Gem ? count
            : item == Item.Gold ? count * gold
            : tables.item.GetValue(item, false) is { category: nameof(EItemCategory.reward) } reward
                ? GetWorth(tables.reward.GetItem(reward.cvalue, Arena), count)
            : count * (tables.shop_product.FirstOrDefault(row => row.id_shop == BoxShop && row.id_item == item)?.price_cnt ?? 0);
    }

    [Fact]
    public void Boxes_hold_no_rune_that_has_all_its_levels_while_another_has_not()
    {
        var special = tables.rune.Where(static rune => rune.type == 4).ToArray(); // some of these don't grow
        var missing = special[0];
        Assert.Equal([missing], BoxRunes.Find(tables, missing.type, static _ => true, GetOwned));

        (int, int) GetOwned(int id) => id == missing.id_rune ? default : (tables.rune_lv.GetLastLevel(missing.type, tables.rune[id]), 0);
    }

    private int GetCommon(string key) => tables.common.GetInt(key);
}
