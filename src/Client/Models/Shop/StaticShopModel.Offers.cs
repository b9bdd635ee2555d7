namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <content>What is on the shelves, and for how long.</content>
public sealed partial class StaticShopModel
{
    private const int AlwaysOpenIndex = -1;

    private void OfferAlways(List<tc_shop_product> rows, int arena)
    {
        foreach (var row in rows)
        {
            var (expireTime, card) = (0, 0);
            if (tableFacade.IsBox(row.id_item))
            {
                if (tableFacade.GetBox(row.id_item) is not { } box)
                {
                    Log.Error($"-76414|Not found tc_box.({row.id_item})");
                    continue;
                }

                if (box.scheduled != 0)
                    (expireTime, card) = tableFacade.GetFeaturedCard(rmSeasonSchedule.GetSpan(), timeModel.GetServerUnixTimestamp());
            }

            var isSoldOut = !shopCounter.IsPurchasable(row.id_product);
            if (isSoldOut && tableFacade.GetTable<TableItem>().GetItemCategory(row.price_id_item) == EItemCategory.ad_gold)
                expireTime = timeModel.GetNextUserDayStartTimestamp();
            ResetAt(expireTime);

            var isLegendBox = ShopId == (int)EShopId.ShopLegendBox;
            var product = CreateProduct(row);
            product.ItemId.Value = isLegendBox
                ? tableFacade.GetBoxIdInShopItemSet(row.id_item)
                : tableFacade.GetMarketItemId(row.id_product);
            product.ItemCount.Value = GetItemCount(row);
            product.PurchaseCount.Value = shopCounter.GetPurchaseCount(row.id_product);
            product.PurchaseLimit.Value = row.purchase_limit;
            product.SoldOut.Value = isSoldOut;
            product.Index.Value = AlwaysOpenIndex;
            product.ExtraValue.Value = isLegendBox ? tableFacade.GetGachaItemId(row.id_product) : card;
            product.ExpireTime = expireTime;
            FillNestedItems(product, row, arena);
            productModels.Add(product);
        }

        if (!IsWeekly() || productModels.Count == 0)
            return;

        var (open, close) = GetWeeklyOpenCloseTimestamp();
        CountDownTo(close);
        ResetAt(close);
        isEqualAllProductsExpireTime.Value = true;
        existNewlyProduct.Value = !serverCacheModel.WeeklyTimestamps.IdList.Contains(open);
    }

    private void OfferScheduled(List<tc_shop_product> rows, int arena)
    {
        var (season, now) = (rmSeasonSchedule.GetSpan(), timeModel.GetServerUnixTimestamp());
        tc_shop_product_schedule[] plan =
        [
            .. tableFacade
                .GetTable<TableShopProductSchedule>()
                .Where(schedule => schedule.season == season.Season && rows.Exists(row => row.id_product == schedule.id_product)),
        ];
        if (plan.Length == 0)
            return;

        isEqualAllProductsExpireTime.Value = plan.All(schedule => schedule.offset_day_end == plan[0].offset_day_end);
        if (isEqualAllProductsExpireTime.Value)
            CountDownTo(season.GetWindow(plan[0]).End);

        foreach (var row in rows)
        {
            if (plan.FindCurrent(row.id_product, season, now) is not { } current)
                continue;

            var (begin, end) = season.GetWindow(current);
            var (from, to) = (TimeUtility.TimestampToLocalDateTime(begin), TimeUtility.TimestampToLocalDateTime(end));
            Log.Info($"[Schedule Shop] ({ShopId}, {row.id_product}) 상품 개시 : {from}, 상품 만료 : {to}");
            var product = CreateProduct(row);
            product.ItemId.Value = tableFacade.GetMarketItemId(row.id_product);
            product.ItemCount.Value = GetItemCount(row);
            product.PurchaseCount.Value = shopCounter.GetPurchaseCount(row.id_product);
            product.Index.Value = current.index;
            product.ExpireTime = isEqualAllProductsExpireTime.Value ? 0 : end;
            FillNestedItems(product, row, arena);
            if (!serverCacheModel.ShownScheduledShopProducts.Contains(season.Season, row.id_product, current.index))
            {
                product.IsNewly.Value = existNewlyProduct.Value = true;
                scheduledProducts.Add((season.Season, row.id_product, current.index));
            }

            productModels.Add(product);
        }

        foreach (var schedule in plan)
        {
            var (begin, end) = season.GetWindow(schedule);
            ResetAt(begin);
            ResetAt(end);
        }

        if (nextReset < int.MaxValue)
            Log.Info($"[Schedule Shop] 스케쥴상점({ShopId})이 갱신될 시간 : {TimeUtility.TimestampToLocalDateTime(nextReset)}");
    }

    private void CountDownTo(int end)
    {
        var left = end - timeModel.GetServerUnixTimestamp();
        if (left <= 0)
            return;

        ExpireTimer = SharedCountdown.Start(left, countdown);
        expireTimestamp.Value = end;
    }
}
