namespace Vorn.Tiel.Rules;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;

/// <summary>Many tables have rows for season 0: they hold for seasons without rows of their own.</summary>
public static class SeasonRows
{
    public static TRow? FindOfSeason<TRow>(this Table<TRow, int> table, int season)
        where TRow : TableSchema<int>, new() => table.GetValue(season, false) ?? table.GetValue(0, false);

    public static TRow? FindOfSeason<TRow>(this Table<TRow, int, int> table, int season, int key)
        where TRow : TableSchema<int, int>, new() => table.GetValue(season, key, false) ?? table.GetValue(0, key, false);

    public static TRow? FindOfSeason<TRow>(this Table<TRow, int, int, int> table, int season, int key1, int key2)
        where TRow : TableSchema<int, int, int>, new() => table.GetValue(season, key1, key2, false) ?? table.GetValue(0, key1, key2, false);

    /// <summary>For tables whose rows belong together: one row of the season takes the place of all others.</summary>
    public static IEnumerable<TRow> GetOfSeason<TRow>(this IEnumerable<TRow> rows, int season, Func<TRow, int> getSeason)
    {
        var found = rows.Any(row => getSeason(row) == season) ? season : 0;
        return rows.Where(row => getSeason(row) == found);
    }

    /// <summary>For roads with a reward here and there, the first one first: each row of the season takes one place.</summary>
    public static IEnumerable<TRow> MergeOfSeason<TRow>(
        this IEnumerable<TRow> rows,
        int season,
        Func<TRow, int> getSeason,
        Func<TRow, int> getPlace
    ) =>
        rows.Where(row => getSeason(row) == 0 || getSeason(row) == season)
            .GroupBy(getPlace)
            .OrderBy(static place => place.Key)
            .Select(place => place.MaxBy(getSeason)!);
}
