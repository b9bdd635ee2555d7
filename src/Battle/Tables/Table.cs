namespace Vorn.Table;

using System;
using System.Collections;
using System.Collections.Generic;
using Vorn.CommonData.Json;

/// <summary>The rows of one table, found by their key.</summary>
/// <remarks>
/// Rows enumerate in storage order: as inserted, a row inserted after removals taking the place freed last.
/// Saved text, and with it the hash that the server compares, depends on that order.
/// </remarks>
public class Table<TSchema, TKey> : ITable, IDisposable, IEnumerable<TSchema>
    where TSchema : TableSchema<TKey>, new()
    where TKey : notnull
{
    private readonly Dictionary<TKey, TSchema> rows = [];
    private int version;

    public bool IsLoaded { get; set; }
    public string? Name { get; set; }
    public string? Hash { get; set; } = "";
    public int Size { get; set; }
    public int RowCount => rows.Count;

    /// <summary>The row under the key, which must exist.</summary>
    public TSchema this[TKey key] => rows.TryGetValue(key, out var row) ? row : throw new NotFoundTableDataException(Name, key);

    /// <summary>The row under the key, or none; a missing row fails instead if asked to.</summary>
    public TSchema? GetValue(TKey key, bool throwException) => throwException ? this[key] : rows.GetValueOrDefault(key);

    public void Insert(TSchema scheme)
    {
        var key = scheme.GetKeyValue();
        if (!rows.TryAdd(key, scheme))
            throw new AlreadyExistTableDataException(Name, key);

        version++;
    }

    public void Remove(TKey key)
    {
        if (rows.Remove(key))
            version++;
    }

    public void Clear()
    {
        rows.Clear();
        version++;
    }

    public void Reset()
    {
        Clear();
        IsLoaded = false;
        Hash = "";
    }

    public bool Load(ITableLoader loader, string content)
    {
        if (loader is null)
            throw new ArgumentNullException($"loader is null.<table : ({Name})>");

        return IsLoaded = loader.Load(content, this);
    }

    public string Save(ITableLoader loader)
    {
        if (loader is null)
            throw new ArgumentNullException($"loader is null.<table : ({Name})>");

        return loader.Save(this);
    }

    public void Update(ITableUpdater updater, JsonData? content)
    {
        if (updater is null)
            throw new ArgumentNullException($"updater is null.<table : ({Name})>");

        updater.Update(content, this);
    }

    public IEnumerator<TSchema> GetEnumerator()
    {
        // The dictionary lets removals pass during an enumeration; here any change of the rows ends it.
        var started = version;
        foreach (var row in rows.Values)
        {
            yield return row;
            if (version != started)
                throw new InvalidOperationException($"Table ({Name}) was changed while its rows were enumerated.");
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Forgets rows, name and hash; the table stays usable.</summary>
    public void Dispose()
    {
        Hash = null;
        Name = null;
        Clear();
        GC.SuppressFinalize(this);
    }
}

/// <summary>A table with two key columns.</summary>
public class Table<TSchema, TKey1, TKey2> : Table<TSchema, (TKey1, TKey2)>
    where TSchema : TableSchema<TKey1, TKey2>, new()
{
    public TSchema this[TKey1 key1, TKey2 key2] => this[(key1, key2)];

    public TSchema? GetValue(TKey1 key1, TKey2 key2, bool throwException) => GetValue((key1, key2), throwException);
}

/// <summary>A table with three key columns.</summary>
public class Table<TSchema, TKey1, TKey2, TKey3> : Table<TSchema, (TKey1, TKey2, TKey3)>
    where TSchema : TableSchema<TKey1, TKey2, TKey3>, new()
{
    public TSchema this[TKey1 key1, TKey2 key2, TKey3 key3] => this[(key1, key2, key3)];

    public TSchema? GetValue(TKey1 key1, TKey2 key2, TKey3 key3, bool throwException) => GetValue((key1, key2, key3), throwException);
}
