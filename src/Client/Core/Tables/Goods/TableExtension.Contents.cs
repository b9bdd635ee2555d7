namespace Vorn.Tiel.Table;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Platform;

/// <content>What may come out of boxes and packages.</content>
public static partial class TableExtension
{
    /// <summary>The rows of a set that the shop sells.</summary>
    public static IEnumerable<tc_shop_item_set> GetValues(this TableShopItemSet container, int itemId) =>
        container.Where(row => row.id_shop_item_set == itemId);

    /// <summary>The box in a set that the shop sells; 0 without one.</summary>
    public static int GetBoxIdInShopItemSet(this TableFacade tableFacade, int itemId) =>
        tableFacade.FindInShopItemSet(itemId, EItemCategory.box, -76166, -76167, -76168);

    /// <summary>The surprise in what a product holds; 0 without one.</summary>
    public static int GetGachaItemId(this TableFacade tableFacade, int shopProductId)
    {
        if (tableFacade.GetTable<TableShopProduct>().GetValue(shopProductId, false) is { } product)
            return tableFacade.FindInShopItemSet(product.id_item, EItemCategory.item_gacha, -76215, -76219, -76254);

        Log.Error($"-76214|Not exist tc_shop_product ({shopProductId})");
        return 0;
    }

    /// <summary>The items that a surprise is drawn from; none when it doesn't exist.</summary>
    public static IEnumerable<int>? GetItemIdsInGacha(this TableFacade tableFacade, int gachaItemId)
    {
        if (tableFacade.GetTable<TableItemGacha>().GetValue(gachaItemId, false) is { } gacha)
            return tableFacade.GetTable<TablePoolItem>().Where(row => row.tag == gacha.tag).Select(static row => row.id_item);

        Log.Error($"-76276|Not exist tc_item_gacha ({gachaItemId})");
        return null;
    }

    /// <summary>What a package may hold and how many of each, as the table's JSON lists it; none without a list.</summary>
    public static List<MetaInspectItem>? GetMetaInspectItems(this tc_shop_product? product)
    {
        if (string.IsNullOrEmpty(product?.meta_inspect))
            return null;

        try
        {
            return
                VornJsonMapper.ToObject(product.meta_inspect) is { IsObject: true } json
                && json.TryGetMember("list_item", out var list)
                && list is { Count: > 0 }
                ? [.. list.Items.Select(Read)]
                : null;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Exception(e);
            return null;
        }

        static MetaInspectItem Read(JsonData? json)
        {
            var item = new MetaInspectItem();
            item.UpdateFromJson(json);
            return item;
        }
    }

    private static int FindInShopItemSet(
        this TableFacade tableFacade,
        int itemId,
        EItemCategory wanted,
        int missingItem,
        int wrongCategory,
        int nothingFound
    )
    {
        var items = tableFacade.GetTable<TableItem>();
        if (items.GetValue(itemId, false) is not { } item)
        {
            Log.Error($"{missingItem}|Not exist tc_item. ({itemId})");
            return 0;
        }

        if (item.GetItemCategory() != EItemCategory.shop_item_set)
        {
            Log.Error($"{wrongCategory}|Item ({itemId})'s category is not \"shop_item_set\"");
            return 0;
        }

        var found = tableFacade
            .GetTable<TableShopItemSet>()
            .GetValues(itemId)
            .FirstOrDefault(row => items.GetItemCategory(row.id_item) == wanted);
        if (found is null)
            Log.Error($"{nothingFound}|Not exist {wanted} in tc_shop_item_set({itemId})");

        return found?.id_item ?? 0;
    }
}
