namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <summary>Sells for what players get for cards that they have too many of: onyx in one shop, blood gems in another.</summary>
public sealed class OnyxShopModel : ShopModel
{
    public OnyxShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        ISeasonModel seasonModel,
        ShopCounter shopCounter
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
    {
        if (tcShop is null)
            return;

        foreach (var row in tableFacade.GetTable<TableShopProduct>().GetShopProducts(shopId).Where(static row => row.open > 0))
        {
            var product = CreateProduct(row);
            product.ItemId.Value = row.id_item;
            product.ItemCount.Value = row.cnt;
            product.UnlockLevel.Value = row.open_arena;
            productModels.Add(product);
        }

        seasonModel.Arena.Subscribe(Unlock).AddToModel(this);
    }

    public override async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count) =>
        FindProduct(slot, -76401) is { Lock.Value: false } product
            ? await purchaseModel.PurchaseAsync(ShopId, slot, count, 0, product.Price.Value < 1, "")
            : default;

    public override void OnConfirm() { }

    public override void ConfirmProduct(IShopProductModel productModel) { }

    /// <summary>Here arenas open the slots, not the player's levels.</summary>
    private void Unlock(int arena)
    {
        foreach (var product in productModels.OfType<ShopProductModel>())
            product.Lock.Value = arena < product.UnlockLevel.Value;
    }
}
