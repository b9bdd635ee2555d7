namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <content>The shop, as far as nobody pays real money.</content>
internal sealed partial class PlayerApi
{
    private const int DailyShop = 30;
    private const int EmoteShop = 80;
    private const int MaxCount = 100;

    private Shops Shops => field ??= new Shops(player, Tables, Calendar, Now);

    protected override ApiAnswer ShopGetInfo(List<int> listIdShop)
    {
        player.ShopDaily.Tell();
        player.ShopOffers.Tell();
        player.ShopCounters.Tell();
        return answer;
    }

    protected override ApiAnswer ShopPurchase(int idShop, int slot, int cnt, int keyTimestamp, bool free, string? adUnit)
    {
        if (cnt is < 1 or > MaxCount)
            return Refuse(ApiCode.NotPossible);
        if (idShop == DailyShop)
            return BuyOfTheDay(slot, keyTimestamp);

        if (Shops.Find(idShop, slot, keyTimestamp) is not { } product || !Shops.IsAvailable(product, cnt))
            return Refuse(ApiCode.NotPossible);

        var category = Enum.Parse<EItemCategory>(Tables.item[product.price_id_item].category);
        var isAdvert = category == EItemCategory.ad_gold;
        if (category == EItemCategory.cash || isAdvert && (cnt > 1 || !IsWatched(adUnit)))
            return Refuse(ApiCode.NotPossible);
        if (!isAdvert && !Pay(product.price_id_item, product.price_cnt * cnt))
            return Refuse(ApiCode.NotEnough);

        return Deliver(product, cnt);
    }

    protected override ApiAnswer ShopDailyRefresh(string? adUnit, int keyTimestamp)
    {
        if (
            !IsWatched(adUnit)
            || keyTimestamp != player.ShopDaily.KeyTimestamp
            || player.LastTimestamp.ShopDailyRefreshTimeU + Common.GetInt("shop_daily_refresh_cooltime") > Now
        )
            return Refuse(ApiCode.NotPossible);

        player.LastTimestamp.ShopDailyRefreshTimeU = Now;
        Progress.Add("ad_shop_change", 1);
        Shops.DrawGoods();
        return answer;
    }

    protected override ApiAnswer ShopDailyPackageRefresh(string? adUnit, int keyTimestamp)
    {
        if (
            !IsWatched(adUnit)
            || keyTimestamp != player.ShopDaily.KeyTimestamp
            || player.LocalDailyCounter.RefreshDailyPkgCount >= Shops.PackageRefreshes
        )
            return Refuse(ApiCode.NotPossible);

        player.LocalDailyCounter.RefreshDailyPkgCount++;
        player.LastTimestamp.ShopDailyPackageRefreshTimeU = Now;
        Shops.DrawPackage();
        return answer;
    }

    /// <summary>What the coupon is worth comes by mail, a letter for each thing. It is good once.</summary>
    protected override ApiAnswer UseCoupon(string? idCoupon)
    {
        if (
            server.Content.Coupons.GetValueOrDefault(idCoupon?.Trim() ?? "") is not { } coupon
            || coupon.GetInt("end_time_u") is > 0 and var end && end < Now
        )
            return Refuse(ApiCode.NoSuchCoupon);

        var id = coupon["id_coupon"]!.GetString();
        if (player.Notes.Coupons[id] > 0)
            return Refuse(ApiCode.NotPossible);

        player.Notes.Coupons[id] = 1;
        foreach (var item in coupon["items"]!.Items)
            server.Post.Send(player, coupon.GetInt("id_mail_template"), [new ObtainedRecord(item!)]);
        return answer;
    }

    /// <summary>Gems refill all tickets, for more with every time of a day; an advert brings one for nothing.</summary>
    protected override ApiAnswer GameTicketCharge(EGameModeGroup gameModeGroup, string? adUnit)
    {
        if (
            Tables.game_mode_group.GetValue($"{gameModeGroup}", false) is not { ticket_cnt_basis: > 0 } group
            || player.FindTicket(group.game_mode_group) is not { } held
        )
            return Refuse(ApiCode.NotPossible);

        var counter = player.LocalDailyCounter;
        if (!string.IsNullOrEmpty(adUnit))
        {
            if (!IsWatched(adUnit) || counter.GameTicketAdChargeCount >= Common.GetInt("ticket_charge_ads_limit_cnt"))
                return Refuse(ApiCode.NotPossible);

            counter.GameTicketAdChargeCount++;
            held.Ticket++;
            return answer;
        }

        var most = player.GetMostTickets(group);
        if (held.Ticket >= most)
            return Refuse(ApiCode.NotPossible);
        if (!Pay(Item.Gem, group.GetTicketCost(counter.GameTicketCostChargeCount)))
            return Refuse(ApiCode.NotEnough);

        counter.GameTicketCostChargeCount++;
        (held.Bought, held.Ticket) = (held.Bought + most - held.Ticket, most);
        return answer;
    }

    private ApiAnswer BuyOfTheDay(int slot, int keyTimestamp)
    {
        if (
            slot is < 1 or > ShopRules.DailySlots
            || player.User.Level < ShopRules.GetDailySlotLevel(Common.GetInts("shop_daily_slot_req_level"), slot)
        )
            return Refuse(ApiCode.NotPossible);

        var product = player.ShopDaily.Products[slot];
        if (keyTimestamp != player.ShopDaily.KeyTimestamp || product.ItemId == 0 || product.SoldOut)
            return Refuse(ApiCode.NotPossible);
        if (!Pay(product.PriceId, product.Price))
            return Refuse(ApiCode.NotEnough);

        product.SoldOut = true;
        Progress.Add("buy_daily_shop", 1);
        return Claim(product.ItemId, product.ItemCount);
    }

    private ApiAnswer Deliver(tc_shop_product product, int count)
    {
        Shops.Count(product, count);
        if (product.id_shop == EmoteShop)
            Progress.Add("buy_emote", count);

        // Boxes of the shop are opened at once.
        if (Tables.box.GetValue(product.id_item, false) is not null)
            return Receive([.. Enumerable.Range(0, product.cnt * count).SelectMany(_ => Belongings.OpenBox(product.id_item))]);

        Claim(product.id_item, product.cnt * count);
        if (Clan is { } clan)
            OfferGold(clan);
        return answer;
    }
}
