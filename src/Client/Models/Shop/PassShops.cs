namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Shops that only show passes. Their windows buy them from <see cref="IPassPurchaseModel"/>.</summary>
public abstract class PassDisplayShopModel(
    int shopId,
    TableFacade tableFacade,
    ServerResponseMap serverResponseMap,
    IPurchaseModel purchaseModel,
    ShopCounter shopCounter
) : ShopModel(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
{
    public sealed override Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count) =>
        Task.FromResult<(List<ItemInfo>?, List<ItemInfo>?)>(default);

    public sealed override void OnConfirm() { }

    public sealed override void ConfirmProduct(IShopProductModel productModel) { }
}

/// <summary>The season's pass, then its upgrade, then nothing.</summary>
public sealed class PassShopModel : PassDisplayShopModel
{
    public PassShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        ISeasonModel seasonModel,
        ShopCounter shopCounter
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter) =>
        seasonModel.SeasonId.CombineLatest(seasonModel.PassState, static (_, state) => state).Subscribe(Offer).AddToModel(this);

    private void Offer(EPassState state)
    {
        ClearProductModels();
        var productId = state switch
        {
            EPassState.None => DorozPassUtility.DorozPassProductId,
            EPassState.Pass => DorozPassUtility.DorozPassPlusUpgradeProductId,
            _ => 0,
        };
        if (tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is { } row)
        {
            var product = new ShopProductModel(ShopId) { Slot = row.slot };
            product.ProductId.Value = row.id_product;
            product.SyncComplete.Value = true;
            productModels.Add(product);
        }

        isOpen.Value = productModels.Count > 0;
    }
}

/// <summary>The login passes, as long as one of them is sold.</summary>
public sealed class LoginPassShopModel : PassDisplayShopModel
{
    public LoginPassShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        ShopCounter shopCounter,
        ILoginPass1Model loginPass1Model,
        ILoginPass2Model loginPass2Model
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter) =>
        isOpen.Value = !(loginPass1Model.IsHide && loginPass2Model.IsHide);
}

/// <summary>The passes that reward levels and crowns, until both are through.</summary>
public sealed class GrowthPackageShopModel : PassDisplayShopModel
{
    public GrowthPackageShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        ShopCounter shopCounter,
        ILevelPassModel levelPassModel,
        ILeaguePassModel leaguePassModel
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
    {
        (IsLevelPassClosed, IsLeaguePassClosed) = (levelPassModel.CompleteAllLevel, leaguePassModel.CompleteAllBandId);
        IsLevelPassClosed
            .CombineLatest(IsLeaguePassClosed, static (level, league) => !(level && league))
            .Subscribe(open => isOpen.Value = open)
            .AddToModel(this);
    }

    public Observable<bool> IsLevelPassClosed { get; }

    public Observable<bool> IsLeaguePassClosed { get; }
}
