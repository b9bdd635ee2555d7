namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Table;

internal static class ShopProductExtension
{
    /// <summary>What kind of goods a product is; a set for a package of several things.</summary>
    public static EItemCategory GetCategory(this IShopProductModel product, TableFacade tableFacade) =>
        product switch
        {
            { NestedItems.Count: > 1 } => EItemCategory.item_set,
            { ItemId.CurrentValue: < 1 } => EItemCategory.none,
            _ => tableFacade.GetRealItemCategory(product.ItemId.CurrentValue),
        };
}
