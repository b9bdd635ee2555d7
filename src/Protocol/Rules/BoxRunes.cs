namespace Vorn.Tiel.Rules;

using System;
using System.Linq;
using Vorn.Table;

/// <summary>The runes that may come out of a box. Windows list them with their chances, and the server draws from the same list.</summary>
public static class BoxRunes
{
    private const int Types = 4;

    /// <param name="type">1 to 4; any other number stands for all of them.</param>
    /// <param name="hasCard">Whether the player has a card. Runes for others come only while there is none for theirs.</param>
    public static tc_rune[] Find(ITableMap tables, int type, Predicate<int> hasCard)
    {
        var possible = tables.GetTable<TableRune>().Where(row => row.type == type || type > Types).ToArray();
        var useful = Array.FindAll(possible, row => hasCard(row.id_card));
        return useful.Length > 0 ? useful : possible;
    }
}
