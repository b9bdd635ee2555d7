namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>What the store sells.</summary>
/// <param name="ProductId">The store's name for it.</param>
/// <param name="Price">As the store writes it, with its currency.</param>
public sealed record InAppPurchaseItem(string ProductId, string Price, string CurrencyCode, string Title);

/// <inheritdoc cref="IInAppPurchaseProcessor"/>
public sealed class InAppPurchaseProcessor : ModelBase, IInAppPurchaseProcessor
{
    private readonly List<InAppPurchaseItem> iapItems = [];
    private readonly IPortalService portal;
    private readonly TableFacade tableFacade;
    private readonly IUserInfo userInfo;
    private readonly ISystemPopup systemPopup;
    private readonly PurchaseEventLogger purchaseEventLogger;
    private readonly IRewardSequenceProcessor? rewardSequenceProcessor;

    public InAppPurchaseProcessor(
        IPortalService portal,
        TableFacade tableFacade,
        IUserInfo userInfo,
        ISystemPopup systemPopup,
        PurchaseEventLogger purchaseEventLogger,
        IRewardSequenceProcessor? rewardSequenceProcessor = null
    )
    {
        (this.portal, this.tableFacade, this.userInfo, this.systemPopup) = (portal, tableFacade, userInfo, systemPopup);
        (this.purchaseEventLogger, this.rewardSequenceProcessor) = (purchaseEventLogger, rewardSequenceProcessor);
        InitInAppItems();
    }

    public string? GetPriceWithCurrencySymbol(string sku) => iapItems.Find(item => item.ProductId == sku)?.Price;

    public bool IsInAppPurchaseItem(string sku) => iapItems.Exists(item => item.ProductId == sku);

    public async Task<InAppPurchaseResult> PurchaseAsync(string productId, string orderId, int userId, string etc)
    {
        Log.Info($"[InAppPurchaseProcessor] Product Id : {productId} , Order Id : {orderId}, User Id : {userId}");
        var result = new InAppPurchaseResult();
        PortalPurchase? told = null;
        var server = ApiServerAddress.GameServerAddress ?? "";
        var player = userId.ToString(CultureInfo.InvariantCulture);
        portal.Purchase(productId, orderId, server, player, etc, purchase => told = purchase);

        // The store may answer on any thread, and as late as it likes.
        while (told is null)
            await Stage.Current.NextFrame();

        Log.Info($"[IAP] Result State : {told.Result}");
        switch (told)
        {
            case { Result: EPortalPurchaseResult.Success, Product: var product }:
                Log.Info($"[IAP] {product?.ProductId}, {product?.Title}, {product?.Price}, {product?.CurrencyCode}");
                (result.ProductId, result.ProductName) = (product?.ProductId ?? productId, product?.Title ?? "");
                result.State = EInAppPurchaseState.Success;
                break;
            case { Result: EPortalPurchaseResult.Cancelled }:
                result.State = EInAppPurchaseState.Cancel;
                break;
            default:
                Log.Info($"[IAP] Failed code : {told.ErrorCode}");
                Log.Info($"[IAP] Failed message : {told.ErrorMessage}");
                (result.ErrorCode, result.ErrorMessage, result.State) = (told.ErrorCode, told.ErrorMessage, EInAppPurchaseState.Failed);
                break;
        }

        return result;
    }

    public async Task ProcessVerifiedOrders()
    {
        InAppPurchaseTime.BeginFor(userInfo.UserId);
        if (InAppPurchaseTime.NextBillingInfoTime >= ApiServerTime.GetServerUnixTimestamp())
            return;

        var request = new RequestShopBillingInfo().InBackground();
        if (await request.RequestDone() && await HandleVerifiedOrders(request.ExtraData))
            InAppPurchaseTime.ClearBillingInfoTime();
        else
            InAppPurchaseTime.ReserveBillingInfoTime();
    }

    public async Task<bool> HandleVerifiedOrders(JsonData? jsonExtraData)
    {
        foreach (var (orderId, productId) in GetVerifiedOrders(jsonExtraData))
        {
            if (tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is not { } product)
                Log.Error($"-76149|[ProcessVerifiedOrderIds] Invalid product id ({productId})");
            else if (!await Deliver(orderId, product))
                return false;
        }

        return true;
    }

    private void InitInAppItems()
    {
        if (portal.GetProducts() is not { } products)
        {
            Log.Error("-76148|Portal.getPurchaseItems is NULL.");
            return;
        }

        if (products.Count == 0)
            Log.Error("-76356|Portal.getPurchaseItems count is 0.");
        foreach (var product in products)
        {
            Log.Debug($"[IAP] {product}");
            iapItems.Add(new InAppPurchaseItem(product.ProductId, product.PriceWithCurrency, product.CurrencyCode, product.Title));
        }
    }

    /// <returns>Those that could be read.</returns>
    private static List<(string OrderId, int ProductId)> GetVerifiedOrders(JsonData? jsonExtraData)
    {
        List<(string, int)> orders = [];
        try
        {
            var list = jsonExtraData?.GetValue("verified_order") ?? throw new JsonException("There is no verified_order");
            foreach (var order in list.IsArray ? list.Items.Where(static order => order is { IsObject: true }) : [])
            {
                var (orderId, productId) = (order!["order_id"]!.GetString(), order["id_product"]!.GetInt());
                Log.Info($"Verified Order Id : {orderId}");
                Log.Info($"Verified Product Id : {productId}");
                orders.Add((orderId, productId));
            }
        }
        catch (Exception e)
        {
            Log.Error($"-76497|{e}");
        }

        return orders;
    }

    private async Task<bool> Deliver(string orderId, tc_shop_product product)
    {
        await systemPopup.Show(
            setter => setter.SetTextFormat("failed_obtain_reward_info", setter.GetOrErrorString(product.sid_name)),
            ESystemPopupType.Yes
        );
        var request = new RequestShopBillingComplete(orderId);
        if (!await request.RequestDelivered())
        {
            Log.Error("-76498|[ProcessVerifiedOrderIds] - \"shop/billing/complete\" API Failed.");
            return false;
        }

        purchaseEventLogger.LogEvent((EShopId)product.id_shop, product.slot);
        if (rewardSequenceProcessor is not null && request.GetObtained() is { } obtained)
            await rewardSequenceProcessor.PlayRewardSequence(obtained);
        return true;
    }
}
