namespace Vorn.Tiel.Rules;

using System;
using System.Linq;
using Vorn.Table;

/// <summary>The runes that may come out of a box. Windows list them with their chances, and the server draws from the same list.</summary>
public static class BoxRunes
{
    private const int Types = 4;

    /// <summary>
    /// First come runes of cards that the player has, then those of others. What has all the copies that it will ever need comes only when
    /// nothing else is left.
    /// </summary>
    /// <param name="type">1 to 4; any other number stands for all of them.</param>
    /// <param name="hasCard">Whether the player has a card.</param>
    /// <param name="getOwned">The player's level and copies of a rune.</param>
    public static tc_rune[] Find(ITableMap tables, int type, Predicate<int> hasCard, Func<int, (int Level, int Count)> getOwned)
    {
        var all = tables.GetTable<TableRune>().Where(row => row.type == type || type > Types).ToArray();
        var wanted = Array.FindAll(all, row => !IsComplete(row));
        var useful = Array.FindAll(wanted, row => hasCard(row.id_card));
        return useful.Length > 0 ? useful
            : wanted.Length > 0 ? wanted
            : all;

        bool IsComplete(tc_rune rune)
        {
            var (level, count) = getOwned(rune.id_rune);
            var levels = tables.GetTable<TableRuneLv>();
            var last = levels.GetLastLevel(rune.type, rune);
            return count >= levels.Where(row => row.type == rune.type && row.lv > level && row.lv <= last).Sum(static row => row.req_rune);
        }
    }
}
