namespace Vorn.Tiel.Table;

using System;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <content>How items are called and look. What a reward turns into depends on the arena; names and pictures are those of the first.</content>
public static partial class TableExtension
{
    private const int FirstArena = 1;

    public static bool IsBox(this TableFacade tableFacade, int itemId) => tableFacade.GetTable<TableItem>().IsBox(itemId);

    /// <summary>What the player really gets for an item; 0 when it leads nowhere.</summary>
    public static int GetRealItemId(this TableFacade? tableFacade, int itemId, int arena) =>
        GetRealItemIdInternal(tableFacade, itemId, arena, 0);

    /// <summary>The text id of an item's name.</summary>
    public static string? GetItemNameSid(this TableFacade? tableFacade, int itemId)
    {
        if (tableFacade.FindReal(itemId, -76308, nameof(GetItemNameSid)) is not { } item)
            return "";

        return item.GetItemCategory() switch
        {
            EItemCategory.card => tableFacade!.GetTable<TableCard>().GetValue(item.id_item, false)?.sid_name ?? "",
            EItemCategory.emote => tableFacade!.GetTable<TableEmote>().GetValue(item.id_item, false)?.sid_name,
            EItemCategory.box => tableFacade!.GetBoxSid(item.id_item),
            EItemCategory.battle_skin => SkinOf(tableFacade!, item)?.sid_name ?? "",
            _ => item.sid_name,
        };
    }

    /// <summary>The name of an item's picture.</summary>
    public static string GetItemIconRid(this TableFacade? tableFacade, int itemId)
    {
        if (tableFacade.FindReal(itemId, -76309, nameof(GetItemIconRid)) is not { } item)
            return "";

        var id = item.id_item;
        return item.GetItemCategory() switch
            {
                EItemCategory.card => tableFacade!.GetTable<TableCard>()[id].rid_icon,
                EItemCategory.emote => tableFacade!.GetTable<TableEmote>()[id].rid_icon,
                EItemCategory.box => tableFacade!.GetBoxRidIcon(id),
                EItemCategory.battle_skin => SkinOf(tableFacade!, item)?.rid_icon,
                EItemCategory.rcard => OfGrade(FindRcard(tableFacade!, id)?.grade, SpriteNameUtility.GetRCardIconName),
                EItemCategory.rune => OfRune(item, FindRune(tableFacade!, id)?.type, SpriteNameUtility.GetRuneTypeIconName),
                EItemCategory.rrune => OfRune(item, FindRrune(tableFacade!, id)?.type, SpriteNameUtility.GetRRuneTypeIconName),
                EItemCategory.rdrune => OfRune(item, FindRdrune(tableFacade!, id)?.type, SpriteNameUtility.GetRDRuneTypeIconName),
                _ => item.rid_icon,
            } ?? "";
    }

    /// <summary>The name of the small picture that stands beside a number.</summary>
    public static string GetMiniItemIconRid(this TableFacade? tableFacade, int itemId)
    {
        if (tableFacade.FindReal(itemId, -76310, nameof(GetItemIconRid)) is not { } item)
            return "";

        var id = item.id_item;
        return item.GetItemCategory() switch
            {
                EItemCategory.gold => SpriteNameUtility.IconGoldMini,
                EItemCategory.gem => SpriteNameUtility.IconGemMini,
                EItemCategory.emote => SpriteNameUtility.IconEmoteMini,
                EItemCategory.box => SpriteNameUtility.IconBoxMini,
                EItemCategory.battle_skin => SpriteNameUtility.IconBattleSkinMini,
                EItemCategory.card => SpriteNameUtility.GetMiniCardIconName(tableFacade!.GetCardGrade(id)),
                EItemCategory.dcard => SpriteNameUtility.GetMiniCardIconName(HighestGradeOf(tableFacade!, id)),
                EItemCategory.rcard => OfGrade(FindRcard(tableFacade!, id)?.grade, SpriteNameUtility.GetMiniCardIconName),
                EItemCategory.rdcard => OfGrade(
                    tableFacade!.GetTable<TableRdcard>().GetValue(id, false)?.grade,
                    SpriteNameUtility.GetMiniCardIconName
                ),
                EItemCategory.rune => OfRune(item, FindRune(tableFacade!, id)?.type, SpriteNameUtility.GetMiniRuneTypeIconName),
                EItemCategory.rrune => OfRune(item, FindRrune(tableFacade!, id)?.type, SpriteNameUtility.GetMiniRuneTypeIconName),
                EItemCategory.rdrune => OfRune(item, FindRdrune(tableFacade!, id)?.type, SpriteNameUtility.GetMiniRuneTypeIconName),
                _ => item.rid_icon,
            } ?? "";
    }

    private static int GetRealItemIdInternal(TableFacade? tableFacade, int itemId, int arena, int depth)
    {
        if (itemId < 1)
            return itemId;

        if (depth + 1 > MaxDepthCountForGetRealItemId)
        {
            Log.Error($"-76306|GetRealItemIdInternal - overflow recursive depth {itemId}, depth:{depth + 1}");
            return 0;
        }

        if (tableFacade?.GetTable<TableItem>().GetValue(itemId, false) is not { } item)
        {
            Log.Error($"-76307|GetRealItemId - not exist item id {itemId}");
            return 0;
        }

        return item.GetItemCategory() == EItemCategory.reward
            ? GetRealItemIdInternal(tableFacade, tableFacade.GetTable<TableReward>().GetRewardItemId(item.cvalue, arena), arena, depth + 1)
            : itemId;
    }

    private static tc_item? FindReal(this TableFacade? tableFacade, int itemId, int errorCode, string caller)
    {
        var realId = tableFacade.GetRealItemId(itemId, FirstArena);
        var item = tableFacade?.GetTable<TableItem>().GetValue(realId, false);
        if (item is null)
            Log.Error($"{errorCode}|{caller} - not exist item id {itemId}, {realId}");

        return item;
    }

    private static tc_battle_skin? SkinOf(TableFacade tableFacade, tc_item item) =>
        tableFacade.GetTable<TableBattleSkin>().GetValue(item.id_item, false);

    private static ECardGrade HighestGradeOf(TableFacade tableFacade, int idDcard) =>
        tableFacade.GetTable<TableDcard>().GetValue(idDcard, false)?.GetCardIds().Max(tableFacade.GetCardGrade) ?? ECardGrade.Undefined;

    private static string OfGrade(int? grade, Func<ECardGrade, string> name) => grade is { } known ? name((ECardGrade)known) : "";

    /// <summary>Runes of any type have no picture but the item's own.</summary>
    private static string OfRune(tc_item item, int? type, Func<ERuneType, string> name) =>
        type switch
        {
            null => "",
            >= 1 and <= 4 => name((ERuneType)type),
            _ => item.rid_icon,
        };

    private static tc_rcard? FindRcard(TableFacade tableFacade, int id) => tableFacade.GetTable<TableRcard>().GetValue(id, false);

    private static tc_rune? FindRune(TableFacade tableFacade, int id) => tableFacade.GetTable<TableRune>().GetValue(id, false);

    private static tc_rrune? FindRrune(TableFacade tableFacade, int id) => tableFacade.GetTable<TableRrune>().GetValue(id, false);

    private static tc_rdrune? FindRdrune(TableFacade tableFacade, int id) => tableFacade.GetTable<TableRdrune>().GetValue(id, false);
}
