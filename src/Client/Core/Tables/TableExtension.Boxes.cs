using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Table;

/// <content>Boxes: what they look like and what is in them.</content>
public static partial class TableExtension
{
    public static TableBox GetBoxTable(this TableFacade tableFacade) => tableFacade.GetTable<TableBox>();

    public static tc_box? GetBox(this TableFacade tableFacade, int idBox) => tableFacade.GetBoxTable().GetValue(idBox, false);

    public static EBoxType GetBoxType(this tc_box box) => (EBoxType)box.box_type;

    public static EBoxType GetBoxType(this TableFacade tableFacade, int idBox) =>
        tableFacade.GetBox(idBox)?.GetBoxType() ?? EBoxType.Undefined;

    public static string GetBoxRidIcon(this TableFacade tableFacade, EBoxType type) => tableFacade.FindBoxType(type)?.rid_icon ?? "";

    public static string GetBoxRidIcon(this TableFacade tableFacade, int idBox) => tableFacade.GetBoxRidIcon(tableFacade.GetBoxType(idBox));

    /// <summary>The box as it stands on the stage.</summary>
    public static string GetBoxRidPrefab(this TableFacade tableFacade, EBoxType type) => tableFacade.FindBoxType(type)?.rid_prefab ?? "";

    /// <inheritdoc cref="GetBoxRidPrefab(TableFacade, EBoxType)"/>
    public static string GetBoxRidPrefab(this TableFacade tableFacade, int idBox) =>
        tableFacade.GetBoxRidPrefab(tableFacade.GetBoxType(idBox));

    /// <summary>The box as it stands in the shop.</summary>
    public static string GetBoxRidShopPrefab(this TableFacade tableFacade, EBoxType type) =>
        tableFacade.FindBoxType(type)?.rid_shop_prefab ?? "";

    /// <inheritdoc cref="GetBoxRidShopPrefab(TableFacade, EBoxType)"/>
    public static string GetBoxRidShopPrefab(this TableFacade tableFacade, int idBox) =>
        tableFacade.GetBoxRidShopPrefab(tableFacade.GetBoxType(idBox));

    /// <summary>The text id of the box's name.</summary>
    public static string GetBoxSid(this TableFacade tableFacade, EBoxType type) => tableFacade.FindBoxType(type)?.sid_name ?? "";

    /// <inheritdoc cref="GetBoxSid(TableFacade, EBoxType)"/>
    public static string GetBoxSid(this TableFacade tableFacade, int idBox) => tableFacade.GetBoxSid(tableFacade.GetBoxType(idBox));

    /// <summary>The box of this kind that an arena has; 0 without one.</summary>
    public static int GetBoxId(this TableFacade tableFacade, EBoxType type, int arena) =>
        tableFacade.GetBoxTable().FirstOrDefault(box => box.GetBoxType() == type && box.arena == arena)?.id_box ?? 0;

    /// <summary>Cards that the box's row promises, the rarest first.</summary>
    public static IEnumerable<(ECardGrade Grade, int Count)> GetGradeCounts(this tc_box box) =>
        [(ECardGrade.Legendary, box.card_grade_cnt_4), (ECardGrade.Epic, box.card_grade_cnt_3), (ECardGrade.Rare, box.card_grade_cnt_2)];

    /// <summary>How often a card of the box is that rare, in hundredths of a percent.</summary>
    public static IEnumerable<(ECardGrade Grade, int BasisPoints)> GetGradeProbability(this tc_box box) =>
        [(ECardGrade.Legendary, box.card_grade_bp_4), (ECardGrade.Epic, box.card_grade_bp_3), (ECardGrade.Rare, box.card_grade_bp_2)];

    /// <summary>Runes that are in the box for certain, the best first; not those of any kind.</summary>
    public static IEnumerable<(ERuneType Type, int Count)> GetRunTypeCounts(this tc_box box) =>
        [
            (ERuneType.Type4, box.rune_type_cnt_4),
            (ERuneType.Type1, box.rune_type_cnt_1),
            (ERuneType.Type2, box.rune_type_cnt_2),
            (ERuneType.Type3, box.rune_type_cnt_3),
        ];

    /// <summary>All runes that are in the box for certain.</summary>
    public static int CountRunes(this tc_box box) =>
        box.rune_type_cnt_0 >= 1 ? box.rune_type_cnt_0 : box.GetRunTypeCounts().Sum(static type => type.Count);

    public static bool ContainsRune(this tc_box box) =>
        box
            is { rune_type_cnt_0: > 0 }
                or { rune_type_cnt_1: > 0 }
                or { rune_type_cnt_2: > 0 }
                or { rune_type_cnt_3: > 0 }
                or { rune_type_cnt_4: > 0 }
                or { rune_type_bp_1: > 0 }
                or { rune_type_bp_2: > 0 }
                or { rune_type_bp_3: > 0 }
                or { rune_type_bp_4: > 0 };

    private static tc_box_type? FindBoxType(this TableFacade tableFacade, EBoxType type) =>
        tableFacade.GetTable<TableBoxType>().GetValue((int)type, false);
}
