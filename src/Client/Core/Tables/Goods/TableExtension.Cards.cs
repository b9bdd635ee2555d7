namespace Vorn.Tiel.Table;

using System.Linq;
using Vorn.Table;

/// <content>Cards as goods.</content>
public static partial class TableExtension
{
    /// <summary>The last level of cards of this grade; 0 for a grade without levels.</summary>
    public static int GetCardMaxLevel(this TableCardLv container, int cardGrade) =>
        container.Where(row => row.grade == cardGrade).Select(static row => row.lv).DefaultIfEmpty().Max();
}
