namespace Vorn.Table;

using System.Collections.Generic;

/// <summary>Turns a table's text into rows and its rows into text.</summary>
public interface ITableLoader
{
    bool Load<TSchema, TKey>(string content, Table<TSchema, TKey> table)
        where TSchema : TableSchema<TKey>, new()
        where TKey : notnull;

    string Save<TSchema>(IEnumerable<TSchema> rows)
        where TSchema : TableSchema;
}
