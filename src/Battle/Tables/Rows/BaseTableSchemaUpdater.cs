namespace Vorn.Table;

using Vorn.CommonData.Json;

/// <summary>Marks a reader of one table's rows.</summary>
public interface ITableSchemaUpdater;

/// <summary>Reads one table's rows from JSON objects. One reader serves all calls.</summary>
public abstract class BaseTableSchemaUpdater<T, TK> : ITableSchemaUpdater
    where T : TableSchema<TK>
{
    /// <summary>The key of the row that the object describes; fails unless all key columns are there.</summary>
    public abstract TK GetKeyValue(JsonData? json);

    /// <summary>Takes over the columns that the object carries; the others, and all of them if it is no object, keep their values.</summary>
    public abstract void FromJson(T row, JsonData? json);
}

/// <summary>Reads rows with two key columns.</summary>
public abstract class BaseTableSchemaUpdater<T, TK1, TK2> : BaseTableSchemaUpdater<T, (TK1, TK2)>
    where T : TableSchema<TK1, TK2>;

/// <summary>Reads rows with three key columns.</summary>
public abstract class BaseTableSchemaUpdater<T, TK1, TK2, TK3> : BaseTableSchemaUpdater<T, (TK1, TK2, TK3)>
    where T : TableSchema<TK1, TK2, TK3>;
