namespace Vorn.Table;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>A registry of tables; the tables themselves are declared by whoever derives from it.</summary>
public abstract class TableMapBase : ITableMap
{
    /// <summary>By table class, in the order of registration. Tables are only ever added.</summary>
    protected readonly Dictionary<Type, ITable> container = [];

    /// <summary>The declared tables: each name with its class.</summary>
    protected abstract IReadOnlyList<(string Name, Type Type)> Members { get; }

    public string? Hash { get; private set; }

    public IEnumerable<string> GetTableNames() => container.Values.Select(table => table.Name ?? "");

    public IEnumerable<TableNameHash> GetTableNameHashes() => container.Values.Select(table => new TableNameHash(table.Name, table.Hash));

    public T GetTable<T>()
        where T : class, ITable => (T)GetTable(typeof(T));

    public ITable GetTable(Type type) => container.GetValueOrDefault(type) ?? throw new InvalidTableTypeException(type);

    public ITable GetTableByName(string name)
    {
        foreach (var (member, type) in Members)
        {
            if (member == name)
                return GetTable(type);
        }

        throw new InvalidTableNameException(name);
    }

    public string GetTableName(Type tableType)
    {
        foreach (var (member, type) in Members)
        {
            if (type == tableType)
                return member;
        }

        throw new InvalidTableNameException(tableType);
    }

    public void GenerateHash(IEnumerable<TableNameHash> nameHashes) => Hash = CombineHashes(nameHashes);

    /// <summary>One hash over several tables, the same whatever order they come in.</summary>
    public static string CombineHashes(IEnumerable<TableNameHash> nameHashes) =>
        new TableMD5HashGenerator().GenerateHash(
            string.Join(';', nameHashes.OrderBy(pair => pair.name, StringComparer.Ordinal).Select(pair => pair.hash))
        );

    protected T CreateAndInsert<T>(string? tableName)
        where T : class, ITable, new()
    {
        if (container.ContainsKey(typeof(T)))
            throw new AlreadyExistTableException(typeof(T));

        var table = new T();
        table.Name = string.IsNullOrEmpty(tableName) ? GetTableName(typeof(T)) : tableName;
        container.Add(typeof(T), table);
        return table;
    }
}
