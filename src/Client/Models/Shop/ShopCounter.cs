namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>How often the player has bought a product since purchases of it were last counted from 0, and whether they may again.</summary>
public sealed class ShopCounter(TableFacade tableFacade, ServerResponseMap responseMap, ITimeModel timeModel) : ModelBase
{
    private const int WeekSeconds = 7 * ApiServerTime.DaySeconds;

    private readonly RMShopCounter counter = responseMap.Get<RMShopCounter>();
    private readonly RMSeasonSchedule schedule = responseMap.Get<RMSeasonSchedule>();

    public int GetPurchaseCount(int productId)
    {
        var type = FindProduct(productId)?.counter_type ?? "";
        var periods = counter
            .Container.Where(entry => entry.Key.Item1 == type && entry.Key.Item2 == productId)
            .Select(static entry => (Start: entry.Key.Item3, entry.Value.ProductCount.CurrentValue));
        var now = timeModel.GetServerUnixTimestamp();
        return Read(type) switch
        {
            EShopCounterType.total => periods.FirstOrDefault().CurrentValue,
            EShopCounterType.season => periods.FirstOrDefault(period => period.Start == schedule.StartDateLine).CurrentValue,
            EShopCounterType.daily => GetCurrent(static start => start + ApiServerTime.DaySeconds),
            EShopCounterType.weekly => GetCurrent(static start => start + WeekSeconds),
            EShopCounterType.monthly => GetCurrent(static start =>
                DateTimeOffset.FromUnixTimeSeconds(start).AddMonths(1).ToUnixTimeSeconds()
            ),
            _ => 0,
        };

        int GetCurrent(Func<int, long> getEnd) =>
            periods.FirstOrDefault(period => period.Start <= now && now < getEnd(period.Start)).CurrentValue;
    }

    public bool IsPurchasable(int productId)
    {
        if (FindProduct(productId) is { } product)
            return Read(product.counter_type) == EShopCounterType.none || GetPurchaseCount(productId) < product.purchase_limit;

        Log.Error($"-76153|[tc_shop_product] Invalid key ({productId}).");
        return false;
    }

    private static EShopCounterType Read(string counterType) =>
        Enum.TryParse<EShopCounterType>(counterType, out var type) ? type : EShopCounterType.none;

    private tc_shop_product? FindProduct(int productId) => tableFacade.GetTable<TableShopProduct>().GetValue(productId, false);
}
