namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>What the tables say of a product.</summary>
internal static class ShopProductExtension
{
    /// <summary>What kind of goods it is; a set for a package of things of several kinds.</summary>
    public static EItemCategory GetCategory(this IShopProductModel product, TableFacade tableFacade) =>
        product.ItemId.CurrentValue < 1
            ? EItemCategory.none
            : tableFacade.GetRealItemCategory(product.ItemId.CurrentValue, mayBeMixed: true);

    /// <summary>The look that layouts have for this kind of goods; none for a kind that shops don't sell like that.</summary>
    public static string GetState(this IShopProductModel product, TableFacade tableFacade)
    {
        switch (product.GetCategory(tableFacade))
        {
            case EItemCategory.card:
                return "Card";
            case EItemCategory.box:
                return "Box";
            case EItemCategory.gold or EItemCategory.gem or EItemCategory.exp or EItemCategory.box_unlock_buff:
                return "GameCoin";
            case EItemCategory.rcard or EItemCategory.rdcard or EItemCategory.pass:
                return "Item";
            default:
                Log.Error($"-76240|Not support item category (id : {product.ItemId.CurrentValue})");
                return "";
        }
    }

    /// <summary>
    /// The shop doesn't sell it any more, or something else lies in its place, or it is about another card. Whoever was asked about it mustn't get
    /// that.
    /// </summary>
    public static Observable<Unit> OnWithdrawn(this IShopModel shop, IShopProductModel product)
    {
        var (id, card) = (product.ProductId.CurrentValue, product.ExtraValue.CurrentValue);
        var isReplaced = product
            .ItemId.CombineLatest(
                product.ItemCount,
                product.PriceId,
                product.Price,
                static (item, count, coin, price) => (item, count, coin, price)
            )
            .Skip(1);
        return shop
            .OnResetProducts.Where(_ =>
                !shop.ProductModels.Any(now => now.ProductId.CurrentValue == id && now.ExtraValue.CurrentValue == card)
            )
            .Merge(isReplaced.AsUnitObservable());
    }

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
