namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <content>
/// What costs money: the server opens an order, the store takes the money, the server delivers. What was paid for and not delivered isn't
/// lost: the server keeps it for the next time.
/// </content>
public sealed partial class PurchaseModel
{
    /// <summary>The player has paid for something before, and gets that first.</summary>
    private const int HasVerifiedOrders = -65573;

    private const int LeastCompletions = 3;
    private static readonly TimeSpan FirstBreak = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan LongestBreak = TimeSpan.FromSeconds(5);

    private async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseInStore(tc_shop_product product, int keyTimestamp)
    {
        var marketProductId = tableFacade.GetMarketProductId(product.id_product) ?? "";
        if (!inAppPurchaseProcessor.IsInAppPurchaseItem(marketProductId))
        {
            await systemPopup.ShowAsSid("text_notice_error_purchase_aos", ESystemPopupType.Yes);
            return default;
        }

        if (!await Confirm(product, marketProductId))
            return default;

        var reserve = new RequestShopBillingReserve(product.id_shop, product.slot, keyTimestamp);
        if (!await reserve.RequestDone())
        {
            if (reserve.Code == HasVerifiedOrders)
                await inAppPurchaseProcessor.HandleVerifiedOrders(reserve.ExtraData);
            else
                Log.Error($"-76152|Failed Reserve purchase. (ShopId : {product.id_shop}   Slot : {product.slot}");
            return default;
        }

        var (sku, orderId) = (ReadText(reserve.ExtraData, "sku"), ReadText(reserve.ExtraData, "order_id"));
        Log.Info($"[InAppPurchase] Reserve order id : {orderId},  sku : {sku}");
        if (sku.Length == 0 || orderId.Length == 0)
            return default;

        var clip = await rootCanvasPresenterFactory.Open<ClipInAppPurchaseIndicatorPresenter>(static c => c.Show());
        using (screenLock.Lock())
            try
            {
                return await PayAndReceive(product, sku, orderId, VornJsonMapper.ToJson(reserve.Header));
            }
            finally
            {
                if (clip.IsAlive())
                    clip.Hide();
            }
    }

    private async Task<bool> Confirm(tc_shop_product product, string marketProductId)
    {
        var answer = new Answer<int>(WindowShopPurchaseRefund.Cancel);
        var price = inAppPurchaseProcessor.GetPriceWithCurrencySymbol(marketProductId) ?? "";
        return await rootCanvasPresenterFactory.Open<WindowShopPurchaseRefund>(window => window.Show(product, price, answer)) is not null
            && await answer > WindowShopPurchaseRefund.Cancel;
    }

    private async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PayAndReceive(
        tc_shop_product product,
        string sku,
        string orderId,
        string header
    )
    {
        var result = await inAppPurchaseProcessor.PurchaseAsync(sku, orderId, userInfo.UserId, header);
        if (result.State == EInAppPurchaseState.Failed)
        {
            Log.Error(
                $"-76364|인앱 결제 실패 (ProductId : {sku}, OrderId : {orderId}, ErrorCode : {result.ErrorCode}, ErrorMessage : {result.ErrorMessage})"
            );
            InAppPurchaseTime.ReserveBillingInfoTime(); // the money may be gone all the same
            if (result.ErrorCode != InAppPurchaseResult.ErrorAlreadyExistPurchase)
            {
                await systemPopup.Show(TextSetter.FromRawText(result.ErrorMessage), ESystemPopupType.Yes);
                return default;
            }
        }
        else if (result.State != EInAppPurchaseState.Success)
            return default;

        InAppPurchaseTime.OnPaid();
        var delivered = await RequestPurchasedItem(orderId);
        if (delivered.Obtained is not null)
            purchaseEventLogger.LogEvent((EShopId)product.id_shop, product.slot);
        else
        {
            systemPopup.ShowAsSid("shop_product_obtain_fail", ESystemPopupType.Yes).FireAndForget();
            InAppPurchaseTime.AskAtNextEntry();
        }

        return delivered;
    }

    /// <summary>Asks for what was paid for, until the server has heard of it from the store.</summary>
    private async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> RequestPurchasedItem(string orderId)
    {
        try
        {
            var wait = FirstBreak;
            var tries = tableFacade.GetIntValueOrDefault("billing_complete_call_cnt", 0) + LeastCompletions;
            for (var i = 0; i < tries; i++, wait += TimeSpan.FromSeconds(1))
            {
                await Task.Delay(wait < LongestBreak ? wait : LongestBreak, Stage.Current.TimeProvider, ending);
                var request = new RequestShopBillingComplete(orderId) { Flag = ECustomFlag.DontHandleError }; // the player is told at the end
                if (await request.RequestDelivered())
                    return (request.GetObtained(), request.GetObtained("nklist_event_purchase"));
            }
        }
        catch (OperationCanceledException) { }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        return default;
    }

    private static string ReadText(JsonData? json, string name) => json?.GetValue(name) is { IsString: true } text ? text.GetString() : "";
}
