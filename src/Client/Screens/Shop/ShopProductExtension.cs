namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Table;

/// <summary>What the tables say of a product.</summary>
internal static class ShopProductExtension
{
    /// <summary>What kind of goods it is; a set for a package of several things.</summary>
    public static EItemCategory GetCategory(this IShopProductModel product, TableFacade tableFacade) =>
        product switch
        {
            { NestedItems.Count: > 1 } => EItemCategory.item_set,
            { ItemId.CurrentValue: < 1 } => EItemCategory.none,
            _ => tableFacade.GetRealItemCategory(product.ItemId.CurrentValue),
        };

    /// <summary>The look that layouts have for this kind of goods.</summary>
    public static string GetState(this IShopProductModel product, TableFacade tableFacade) =>
        product.GetCategory(tableFacade) switch
        {
            EItemCategory.card => "Card",
            EItemCategory.box => "Box",
            EItemCategory.gold or EItemCategory.gem or EItemCategory.exp or EItemCategory.box_unlock_buff => "GameCoin",
            _ => "Item",
        };

    public static EItemCategory GetPriceCategory(this IShopProductModel product, TableFacade tableFacade) =>
        product.PriceId.CurrentValue > 0
            ? tableFacade.GetTable<TableItem>().GetItemCategory(product.PriceId.CurrentValue)
            : EItemCategory.none;

    /// <summary>The coin that it costs; none for what is free or costs money.</summary>
    public static EGameCoinType GetCoinType(this IShopProductModel product, TableFacade tableFacade) =>
        product.GetPriceCategory(tableFacade) switch
        {
            EItemCategory.gold => EGameCoinType.Gold,
            EItemCategory.gem => EGameCoinType.Gem,
            EItemCategory.onyx => EGameCoinType.Onyx,
            EItemCategory.bloodgem => EGameCoinType.BloodGem,
            _ => EGameCoinType.None,
        };
}
