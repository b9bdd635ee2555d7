namespace Vorn.Table;

using System.Collections.Generic;

/// <summary>All tables, found by class or by name, and the one hash that names their versions together.</summary>
public interface ITableMap
{
    /// <summary>The main hash; null until it is generated.</summary>
    string? Hash { get; }

    IEnumerable<string> GetTableNames();
    IEnumerable<TableNameHash> GetTableNameHashes();
    T GetTable<T>()
        where T : class, ITable;
    ITable GetTableByName(string name);
    void GenerateHash(IEnumerable<TableNameHash> nameHashes);
}
