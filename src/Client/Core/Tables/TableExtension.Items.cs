using System;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <content>Items and rewards.</content>
public static partial class TableExtension
{
    public static EItemCategory GetItemCategory(this tc_item? item)
    {
        if (item is null)
            return EItemCategory.none;
        if (Enum.TryParse<EItemCategory>(item.category, out var category))
            return category;

        Log.Error($"Item {item.id_item} has a category that doesn't exist: {item.category}");
        return EItemCategory.none;
    }

    public static EItemCategory GetItemCategory(this TableItem container, int idItem)
    {
        var item = container.GetValue(idItem, false);
        if (item is null)
            Log.Error($"-76298|Not found tc_item ({idItem})");

        return item.GetItemCategory();
    }

    public static bool IsBox(this TableItem container, int idItem) => idItem > 0 && container.GetItemCategory(idItem) == EItemCategory.box;

    public static ECardGrade GetItemGrade(this tc_item item) => ToGrade(item.grade);

    public static ECardGrade GetItemGrade(this TableItem container, int idItem) => container[idItem].GetItemGrade();

    /// <summary>Gold or gems; none for all other items.</summary>
    public static EGameCoinType GetGameCoinType(this TableItem container, int idItem) =>
        container.GetItemCategory(idItem) switch
        {
            EItemCategory.gem => EGameCoinType.Gem,
            EItemCategory.gold => EGameCoinType.Gold,
            _ => EGameCoinType.None,
        };

    /// <summary>The item that a reward is worth in an arena; 0 for none.</summary>
    public static int GetRewardItemId(this TableReward container, int idReward, int arena) => container.GetItem(idReward, arena);
}
