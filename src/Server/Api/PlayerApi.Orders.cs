namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>
/// What costs money. An order is opened, paid for in the store, and delivered. It stays here until the next one, so that whoever asks again
/// because the answer was lost hears what it brought, and gets nothing twice.
/// </content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer ShopBillingReserve(int idShop, int slot, int keyTimestamp)
    {
        if (GetPaidOrders() is { Count: > 0 } paid)
        {
            var first = Refuse(ApiCode.OrdersWait);
            first.ExtraData["verified_order"] = paid;
            return first;
        }

        if (
            Shops.Find(idShop, slot, keyTimestamp) is not { } product
            || !Shops.IsAvailable(product, 1)
            || string.IsNullOrEmpty(product.sku)
        )
            return Refuse(ApiCode.NotPossible);

        var order = Guid.NewGuid().ToString("N");
        player.Notes.Orders.Clear();
        player.Notes.Orders[order].ProductId = product.id_product;
        answer.ExtraData["order_id"] = order;
        answer.ExtraData["sku"] = product.sku;
        return answer;
    }

    protected override ApiAnswer ShopBillingPay(string? orderId)
    {
        if (FindOrder(orderId) is not { } order)
            return Refuse(ApiCode.NotPossible);

        order.Paid = true;
        return answer;
    }

    protected override ApiAnswer ShopBillingComplete(string? orderId)
    {
        if (FindOrder(orderId) is not { } order)
            return Refuse(ApiCode.NotPossible);
        if (!order.Paid)
            return Refuse(ApiCode.NotPaidYet);

        if (order.Delivered is { } delivered)
        {
            foreach (var (name, items) in delivered.Members)
                answer.ExtraData[name] = RecordPlace.Copy(items);
            return answer;
        }

        var (product, gems) = (Tables.shop_product[order.ProductId], player.Coin.Gem);
        var earned = gems.Free;
        Deliver(product, 1);
        (gems.Paid, gems.Free) = (gems.Paid + gems.Free - earned, earned);
        AddEventBonus(product);
        order.Delivered = RecordPlace.Copy(answer.ExtraData);
        return answer;
    }

    protected override ApiAnswer ShopBillingInfo()
    {
        answer.ExtraData["verified_order"] = GetPaidOrders();
        return answer;
    }

    /// <summary>What was paid for can't be given up.</summary>
    protected override ApiAnswer ShopBillingExpire(string? orderId)
    {
        if (FindOrder(orderId) is { } order && !order.Paid)
            player.Notes.Orders.Clear();
        return answer;
    }

    private OrderRecord? FindOrder(string? orderId) =>
        !string.IsNullOrEmpty(orderId) && player.Notes.Orders.Contains(orderId) ? player.Notes.Orders[orderId] : null;

    /// <summary>Orders that were paid for and not delivered.</summary>
    private JsonData GetPaidOrders() =>
        RecordPlace.ToArray(
            from id in player.Notes.Orders.Keys
            let order = player.Notes.Orders[id]
            where order.Paid && order.Delivered is null
            select new JsonData { ["order_id"] = id, ["id_product"] = order.ProductId }
        );

    /// <summary>The event that runs for a player adds something to one purchase, and the next event begins.</summary>
    private void AddEventBonus(tc_shop_product product)
    {
        if (Tables.event_purchase.FindNext(player.EventPurchases.Contains) is not { } offer || offer.id_shop != product.id_shop)
            return;

        player.EventPurchases[offer.id_event_purchase].Count = 1;
        answer.ExtraData["nklist_event_purchase"] = ToArray(Belongings.Give(offer.id_item, offer.cnt));
    }
}
