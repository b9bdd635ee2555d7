namespace Vorn.Tiel.Rules;

using System.Linq;
using Vorn.Table;

/// <summary>Which cards there are, and what players may do with them.</summary>
public static class CardRules
{
    /// <summary>Cards that aren't finished have a lower number.</summary>
    private const int Finished = 40;

    /// <summary>Whether players may see and win the card, once its season has come.</summary>
    public static bool IsInGame(this tc_card card) => card is { hide: < 1, dev: Finished, season: not 0 };

    /// <summary>The level at which cards of this grade begin.</summary>
    public static int GetCardBaseLevel(this TableCardLv container, int cardGrade) =>
        container.Where(row => row.grade == cardGrade).Min(static row => row.lv);

    /// <summary>How many copies a player can give away: on the first level, one stands for the card itself.</summary>
    public static int CountSpare(this TableCardLv levels, int grade, int level, int copies)
    {
        var first = int.MaxValue;
        foreach (var row in levels)
            if (row.grade == grade && row.lv < first)
                first = row.lv;
        return level == first ? copies - 1 : copies;
    }

    /// <summary>The last level of a rune, or of all of its type. Nobody pays for levels of a rune that doesn't grow.</summary>
    public static int GetLastLevel(this TableRuneLv levels, int type, tc_rune? rune = null) =>
        rune is { lv_amt: 0 } ? 1 : levels.Where(row => row.type == type).Max(static row => row.lv);
}
