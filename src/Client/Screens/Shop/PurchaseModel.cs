namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI;

/// <inheritdoc cref="IPurchaseModel"/>
public sealed partial class PurchaseModel : ModelBase, IPurchaseModel
{
    private readonly TableFacade tableFacade;
    private readonly IUserInfo userInfo;
    private readonly IGameCoinModel gameCoinModel;
    private readonly IInAppPurchaseProcessor inAppPurchaseProcessor;
    private readonly ISystemPopup systemPopup;
    private readonly IScreenLock screenLock;
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory;
    private readonly PurchaseEventLogger purchaseEventLogger;
    private readonly CancellationToken ending;

    public PurchaseModel(
        TableFacade tableFacade,
        IUserInfo userInfo,
        IGameCoinModel gameCoinModel,
        IInAppPurchaseProcessor inAppPurchaseProcessor,
        ISystemPopup systemPopup,
        IScreenLock screenLock,
        RootCanvasPresenterFactory rootCanvasPresenterFactory,
        PurchaseEventLogger purchaseEventLogger
    )
    {
        (this.tableFacade, this.userInfo, this.gameCoinModel) = (tableFacade, userInfo, gameCoinModel);
        (this.inAppPurchaseProcessor, this.systemPopup, this.screenLock) = (inAppPurchaseProcessor, systemPopup, screenLock);
        (this.rootCanvasPresenterFactory, this.purchaseEventLogger) = (rootCanvasPresenterFactory, purchaseEventLogger);
        ending = new CancellationTokenSource().CancelAndDisposeOnDispose(this).Token;
    }

    public async Task<List<ItemInfo>?> PurchaseAsync(
        int shopId,
        int slot,
        int count,
        int keyTimestamp,
        int priceId,
        int price,
        string sku
    ) =>
        priceId > 0 && !CanPay(GetCategory(priceId), price)
            ? null
            : await new RequestShopPurchase(shopId, slot, count, keyTimestamp, price < 1, "").RequestObtained();

    public async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseAsync(
        int shopId,
        int slot,
        int count,
        int keyTimestamp,
        bool free,
        string adUnit
    )
    {
        if (tableFacade.GetTable<TableShopProduct>().FindProduct(shopId, slot) is not { } product)
        {
            Log.Error($"-76150|Invalid ShopId({shopId}) or Slot({slot})");
            return default;
        }

        var category = GetCategory(product.price_id_item);
        if (category == EItemCategory.cash)
            return await PurchaseInStore(product, keyTimestamp);
        if (!CanPay(category, product.price_cnt))
            return default;

        var paidByAdvert = category == EItemCategory.ad_gold ? adUnit : "";
        var request = new RequestShopPurchase(shopId, slot, count, keyTimestamp, free, paidByAdvert);
        var obtained = await request.RequestObtained();
        if (!request.IsError)
            purchaseEventLogger.LogEvent((EShopId)shopId, slot);
        return (obtained, null);
    }

    private EItemCategory GetCategory(int itemId) => tableFacade.GetTable<TableItem>().GetItemCategory(itemId);

    /// <summary>Only coins are looked at before the server is asked.</summary>
    private bool CanPay(EItemCategory category, int price)
    {
        (string Name, int Owned)? purse = category switch
        {
            EItemCategory.gold => ("Gold", gameCoinModel.Gold.CurrentValue),
            EItemCategory.gem => ("Gem", gameCoinModel.Gem.CurrentValue),
            _ => null,
        };
        if (purse is not { } coins || coins.Owned >= price)
            return true;

        Log.Info($"Not enough {coins.Name.ToLowerInvariant()}.({coins.Name} : {coins.Owned}, Price : {price}");
        return false;
    }
}
