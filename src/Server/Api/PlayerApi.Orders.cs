namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;

/// <content>
/// What costs money. An order is opened, paid for in the store, and delivered. It stays here until the next one, so that whoever asks again
/// because the answer was lost hears what it brought, and gets nothing twice.
/// </content>
internal sealed partial class PlayerApi
{
    private const string Paid = "paid";
    private const string Delivered = "delivered";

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
        player.Notes.Set("orders", new JsonData { [order] = new JsonData { ["id_product"] = product.id_product } });
        answer.ExtraData["order_id"] = order;
        answer.ExtraData["sku"] = product.sku;
        return answer;
    }

    protected override ApiAnswer ShopBillingPay(string? orderId)
    {
        if (FindOrder(orderId) is null)
            return Refuse(ApiCode.NotPossible);

        player.Notes[$"orders.{orderId}.{Paid}"] = 1;
        return answer;
    }

    protected override ApiAnswer ShopBillingComplete(string? orderId)
    {
        if (FindOrder(orderId) is not { } order)
            return Refuse(ApiCode.NotPossible);
        if (!order.TryGetMember(Paid, out _))
            return Refuse(ApiCode.NotPaidYet);

        if (order.GetValue(Delivered) is { } delivered)
        {
            foreach (var (name, items) in delivered.Members)
                answer.ExtraData[name] = Records.Copy(items);
            return answer;
        }

        var product = Tables.shop_product[order.GetInt("id_product")];
        Deliver(product, 1);
        AddEventBonus(product);
        player.Notes.Set($"orders.{orderId}.{Delivered}", Records.Copy(answer.ExtraData));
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
        if (FindOrder(orderId) is { } order && !order.TryGetMember(Paid, out _))
            player.Notes.Set("orders", new JsonData(JsonType.Object));
        return answer;
    }

    private JsonData? FindOrder(string? orderId) =>
        !string.IsNullOrEmpty(orderId) && player.Notes.Find("orders") is { } orders ? orders.GetValue(orderId) : null;

    /// <summary>Orders that were paid for and not delivered.</summary>
    private JsonData GetPaidOrders()
    {
        var paid = new JsonData(JsonType.Array);
        foreach (var (id, order) in player.Notes.Find("orders")?.Members.ToArray() ?? [])
            if (order!.TryGetMember(Paid, out _) && !order.TryGetMember(Delivered, out _))
                paid.Add(new JsonData { ["order_id"] = id, ["id_product"] = order.GetInt("id_product") });
        return paid;
    }

    /// <summary>The event that runs for a player adds something to one purchase, and the next event begins.</summary>
    private void AddEventBonus(tc_shop_product product)
    {
        var offer = Tables
            .event_purchase.Where(row => row.bool_open == 1 && Records.Find($"event_purchase.p|{row.id_event_purchase}") is null)
            .MinBy(row => row.id_event_purchase);
        if (offer is null || offer.id_shop != product.id_shop)
            return;

        Records[$"event_purchase.p|{offer.id_event_purchase}.cnt"] = 1;
        var bonus = new JsonData(JsonType.Array);
        foreach (var item in Belongings.Give(offer.id_item, offer.cnt))
            bonus.Add(item);
        answer.ExtraData["nklist_event_purchase"] = bonus;
    }
}
