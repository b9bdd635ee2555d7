namespace Vorn.Tiel.Model;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <content>What most shops do alike with their products.</content>
public abstract partial class ShopModel
{
    /// <summary>A slot with what the table says of its product. The shop still has to add it.</summary>
    protected ShopProductModel CreateProduct(tc_shop_product row)
    {
        var product = new ShopProductModel(ShopId) { Slot = row.slot };
        product.ProductId.Value = row.id_product;
        product.PriceId.Value = row.price_id_item;
        product.Price.Value = row.price_cnt;
        product.SyncComplete.Value = true;
        return product;
    }

    /// <summary>Shows what is in a package. What that turns into depends on the arena.</summary>
    protected void FillNestedItems(ShopProductModel product, tc_shop_product row, int arena)
    {
        foreach (var item in row.GetMetaInspectItems() ?? [])
        {
            var itemId = tableFacade.GetRealItemId(item.ItemId, arena);
            var isBox = tableFacade.IsBox(itemId);
            foreach (var count in isBox ? Enumerable.Repeat(1, item.MinCount) : [item.MinCount])
                product.NestedItems.Add((itemId, count));
        }
    }

    /// <summary>How many things the player gets. A package counts as one: it shows what is in it.</summary>
    protected int GetItemCount(tc_shop_product row) =>
        row.GetMetaInspectItems() is null ? tableFacade.GetItemCountOfProduct(row.id_product) : row.cnt;

    /// <param name="errorCode">Goes to the log when nothing lies there.</param>
    protected ShopProductModel? FindProduct(int slot, int errorCode)
    {
        var product = productModels.OfType<ShopProductModel>().FirstOrDefault(product => product.Slot == slot);
        if (product is null)
            Log.Error($"{errorCode}|Not exist product with slot ({slot})");
        return product;
    }

    /// <summary>Takes over how often the player has bought a product. The shop may offer other things by now.</summary>
    protected void Recount(int productId)
    {
        foreach (var product in productModels.OfType<ShopProductModel>().Where(product => product.ProductId.Value == productId))
        {
            product.PurchaseCount.Value = shopCounter.GetPurchaseCount(productId);
            product.SoldOut.Value = !shopCounter.IsPurchasable(productId);
        }
    }

    /// <summary>Sells nothing more until the server has told what there is today.</summary>
    protected void Expire()
    {
        foreach (var product in productModels.OfType<ShopProductModel>())
            product.SyncComplete.Value = false;
    }
}
