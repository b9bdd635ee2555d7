namespace Vorn.Table;

/// <summary>Root of every table row.</summary>
public abstract class TableSchema;

/// <summary>A row that knows its own key, read from its key columns each time.</summary>
public abstract class TableSchema<TKey> : TableSchema
{
    public abstract TKey GetKeyValue();
}

/// <summary>A row with two key columns.</summary>
public abstract class TableSchema<TKey1, TKey2> : TableSchema<(TKey1, TKey2)>;

/// <summary>A row with three key columns.</summary>
public abstract class TableSchema<TKey1, TKey2, TKey3> : TableSchema<(TKey1, TKey2, TKey3)>;
