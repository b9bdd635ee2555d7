namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <content>The shop. Nobody pays real money here: an order that was reserved counts as paid.</content>
internal sealed partial class PlayerApi
{
    private const int DailyShop = 30;
    private const int DailyPackageShop = 70;
    private const int EmoteShop = 80;
    private const int MaxCount = 100;

    protected override ApiAnswer ShopGetInfo(List<int> listIdShop)
    {
        foreach (var record in new[] { "shop_daily", "shop_popup", "shop_counter" })
            Records.Tell(record);
        return answer;
    }

    protected override ApiAnswer ShopPurchase(int idShop, int slot, int cnt, int keyTimestamp, bool free, string? adUnit)
    {
        if (cnt is < 1 or > MaxCount)
            return Refuse(ApiCode.NotPossible);
        if (idShop == DailyShop)
            return BuyOfTheDay(slot, keyTimestamp);

        if (FindProduct(idShop, slot) is not { } product || !IsSold(product, cnt))
            return Refuse(ApiCode.NotPossible);

        var category = Enum.Parse<EItemCategory>(Tables.item[product.price_id_item].category);
        var isAdvert = category == EItemCategory.ad_gold;
        if (category == EItemCategory.cash || isAdvert && string.IsNullOrEmpty(adUnit))
            return Refuse(ApiCode.NotPossible);
        if (!isAdvert && !Pay(product.price_id_item, product.price_cnt * cnt))
            return Refuse(ApiCode.NotEnough);

        return Deliver(product, cnt);
    }

    protected override ApiAnswer ShopBillingReserve(int idShop, int slot, int keyTimestamp)
    {
        if (FindProduct(idShop, slot) is not { } product || !IsSold(product, 1) || string.IsNullOrEmpty(product.sku))
            return Refuse(ApiCode.NotPossible);

        var order = Guid.NewGuid().ToString("N");
        player.Notes[$"orders.{order}"] = product.id_product;
        answer.ExtraData["order_id"] = order;
        answer.ExtraData["sku"] = product.sku;
        return answer;
    }

    protected override ApiAnswer ShopBillingComplete(string? orderId)
    {
        if (orderId is null || orderId.Contains('.') || player.Notes[$"orders.{orderId}"] is not (> 0 and var idProduct))
            return Refuse(ApiCode.NotPossible);

        player.Notes.Set($"orders.{orderId}", null);
        return Deliver(Tables.shop_product[idProduct], 1);
    }

    protected override ApiAnswer ShopBillingInfo()
    {
        answer.ExtraData["verified_order"] = new JsonData(JsonType.Array);
        return answer;
    }

    protected override ApiAnswer ShopDailyRefresh(string? adUnit)
    {
        if (Records["last_timestamp.shop_daily_refresh"] + Common.GetInt("shop_daily_refresh_cooltime") > Now)
            return Refuse(ApiCode.NotPossible);

        Records["last_timestamp.shop_daily_refresh"] = Now;
        Progress.Add("ad_shop_change", 1);
        Calendar.FillDailyShop();
        return answer;
    }

    protected override ApiAnswer ShopDailyPackageRefresh(string? adUnit, int keyTimestamp)
    {
        if (keyTimestamp != Records["shop_daily.key_timestamp"] || Records["local_daily_counter.shop_daily_pkg_refresh"] > 0)
            return Refuse(ApiCode.NotPossible);

        Records["local_daily_counter.shop_daily_pkg_refresh"]++;
        Records["last_timestamp.shop_daily_pkg_refresh"] = Now;
        Calendar.DrawPackage();
        return answer;
    }

    protected override ApiAnswer ShopBillingExpire(string? orderId)
    {
        if (orderId is not null && !orderId.Contains('.') && player.Notes.Find($"orders.{orderId}") is not null)
            player.Notes.Set($"orders.{orderId}", null);
        return answer;
    }

    /// <summary>What the coupon is worth comes by mail. Each is good for one letter.</summary>
    protected override ApiAnswer UseCoupon(string? idCoupon)
    {
        if (
            server.Content.Coupons.GetValueOrDefault(idCoupon?.Trim() ?? "") is not { } coupon
            || coupon.GetInt("end_time_u") is > 0 and var end && end < Now
        )
            return Refuse(ApiCode.NoSuchCoupon);

        var used = $"coupons.{coupon["id_coupon"]!.GetString()}";
        if (player.Notes[used] > 0)
            return Refuse(ApiCode.NotPossible);

        player.Notes[used] = 1;
        server.Post.Send(player, coupon.GetInt("id_mail_template"), coupon["items"]!);
        return answer;
    }

    /// <summary>Tickets cost more with every purchase of a day; adverts give a few for nothing.</summary>
    protected override ApiAnswer GameTicketCharge(EGameModeGroup gameModeGroup, string? adUnit)
    {
        if (
            Tables.game_mode_group.GetValue($"{gameModeGroup}", false) is not { ticket_cnt_basis: > 0 } group
            || Records.Find("list_game_ticket", row => row["game_mode_group"]!.GetString() == group.game_mode_group) is not { } ticket
        )
            return Refuse(ApiCode.NotPossible);

        var isAdvert = !string.IsNullOrEmpty(adUnit);
        var counter = $"local_daily_counter.game_ticket_{(isAdvert ? "ad" : "cost")}_charge_cnt";
        if (isAdvert && Records[counter] >= Common.GetInt("ticket_charge_ads_limit_cnt"))
            return Refuse(ApiCode.NotPossible);

        var costs = group.ticket_charge_cost.Split(';').Select(cost => int.Parse(cost, CultureInfo.InvariantCulture)).ToArray();
        if (!isAdvert && !Pay(Item.Gem, costs[Math.Min(Records[counter], costs.Length - 1)]))
            return Refuse(ApiCode.NotEnough);

        Records[counter]++;
        var changed = Records.Copy(ticket)!;
        changed["ticket"] = ticket.GetInt("ticket") + 1;
        Records.Put("list_game_ticket", changed);
        return answer;
    }

    private ApiAnswer BuyOfTheDay(int slot, int keyTimestamp)
    {
        if (
            keyTimestamp != Records["shop_daily.key_timestamp"]
            || Records[$"shop_daily.id_item_0{slot}"] == 0
            || Records[$"shop_daily.sold_0{slot}"] > 0
        )
            return Refuse(ApiCode.NotPossible);
        if (!Pay(Records[$"shop_daily.price_id_item_0{slot}"], Records[$"shop_daily.price_cnt_0{slot}"]))
            return Refuse(ApiCode.NotEnough);

        Records[$"shop_daily.sold_0{slot}"] = 1;
        Progress.Add("buy_daily_shop", 1);
        return Claim(Records[$"shop_daily.id_item_0{slot}"], Records[$"shop_daily.cnt_0{slot}"]);
    }

    /// <summary>What lies in a place of a shop for this player today.</summary>
    private tc_shop_product? FindProduct(int idShop, int slot) =>
        idShop switch
        {
            DailyPackageShop => Tables.shop_product.GetValue(Records["shop_daily.pkg_id_product"], false),
            EmoteShop => Records.GetText("shop_daily.emote_pool").Split(';').ElementAtOrDefault(slot - 1) is { Length: > 0 } id
                ? Tables.shop_product.GetValue(int.Parse(id, CultureInfo.InvariantCulture), false)
                : null,
            _ => Tables
                .shop_product.Where(row => row.id_shop == idShop && row.slot == slot && row.open > 0 && row.open_arena <= Belongings.Arena)
                .MaxBy(row => row.open_arena),
        };

    private bool IsSold(tc_shop_product product, int count) =>
        product.counter_type == "none" || Records[GetCounter(product)] + count <= product.purchase_limit;

    private string GetCounter(tc_shop_product product) =>
        $"shop_counter.p|{product.counter_type}|{product.id_product}|{Calendar.GetPeriod(product.counter_type)}.product_cnt";

    private ApiAnswer Deliver(tc_shop_product product, int count)
    {
        if (product.counter_type != "none")
            Records[GetCounter(product)] += count;
        if (product.id_shop == EmoteShop)
            Progress.Add("buy_emote", count);

        // Boxes of the shop are opened at once.
        return Tables.box.GetValue(product.id_item, false) is null
            ? Claim(product.id_item, product.cnt * count)
            : Receive([.. Enumerable.Range(0, product.cnt * count).SelectMany(_ => Belongings.OpenBox(product.id_item))]);
    }
}
