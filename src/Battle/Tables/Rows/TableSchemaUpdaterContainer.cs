namespace Vorn.Table;

using System;
using System.Collections.Generic;

/// <summary>The row readers by row type. Filled when the first reader is asked for, and only read from then on.</summary>
public static class TableSchemaUpdaterContainer
{
    private static readonly Dictionary<Type, ITableSchemaUpdater> container = [];

    static TableSchemaUpdaterContainer() => TableInitializer.Initialize();

    public static void Add(Type rowType, ITableSchemaUpdater updater)
    {
        if (!container.TryAdd(rowType, updater))
            throw new AlreadyExistTableSchemaUpdaterException(rowType);
    }

    /// <summary>The reader for rows of type <typeparamref name="T"/>.</summary>
    public static BaseTableSchemaUpdater<T, TK> GetUpdater<T, TK>()
        where T : TableSchema<TK> =>
        container.TryGetValue(typeof(T), out var updater)
            ? updater as BaseTableSchemaUpdater<T, TK> ?? throw new NotFoundTableSchemeUpdaterException(typeof(T))
            : throw new InvalidTableSchemeUpdaterType(typeof(T));
}
