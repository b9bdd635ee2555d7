namespace Vorn.Tiel.UI;

using System.Text;
using Vorn.Table;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>How the number of a reward is written: the count itself, what a surprise holds, or how long something lasts.</summary>
internal static class RewardCount
{
    /// <summary>Hours, minutes and seconds, the two largest of them.</summary>
    public static string ToTime(int seconds)
    {
        var texts = LanguageConfig.CurrentTable;
        return TimeUtility.ConvertTimeToStringFormat(
            seconds,
            null,
            ETimeLevel.Level2,
            new StringBuilder(),
            timeH: texts.GetPattern("time_h", "{0}H"),
            timeM: texts.GetPattern("time_m", "{0}M"),
            timeS: texts.GetPattern("time_s", "{0}S"),
            maxTimeUnit: ETimeUnit.Hour
        );
    }

    /// <summary>"x3"; nothing below the least that is worth a word.</summary>
    public static string ToTimes(int count, int least = 1) =>
        count < least ? "" : CanvasExtensions.ToStringCount(count, EIntToStringFormat.XNumber);

    /// <summary>The plain number; nothing for none.</summary>
    public static string ToNumber(int count) => count < 1 ? "" : CanvasExtensions.ToStringCount(count, EIntToStringFormat.Number);

    /// <summary>A single thing needs no number, a rare coin does.</summary>
    public static string OnRoad(EItemCategory category, int count) =>
        category switch
        {
            EItemCategory.box_unlock_buff => ToTime(count),
            EItemCategory.onyx or EItemCategory.bloodgem => ToNumber(count),
            _ => count < 2 ? "" : ToNumber(count),
        };

    /// <summary>What is in some surprises of cards or runes; none for all other items.</summary>
    public static int? InSurprise(TableFacade tableFacade, EItemCategory category, int itemId, int count) =>
        count
        * category switch
        {
            EItemCategory.rcard => tableFacade.GetTable<TableRcard>().GetValue(itemId, false)?.cnt,
            EItemCategory.rdcard => tableFacade.GetTable<TableRdcard>().GetValue(itemId, false)?.cnt,
            EItemCategory.rrune or EItemCategory.rdrune => tableFacade.GetRuneCount(itemId),
            _ => null,
        };
}
