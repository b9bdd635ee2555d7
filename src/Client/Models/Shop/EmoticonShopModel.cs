namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>A few emoticons a day.</summary>
public sealed class EmoticonShopModel : ShopModel
{
    private readonly RMShopDaily rmShopDaily;
    private readonly IEmoticonManager emoticonManager;

    public EmoticonShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        IEmoticonManager emoticonManager,
        ITimeModel timeModel,
        ShopCounter shopCounter
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
    {
        (rmShopDaily, this.emoticonManager) = (serverResponseMap.Get<RMShopDaily>(), emoticonManager);
        var pool = rmShopDaily.EmoticonProductIds;
        pool.OnAdd.Subscribe(added => Offer(added.Value)).AddToModel(this);
        pool.OnReset.Subscribe(_ => Clear()).AddToModel(this);
        rmShopDaily.OnSyncComplete.Subscribe(onResetProducts.OnNext).AddToModel(this);
        isOpen.Value = false;
        foreach (var productId in pool)
            Offer(productId);
        emoticonManager.ObserveAdd().Subscribe(added => SellOut(added.Key)).AddToModel(this);
        timeModel.NextUserDayStartTimestamp.Skip(1).Where(rmShopDaily.IsOlderThan).Subscribe(_ => Expire()).AddToModel(this);
    }

    public override async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count) =>
        FindProduct(slot, -76344) is { } product
            ? await purchaseModel.PurchaseAsync(ShopId, slot, count, rmShopDaily.KeyTimestamp.CurrentValue, product.Price.Value < 1, "")
            : default;

    public override void OnConfirm() { }

    public override void ConfirmProduct(IShopProductModel productModel) { }

    private void Offer(int productId)
    {
        var row = tableFacade.GetTable<TableShopProduct>().GetValue(productId, false);
        if (row is null || row.id_shop != ShopId)
        {
            Log.Error($"76336|Invalid product id ({productId})");
            return;
        }

        if (row.hide != 0)
            return;

        var product = CreateProduct(row);
        product.ItemId.Value = row.id_item;
        product.ItemCount.Value = row.cnt;
        product.SoldOut.Value = emoticonManager.IsOwned(row.id_item);
        productModels.Add(product);
        isOpen.Value = true;
    }

    private void Clear()
    {
        ClearProductModels();
        isOpen.Value = false;
    }

    private void SellOut(int emoticonId)
    {
        if (productModels.OfType<ShopProductModel>().FirstOrDefault(product => product.ItemId.Value == emoticonId) is { } product)
            product.SoldOut.Value = true;
    }
}
