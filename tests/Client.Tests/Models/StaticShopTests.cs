namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;

/// <summary>Shops whose goods stand in the tables: which of them are on the shelves, and when.</summary>
public sealed class StaticShopTests : ModelTest, IPurchaseModel
{
    private const int Day = 86_400;
    private const int LegendBoxes = 51;
    private const int Monday = 1_699_833_600;

    private readonly SeasonScheduleModel season;

    public StaticShopTests()
    {
        SetTime(Monday);
        season = new SeasonScheduleModel(Records, Tables, Time);
        _ = Cache;
        Tell(
            """{"user":{"id_user":7,"tz_offset_sec":0},"list_client_cache":{"@load":[]},"season":{"p|1":{"id_band":1},"p|2":{"id_band":1}}}"""
        );
        BeginSeason(1);
    }

    [Theory]
    [InlineData("1;3;5", "0-1 2-3 4-5", 4)]
    [InlineData("6;7;1", "0-1 5-7", 5)]
    [InlineData("0;x;2", "1-2 6-7", 6)]
    public void Days_in_a_row_are_one_opening_but_a_week_ends_on_Sunday(string weekdays, string openings, int next)
    {
        Tables.GetTable<TableShop>()[LegendBoxes].open_weekday = weekdays;
        var shop = Open(LegendBoxes);
        Assert.Equal(
            openings,
            string.Join(
                ' ',
                shop.GetThisWeekOpenCloseTimes()!.Select(time => $"{(time.Open - Monday) / Day}-{(time.Close - Monday) / Day}")
            )
        );

        SetTime(Monday + 3 * Day + 1); // Thursday
        Assert.Equal((false, Monday + next * Day), (shop.IsOpen.CurrentValue, shop.GetNextWeeklyOpenTimestamp()));
        SetTime(Monday + next * Day);
        Assert.Equal((true, true, 1), (shop.IsOpen.CurrentValue, shop.ExistNewlyProduct.CurrentValue, shop.ProductModels.Count));
        shop.OnConfirm();
        Assert.False(shop.ExistNewlyProduct.CurrentValue);
    }

    [Fact]
    public void A_product_waits_until_the_one_before_it_is_sold_out()
    {
        var products = Tables.GetTable<TableShopProduct>();
        (products[10001].counter_type, products[10001].purchase_limit) = ("total", 1);
        products[10002].open_id_product = 10001;
        var shop = Open((int)EShopId.ShopGem);
        Assert.Equal([1, 3, 4, 5, 6], Slots(shop));
        Run(shop.PurchaseProduct(1, 1));
        Assert.Equal([2, 3, 4, 5, 6], Slots(shop));
        Assert.Equal(default, Run(shop.PurchaseProduct(1, 1)));
    }

    [Fact]
    public void A_seasons_plan_decides_what_is_sold_and_each_offer_is_new_once()
    {
        var products = Tables.GetTable<TableShopProduct>();
        (products[90002].open_id_product, products[90003].open) = (0, 0);
        foreach (var row in Tables.GetTable<TableShopProductSchedule>())
            (row.offset_day_begin, row.offset_day_end) = row.id_product == 90001 ? (0, 21) : (7, 0); // one after the other
        var shop = Open((int)EShopId.ShopSchedule);
        Assert.Equal(
            (1, Monday + 7 * Day, false),
            (Slots(shop).Single(), shop.ProductModels[0].ExpireTime, shop.IsEqualAllProductsExpireTime.CurrentValue)
        );
        shop.ConfirmProduct(shop.ProductModels[0]);
        Assert.False(shop.ExistNewlyProduct.CurrentValue || Open((int)EShopId.ShopSchedule).ExistNewlyProduct.CurrentValue);

        var fillings = 0;
        using (shop.OnResetProducts.Subscribe(_ => fillings++))
            SetTime(Monday + 7 * Day);
        Assert.Equal((2, true, 1), (Slots(shop).Single(), shop.ProductModels[0].IsNewly.CurrentValue, fillings));
        SetTime(Monday + 28 * Day);
        BeginSeason(2);
        Assert.Equal((1, true), (Slots(shop).Single(), shop.ProductModels[0].IsNewly.CurrentValue));
    }

    Task<List<ItemInfo>?> IPurchaseModel.PurchaseAsync(
        int shopId,
        int slot,
        int count,
        int keyTimestamp,
        int priceId,
        int price,
        string sku
    ) => throw new NotSupportedException();

    Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> IPurchaseModel.PurchaseAsync(
        int shopId,
        int slot,
        int count,
        int keyTimestamp,
        bool free,
        string adUnit
    )
    {
        var product = Tables.GetTable<TableShopProduct>().First(row => row.id_shop == shopId && row.slot == slot);
        Tell($$"""{"shop_counter":{"p|{{product.counter_type}}|{{product.id_product}}|0":{"product_cnt":{{count}} } } }""");
        return Task.FromResult<(List<ItemInfo>?, List<ItemInfo>?)>(([], null));
    }

    private static IEnumerable<int> Slots(StaticShopModel shop) => shop.ProductModels.Select(static product => product.Slot);

    private StaticShopModel Open(int shopId) =>
        new(shopId, Tables, Records, Cache, this, season, Time, new ShopCounter(Tables, Records, Time), false);

    private void BeginSeason(int id) =>
        Tell(
            $$"""{"season_schedule":{"season":{{id}},"start_dateline":{{Monday + (id - 1) * 28 * Day}},"next_dateline":{{Monday + id * 28 * Day}} } }"""
        );
}
