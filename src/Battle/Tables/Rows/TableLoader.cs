namespace Vorn.Table;

using System.Collections.Generic;
using Vorn.CommonData.Json;

/// <summary>Reads and writes tables as JSON arrays with an object for each row.</summary>
public sealed class TableLoader : ITableLoader
{
    /// <summary>Adds the text's rows to the table, which is not emptied first.</summary>
    public bool Load<TSchema, TKey>(string content, Table<TSchema, TKey> table)
        where TSchema : TableSchema<TKey>, new()
        where TKey : notnull
    {
        if (VornJsonMapper.ToObject(content) is not { IsArray: true } rows)
            throw new InvalidJsonTypeException($"Table json format is not array.({content})");

        foreach (var json in rows)
        {
            var row = new TSchema();
            TableSchemaUpdaterContainer.GetUpdater<TSchema, TKey>().FromJson(row, json);
            table.Insert(row);
        }

        return true;
    }

    public string Save<TSchema>(IEnumerable<TSchema> rows)
        where TSchema : TableSchema => VornJsonMapper.ToJson(rows);
}
