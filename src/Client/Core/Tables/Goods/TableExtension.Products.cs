namespace Vorn.Tiel.Table;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <content>What the shop sells. A store may have a variant of a product of its own.</content>
public static partial class TableExtension
{
    /// <summary>In the order of their places on the shelf.</summary>
    public static List<tc_shop_product> GetShopProducts(this TableShopProduct container, int shopId) =>
        [.. container.Where(row => row.id_shop == shopId).OrderBy(static row => row.slot)];

    /// <summary>What lies in a place of a shop; the first, should there be more.</summary>
    public static tc_shop_product? FindProduct(this TableShopProduct container, int shopId, int slot) =>
        container.FirstOrDefault(row => row.id_shop == shopId && row.slot == slot);

    /// <inheritdoc cref="GetShopProducts"/>
    public static List<int> GetShopProductIds(this TableShopProduct container, int shopId) =>
        [.. container.GetShopProducts(shopId).Select(static row => row.id_product)];

    public static int GetMarketItemId(this TableFacade tableFacade, int productId) =>
        tableFacade.FindVariant(productId)?.id_item ?? tableFacade.FindProduct(productId, -76301)?.id_item ?? 0;

    public static int GetMarketItemCount(this TableFacade tableFacade, int productId) =>
        tableFacade.FindVariant(productId)?.cnt ?? tableFacade.FindProduct(productId, -76302)?.cnt ?? 0;

    /// <summary>The name by which the store knows the product.</summary>
    public static string? GetMarketProductId(this TableFacade tableFacade, int productId) =>
        tableFacade.FindVariant(productId) is { } variant ? variant.sku : tableFacade.FindProduct(productId, -76304)?.sku;

    /// <inheritdoc cref="GetMarketItemId"/>
    public static int GetMarketProductItemId(this TableFacade tableFacade, int productId) =>
        tableFacade.FindVariant(productId)?.id_item ?? tableFacade.FindProduct(productId, -76305)?.id_item ?? 0;

    /// <summary>How many things a product holds, those in sets included.</summary>
    public static int GetItemCountOfProduct(this TableFacade tableFacade, int productId)
    {
        var itemId = tableFacade.GetMarketItemId(productId);
        var count = tableFacade.GetMarketItemCount(productId);
        return tableFacade.GetTable<TableItem>().GetItemCategory(itemId) == EItemCategory.item_set
            ? tableFacade.GetItemCountOfItemSet(itemId)
            : count;
    }

    private static tc_shop_product_market? FindVariant(this TableFacade tableFacade, int productId) =>
        tableFacade.GetTable<TableShopProductMarket>().GetValue(productId, Market.Name, false);

    private static tc_shop_product? FindProduct(this TableFacade tableFacade, int productId, int errorCode)
    {
        var product = tableFacade.GetTable<TableShopProduct>().GetValue(productId, false);
        if (product is null)
            Log.Error($"{errorCode}|[Shop] Invalid product id ({productId})");

        return product;
    }
}
