namespace Vorn.Table;

using System;
using Vorn.CommonData.Json;

/// <summary>Applies what the table service sends for a table: all of its rows, or changes to those that are there.</summary>
public interface ITableUpdater
{
    void Update<TSchema, TKey>(JsonData? content, Table<TSchema, TKey> table)
        where TSchema : TableSchema<TKey>, new()
        where TKey : notnull;
}

/// <inheritdoc cref="ITableUpdater"/>
/// <remarks>
/// The rows lie in "list_data". As an array they are added to the table; as an object they come in sections: "@load" replaces the
/// whole table, then "@insert", "@update" and "@delete" change single rows, in this order wherever they stand. A failure leaves
/// what was done before it.
/// </remarks>
public sealed class TableUpdater : ITableUpdater
{
    public void Update<TSchema, TKey>(JsonData? content, Table<TSchema, TKey> table)
        where TSchema : TableSchema<TKey>, new()
        where TKey : notnull
    {
        if (content is null)
            throw new InvalidCastException($"The update of table ({table.Name}) is no JSON document.");

        ParseHeader(content, table);

        var data = content.GetRequired("list_data");
        if (data.IsArray)
            ForEach(data, Insert);
        else if (data.IsObject)
            ParseSections(data);

        void ParseSections(JsonData sections)
        {
            if (sections.Contains("@load"))
                table.Clear();
            if (ParseArray(sections, "@load", Insert))
                table.IsLoaded = true;

            ParseArray(sections, "@insert", Insert);
            ParseArray(sections, "@update", json => Reader().FromJson(table[Reader().GetKeyValue(json)], json));
            ParseArray(sections, "@delete", json => table.Remove(Reader().GetKeyValue(json)));
        }

        void Insert(JsonData? json)
        {
            var row = new TSchema();
            Reader().FromJson(row, json);
            table.Insert(row);
        }

        static BaseTableSchemaUpdater<TSchema, TKey> Reader() => TableSchemaUpdaterContainer.GetUpdater<TSchema, TKey>();
    }

    private static void ParseHeader(JsonData content, ITable table)
    {
        table.Name = content.GetString("name");
        table.Hash = content.GetString("hash");
        var size = 0;
        if (content.TryGetInt("size", ref size))
            table.Size = size;
    }

    /// <summary>Whether the section is there.</summary>
    private static bool ParseArray(JsonData sections, string name, Action<JsonData?> apply)
    {
        if (!sections.TryGetMember(name, out var rows))
            return false;
        if (rows is not { IsArray: true })
            throw new InvalidJsonTypeException(rows, JsonType.Array);

        ForEach(rows, apply);
        return true;
    }

    private static void ForEach(JsonData rows, Action<JsonData?> apply)
    {
        foreach (var row in rows)
            apply(row);
    }
}
