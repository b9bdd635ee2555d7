using System;
using Vorn.Table;
using Vorn.Tiel;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Table;

/// <content>Runes: those of a card, surprises (rrune) and those to choose from (rdrune).</content>
public static partial class TableExtension
{
    public static ERuneType GetRuneType(this tc_rune row) => (ERuneType)row.type;

    public static ERuneType GetRuneType(this tc_rrune row) => (ERuneType)row.type;

    public static ERuneType GetRuneType(this tc_rdrune row) => (ERuneType)row.type;

    /// <summary>The type of a rune item; undefined for all others.</summary>
    public static ERuneType GetRuneType(this TableFacade tableFacade, int idItem) =>
        tableFacade.GetTable<TableItem>().GetItemCategory(idItem) switch
        {
            EItemCategory.rune => Found(tableFacade.GetTable<TableRune>().GetValue(idItem, false), idItem, -76053)?.GetRuneType(),
            EItemCategory.rrune => Found(tableFacade.GetTable<TableRrune>().GetValue(idItem, false), idItem, -76485)?.GetRuneType(),
            EItemCategory.rdrune => Found(tableFacade.GetTable<TableRdrune>().GetValue(idItem, false), idItem, -76486)?.GetRuneType(),
            _ => null,
        } ?? ERuneType.Undefined;

    /// <summary>How many runes are behind an item that leaves them open; 0 for all others.</summary>
    public static int GetRuneCount(this TableFacade tableFacade, int idItem) =>
        tableFacade.GetTable<TableItem>().GetItemCategory(idItem) switch
        {
            EItemCategory.rrune => Found(tableFacade.GetTable<TableRrune>().GetValue(idItem, false), idItem, -76487)?.cnt,
            EItemCategory.rdrune => Found(tableFacade.GetTable<TableRdrune>().GetValue(idItem, false), idItem, -76488)?.cnt,
            _ => null,
        } ?? 0;

    /// <summary>The picture of a rune item's type; none for all others.</summary>
    public static string? GetRuneTypeIcon(this TableFacade tableFacade, int idItem)
    {
        switch (tableFacade.GetTable<TableItem>().GetItemCategory(idItem))
        {
            case EItemCategory.rune:
                var rune = Found(tableFacade.GetTable<TableRune>().GetValue(idItem, false), idItem, -76489);
                return HasPicture(rune?.type) ? SpriteNameUtility.GetRuneTypeIconName(rune!.GetRuneType()) : null;
            case EItemCategory.rrune:
                var rrune = Found(tableFacade.GetTable<TableRrune>().GetValue(idItem, false), idItem, -76490);
                return HasPicture(rrune?.type) ? SpriteNameUtility.GetRRuneTypeIconName(rrune!.GetRuneType()) : null;
            case EItemCategory.rdrune:
                var rdrune = Found(tableFacade.GetTable<TableRdrune>().GetValue(idItem, false), idItem, -76491);
                return HasPicture(rdrune?.type) ? SpriteNameUtility.GetRDRuneTypeIconName(rdrune!.GetRuneType()) : null;
            default:
                return null;
        }

        static bool HasPicture(int? type) => type is >= 1 and <= 4;
    }

    /// <summary>The text id of the type's name.</summary>
    public static string ToSid(this ERuneType type) =>
        type switch
        {
            ERuneType.Type1 => "rune_type_name_1",
            ERuneType.Type2 => "rune_type_name_2",
            ERuneType.Type3 => "rune_type_name_3",
            ERuneType.Type4 => "rune_type_name_4",
            _ => throw new ArgumentException("Invalid RuneType"),
        };

    /// <summary>The type's colour for a colour tag.</summary>
    public static string ToColorHex(this ERuneType type) =>
        type switch
        {
            ERuneType.Type1 => "#FF7D79FF",
            ERuneType.Type2 => "#FF92EBFF",
            ERuneType.Type3 => "#43B9FDFF",
            ERuneType.Type4 => "#B188FFFF",
            _ => throw new ArgumentException($"Invalid rune type. {type}"),
        };

    public static string GetRuneTypeColor(this ERuneType type) => type.ToColorHex();

    /// <summary>A text about the type, such as its name, in its colour.</summary>
    public static Markup InColour(this ERuneType type, string text) => Markup.Of($"<color={type.ToColorHex()}>{text}</color>");

    /// <summary>The row, or none with a line in the log.</summary>
    private static T? Found<T>(T? row, int id, int errorCode)
        where T : TableSchema
    {
        if (row is null)
            Log.Error($"{errorCode}|Not exist {typeof(T).Name}. ({id})");

        return row;
    }
}
