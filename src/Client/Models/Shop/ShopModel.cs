namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>Base of all shops. Each decides what it offers, and how that is bought.</summary>
public abstract partial class ShopModel : ModelBase, IShopModel
{
    private const int MostRequests = 5;
    private static readonly TimeSpan RequestBreak = TimeSpan.FromSeconds(1);

    protected readonly TableFacade tableFacade;
    protected readonly ServerResponseMap serverResponseMap;
    protected readonly IPurchaseModel purchaseModel;
    protected readonly ShopCounter shopCounter;

    /// <summary>The shop's own row; none for a shop that the tables don't know, which stays closed.</summary>
    protected readonly tc_shop? tcShop;

    protected readonly ReactiveList<IShopProductModel> productModels = [];
    protected readonly ReactiveProperty<bool> isOpen = new(true);
    protected readonly ReactiveProperty<bool> existNewlyProduct = new();
    protected readonly Subject<Unit> onResetProducts = new();

    protected ShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        ShopCounter shopCounter
    )
    {
        (ShopId, this.tableFacade, this.serverResponseMap) = (shopId, tableFacade, serverResponseMap);
        (this.purchaseModel, this.shopCounter) = (purchaseModel, shopCounter);
        tcShop = tableFacade.GetTable<TableShop>().GetValue(shopId, false);
        if (tcShop is null)
        {
            isOpen.Value = false;
            Log.Error($"-76512|Not found tc_shop. ({shopId})");
            return;
        }

        serverResponseMap.Get<RMShopCounter>().Container.OnAdd.Subscribe(added => Recount(added.Key.Item2)).AddToModel(this);
    }

    public int ShopId { get; }

    public ReadOnlyReactiveProperty<bool> IsOpen => isOpen;

    public IReadOnlyReactiveList<IShopProductModel> ProductModels => productModels;

    public ReadOnlyReactiveProperty<bool> ExistNewlyProduct => existNewlyProduct;

    public Observable<Unit> OnResetProducts => onResetProducts;

    public abstract Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count);

    /// <summary>The player has left the shop.</summary>
    public abstract void OnConfirm();

    public abstract void ConfirmProduct(IShopProductModel productModel);

    protected void ClearProductModels()
    {
        foreach (var product in productModels)
            (product as IDisposable)?.Dispose();
        productModels.Clear();
    }

    /// <summary>Asks the server what this shop offers, as its last offer is over.</summary>
    protected async Task<bool> RequestShopGetInfo() =>
        await this.Insist(MostRequests, RequestBreak, () => new RequestShopGetInfo([ShopId]).InBackground()) is not null && !isDisposed;

    protected override void OnDispose()
    {
        ClearProductModels();
        productModels.Dispose();
        isOpen.Dispose();
        existNewlyProduct.Dispose();
        onResetProducts.Dispose();
    }
}
