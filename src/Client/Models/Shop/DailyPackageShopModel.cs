namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>One package a day. Adverts bring others, a few times.</summary>
public sealed class DailyPackageShopModel : ShopModel
{
    private readonly RMShopDaily rmShopDaily;
    private readonly RMLocalDailyCounter rmLocalDailyCounter;
    private readonly ISeasonModel seasonModel;

    public DailyPackageShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        ISeasonModel seasonModel,
        ITimeModel timeModel,
        ShopCounter shopCounter
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
    {
        rmShopDaily = serverResponseMap.Get<RMShopDaily>();
        rmLocalDailyCounter = serverResponseMap.Get<RMLocalDailyCounter>();
        this.seasonModel = seasonModel;
        MaxDailyRefreshCount = ShopRules.GetPackageRefreshes(
            tableFacade.GetIntValueOrDefault("shop_daily_refresh_cnt", 0),
            tableFacade.GetTable<TableShopProduct>().GetShopProducts(shopId)
        );
        isOpen.Value = tcShop is { open: > 0 };

        // The same package may come again on the next day.
        rmShopDaily
            .OnInitComplete.SelectMany(_ =>
                rmShopDaily.PackageProductId.CombineLatest(rmShopDaily.KeyTimestamp, static (productId, _) => productId)
            )
            .Subscribe(Offer)
            .AddToModel(this);
        timeModel.NextUserDayStartTimestamp.Skip(1).Where(rmShopDaily.IsOlderThan).Subscribe(_ => Expire()).AddToModel(this);
    }

    /// <summary>How often adverts have brought another package today.</summary>
    public ReadOnlyReactiveProperty<int> RefreshCount => rmLocalDailyCounter.RefreshDailyPkgCount;

    public int MaxDailyRefreshCount { get; set; }

    public bool CanRefreshByAd() => RefreshCount.CurrentValue < MaxDailyRefreshCount;

    /// <summary>Which package this is.</summary>
    public ReadOnlyReactiveProperty<int> ShopTimestamp => rmShopDaily.KeyTimestamp;

    /// <param name="shopTimestamp">The package that the player wants to exchange.</param>
    public Task<bool> RequestRefreshPackageByAd(string adUnit, int shopTimestamp) =>
        new RequestShopDailyPackageRefresh(adUnit, shopTimestamp).RequestDone();

    public override async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count)
    {
        if (FindProduct(slot, -76165) is not { } product)
            return default;

        var productId = product.ProductId.Value;
        if (!shopCounter.IsPurchasable(productId))
        {
            Log.Info($"Can't purchase product ({productId})");
            return default;
        }

        var key = rmShopDaily.KeyTimestamp.CurrentValue;
        var result = await purchaseModel.PurchaseAsync(ShopId, slot, count, key, product.Price.Value < 1, "");
        if (!isDisposed)
            Recount(productId);
        return result;
    }

    public override void OnConfirm() { }

    public override void ConfirmProduct(IShopProductModel productModel) { }

    private void Offer(int productId)
    {
        if (tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is not { } row)
        {
            Log.Error($"-76164|Invalid product id ({productId})");
            return;
        }

        ClearProductModels();
        var product = CreateProduct(row);
        product.PurchaseLimit.Value = row.purchase_limit;
        FillNestedItems(product, row, seasonModel.Arena.CurrentValue);
        productModels.Add(product);
        Recount(productId);
        onResetProducts.OnNext(Unit.Default);
    }
}
