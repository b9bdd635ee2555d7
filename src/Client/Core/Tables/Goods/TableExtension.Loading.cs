namespace Vorn.Tiel.Table;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;

/// <content>Waiting for the tables: models are made before the login has brought them.</content>
public static partial class TableExtension
{
    /// <summary>The table whenever it has been loaded; at once if it is there already.</summary>
    public static Observable<T> OnInitComplete<T>(this T table)
        where T : class, ITable =>
        Observable
            .EveryUpdate()
            .Prepend(Unit.Default)
            .Select(table, static (_, t) => t.IsLoaded)
            .DistinctUntilChanged()
            .Where(static isLoaded => isLoaded)
            .Select(table, static (_, t) => t);

    /// <summary>All tables, once, as soon as the last one is loaded; at once if they are.</summary>
    public static Observable<IList<ITable>> OnLoadComplete(this TableFacade tableFacade)
    {
        var tableMap = tableFacade.GetTableMap();
        IList<ITable> tables = [.. tableMap.GetTableNames().Select(tableMap.GetTableByName)];
        return Observable
            .EveryUpdate()
            .Prepend(Unit.Default)
            .Where(tables, static (_, all) => all.All(static table => table.IsLoaded))
            .Select(tables, static (_, all) => all)
            .Take(1);
    }
}
