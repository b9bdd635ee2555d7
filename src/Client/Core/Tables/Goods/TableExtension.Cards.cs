namespace Vorn.Tiel.Table;

using System.Linq;
using Vorn.Table;

/// <content>Cards as goods.</content>
public static partial class TableExtension
{
    /// <summary>The level at which cards of this grade begin.</summary>
    public static int GetCardBaseLevel(this TableCardLv container, int cardGrade) =>
        container.Where(row => row.grade == cardGrade).Min(static row => row.lv);
}
