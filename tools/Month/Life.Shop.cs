namespace Vorn.Tiel.Month;

using Vorn.Tiel.Rules;
using Vorn.Tiel.Server;
using Vorn.Tiel.Table;

/// <content>Spending, and choosing what things become.</content>
internal sealed partial class Life
{
    private const int GoldShop = 20;
    private const int DailyShop = 30;
    private const int BoxShop = 50;
    private const int OnyxShop = 1;
    private const int BloodGemShop = 2;

    /// <summary>From so many gems on the player buys a box.</summary>
    private const int ManyGems = 400;

    /// <summary>Whoever has so many times the price buys cards for later, too.</summary>
    private const int ManyPrices = 10;

    /// <summary>Items of which one chooses what they become.</summary>
    private void Choose()
    {
        foreach (var offer in Me.Inventory.Where(item => item.Cnt > 0).ToArray())
        {
            var category = Enum.Parse<EItemCategory>(Tables.item[offer.IdItem].category);
            var choice = category switch
            {
                EItemCategory.dcard => Tables.dcard[offer.IdItem].id_item_1,
                EItemCategory.drune => Tables.drune[offer.IdItem].id_item_1,
                EItemCategory.rdcard => offer.Meta.CardIds[0],
                EItemCategory.rdrune => offer.Meta.RuneIds[0],
                _ => 0,
            };
            if (category == EItemCategory.box)
                world.Do("choices", "item/box/draft", $$"""{"id_inventory":{{offer.IdInventory}},"choices":{} }""");
            else if (choice > 0)
                world.Do("choices", $"item/{category}", $$"""{"id_inventory":{{offer.IdInventory}},"id_item":{{choice}}}""");
        }

        UseJokers();
        ChangeSpareCards();
    }

    private void UseJokers()
    {
        foreach (
            var joker in Me.Inventory.Where(item => item.Cnt > 0 && Tables.item[item.IdItem].category == $"{EItemCategory.joker}").ToArray()
        )
        foreach (var id in GetDeck().Where(id => Tables.card[id].grade == joker.IdItem % 10))
            if (
                Tables.card_lv.GetValue(Tables.card[id].grade, Me.Cards[id].Level + 1, false) is { } next
                && Math.Min(next.req_card - Me.Cards[id].Count, joker.Cnt) is > 0 and var count
            )
            {
                world.Do("choices", "card/exchangeJoker", $$"""{"id_card":{{id}},"req_cnt":{{count}}}""");
                break;
            }
    }

    /// <summary>Copies of cards that have no more levels.</summary>
    private void ChangeSpareCards()
    {
        foreach (var id in Me.Cards.Keys)
        {
            var (grade, card) = (Tables.card[id].grade, Me.Cards[id]);
            if (card.Level > 0 && Tables.card_lv.GetValue(grade, card.Level + 1, false) is null)
                while (Tables.onyx_exchange[grade] is var rate && Me.Cards[id].Count >= rate.card_cnt)
                    if (
                        !world.Do(
                            "spare cards",
                            rate.bloodgem_cnt > 0 ? "card/exchangeToBloodgem" : "card/exchangeToOnyx",
                            $$"""{"id_card":{{id}}}"""
                        )
                    )
                        break;
        }
    }

    /// <summary>The free gold for adverts, cards of the day that the deck needs, and a box when many gems lie there.</summary>
    private void Shop()
    {
        while (
            Me.ShopCounters[("daily", 20000, Calendar.LocalDay)].ProductCount < 3 && Buy("adverts", GoldShop, 1, ""","ad_unit":"shop" """)
        ) { }
        var levels = Tables.common.GetInts("shop_daily_slot_req_level");
        for (var slot = 1; slot <= ShopRules.DailySlots; slot++)
            if (
                Me.User.Level >= ShopRules.GetDailySlotLevel(levels, slot)
                && Me.ShopDaily.Products[slot] is { SoldOut: false } offer
                && Me.User.Gold >= 2 * offer.Price
                && (GetDeck().Contains(offer.ItemId) || Me.Cards[offer.ItemId].Level == 0 || Me.User.Gold >= ManyPrices * offer.Price)
            )
                Buy("cards of the day", DailyShop, slot);
        while (Me.Coin.Gem.Free >= ManyGems)
        {
            var box = Tables.shop_product.First(row =>
                row.id_shop == BoxShop && row.open_arena == Math.Max(1, Arena) && row.price_cnt == 250
            );
            if (!Buy("boxes for gems", BoxShop, box.slot))
                break;
            Boxes++;
        }

        foreach (
            var row in Tables
                .shop_product.Where(row => row.id_shop is OnyxShop or BloodGemShop && Arena >= row.open_arena)
                .OrderByDescending(row => row.price_cnt)
                .ToArray()
        )
            if (row.price_cnt <= (row.id_shop == OnyxShop ? Me.User.Onyx : Me.User.BloodGem) && row.slot > 1)
                Buy(row.id_shop == OnyxShop ? "onyx shop" : "blood gem shop", row.id_shop, row.slot);
    }

    private bool Buy(string source, int idShop, int slot, string extra = "") =>
        world.Do(
            source,
            "shop/purchase",
            $$"""{"id_shop":{{idShop}},"slot":{{slot}},"cnt":1,"key_timestamp":{{Me.ShopDaily.KeyTimestamp}}{{extra}}}"""
        );
}
