namespace Vorn.Tiel.Table;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;

/// <summary>What the client asks about goods: what is in them, what the shop sells, how they are called and look.</summary>
public static partial class TableExtension
{
    /// <summary>How many times something may lead to the next: a ring in the tables would have no end.</summary>
    private const int MaxDepthCountForGetRealItemId = 5;

    /// <summary>The items of a set as its rows name them.</summary>
    public static IEnumerable<(int ItemId, int Count)> GetItems(this TableItemSet container, int itemSetId) =>
        container.Where(row => row.id_item_set == itemSetId).Select(static row => (row.id_item, row.cnt));

    /// <summary>Adds all items of a set, those of sets in it included; answers whether there are any.</summary>
    public static bool TryGetItemsInItemSet(
        this TableFacade tableFacade,
        int itemSetId,
        ref List<(int ItemId, int Count, EItemCategory Category)> items,
        int depth
    )
    {
        if (items is null)
            return false;

        if (depth + 1 > MaxDepthCountForGetRealItemId)
        {
            Log.Error($"-76299|overflow recursive depth in item_set({itemSetId})");
            return false;
        }

        foreach (var (itemId, count) in tableFacade.GetTable<TableItemSet>().GetItems(itemSetId))
        {
            var category = tableFacade.GetTable<TableItem>().GetItemCategory(itemId);
            if (category == EItemCategory.item_set)
                tableFacade.TryGetItemsInItemSet(itemId, ref items, depth + 1);
            else
                items.Add((itemId, count, category));
        }

        return items.Count > 0;
    }

    /// <summary>For a set of one kind of things that kind, otherwise the item's own.</summary>
    /// <param name="mayBeMixed">Whether things of several kinds belong there, and are no fault of the tables.</param>
    public static EItemCategory GetRealItemCategory(this TableFacade tableFacade, int itemId, bool mayBeMixed = false)
    {
        var category = tableFacade.GetTable<TableItem>().GetItemCategory(itemId);
        return category == EItemCategory.item_set && tableFacade.SumUp(itemId, mayBeMixed ? null : -76300) is { } sum
            ? sum.Category
            : category;
    }

    /// <summary>How many things are in a set; 0 when they are of different kinds.</summary>
    public static int GetItemCountOfItemSet(this TableFacade tableFacade, int itemSetId) =>
        tableFacade.SumUp(itemSetId, -76303)?.Count ?? 0;

    /// <summary>Kind and number of what is in a set; none when it is empty or mixed.</summary>
    /// <param name="errorCode">With which a mixed one is logged.</param>
    private static (EItemCategory Category, int Count)? SumUp(this TableFacade tableFacade, int itemSetId, int? errorCode)
    {
        List<(int ItemId, int Count, EItemCategory Category)> items = [];
        if (!tableFacade.TryGetItemsInItemSet(itemSetId, ref items, 0))
            return null;

        if (items.TrueForAll(item => item.Category == items[0].Category))
            return (items[0].Category, items.Sum(static item => item.Count));

        if (errorCode != null)
            Log.Error($"{errorCode}|({itemSetId})에 있는 아이템들의 카테고리가 다르다.");
        return null;
    }
}
