namespace Vorn.Tiel.Model;

using Vorn.Table;
using Vorn.Tiel.Http;
using Vorn.Tiel.Table;

/// <summary>Counts what was sold.</summary>
public sealed class PurchaseEventLogger(TableFacade tableFacade, IGameEventLogger gameEventLogger) : ModelBase
{
    public void LogEvent(EShopId shopId, int slot)
    {
        if (tableFacade.GetTable<TableShopProduct>().FindProduct((int)shopId, slot) is not { } product)
            return;

        var items = tableFacade.GetTable<TableItem>();
        if (items.GetItemCategory(product.price_id_item) == EItemCategory.cash)
            gameEventLogger.LogEvent(EGameEventKey.IN_APP_PURCHASE);

        EGameEventKey? key = shopId switch
        {
            EShopId.ShopGold => product.id_product switch
            {
                20001 => EGameEventKey.GOLD_1,
                20002 => EGameEventKey.GOLD_2,
                20003 => EGameEventKey.GOLD_3,
                _ => null,
            },
            EShopId.ShopBox when items.IsBox(product.id_item) => tableFacade.GetBoxType(product.id_item) switch
            {
                EBoxType.Common4 => EGameEventKey.GACHA_1,
                EBoxType.ManyCard => EGameEventKey.GACHA_2,
                EBoxType.DraftCard => EGameEventKey.GACHA_3,
                _ => null,
            },
            _ => null,
        };
        if (key is { } known)
            gameEventLogger.LogEvent(known);
        else if (
            shopId is not (EShopId.ShopGold or EShopId.ShopBox)
            && tableFacade.GetTable<TableShopProductMarket>().GetValue(product.id_product, Market.Name, false)
                is { adjust_key.Length: > 0 } variant
        )
            gameEventLogger.LogPurchaseEvent(variant.adjust_key, variant.adjust_revenue, null);
    }
}
