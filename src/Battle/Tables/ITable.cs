namespace Vorn.Table;

using Vorn.CommonData.Json;

/// <summary>One table as the files and the patch see it, whatever its rows are.</summary>
public interface ITable
{
    /// <summary>Whether the table holds a whole set of rows, from its file or from the server.</summary>
    bool IsLoaded { get; set; }
    string? Name { get; set; }

    /// <summary>Hash of the table's text; empty before the first load, null for a table without rows.</summary>
    string? Hash { get; set; }
    int Size { set; }

    bool Load(ITableLoader loader, string content);
    string Save(ITableLoader loader);
    void Update(ITableUpdater updater, JsonData? content);
    void Clear();

    /// <summary>Back to the state of a new table: empty, not loaded, without hash.</summary>
    void Reset();
}
