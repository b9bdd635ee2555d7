namespace Vorn.Table;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;

/// <summary>Brings the tables to the server's version.</summary>
public interface ITablePatcher
{
    Task PatchTableAll(string serverAddress);

    /// <summary>Fetches every table whose hash differs from the server's, after taking the hashes of the named ones from their files.</summary>
    Task PatchTables(string serverAddress, IEnumerable<string> names);
}

/// <inheritdoc cref="ITablePatcher"/>
/// <remarks>The first failure ends a patch. Downloads before it stay applied and saved; a table that failed half-way is left empty.</remarks>
public sealed class TablePatcher(
    ITableMap tableMap,
    ITableMapLoader tableMapLoader,
    ITableUpdater tableUpdater,
    ITableService tableService,
    int maxPatchSize
) : ITablePatcher
{
    public Task PatchTableAll(string serverAddress) => PatchTables(serverAddress, tableMap.GetTableNames());

    public async Task PatchTables(string serverAddress, IEnumerable<string> names)
    {
        tableMapLoader.GenerateTableHash(names);

        var rows = (await tableService.GetHashList(serverAddress)).list_hash;
        if (rows is null || rows.Contains(null!))
            throw new InvalidJsonTypeException("The server's list of table hashes has holes.");

        tableMap.GenerateHash(rows.Select(row => new TableNameHash(row.name, row.hash)));
        CommonLogger.Log(LogLevel.Info, $"Main Hash : {tableMap.Hash}");

        List<TableNameHash> batch = [];
        long total = 0;
        foreach (var local in tableMap.GetTableNameHashes())
        {
            var remote =
                rows.Find(row => row.name == local.name)
                ?? throw new InvalidTableNameException($"Not found tableName({local.name}) in server table list.");
            if (!string.IsNullOrEmpty(local.hash) && local.hash == remote.hash)
                continue;

            // The server may send changes only, so the rows that they change must be there.
            tableMapLoader.LoadTables([local.name!]);
            if (remote.size is { } size)
            {
                if (batch.Count > 0 && total + size >= maxPatchSize)
                {
                    await PatchTables(serverAddress, batch);
                    batch = [];
                    total = 0;
                }

                total += size;
            }

            batch.Add(local);
        }

        if (batch.Count > 0)
            await PatchTables(serverAddress, batch);
    }

    private async Task PatchTables(string serverAddress, List<TableNameHash> batch)
    {
        var data = await tableService.GetTable(serverAddress, batch);
        var tables = data.GetRequired("map_table");
        if (!tables.IsObject)
            throw new InvalidJsonTypeException(tables, JsonType.Object);

        foreach (var local in batch)
        {
            if (!tables.TryGetMember(local.name!, out var content))
                throw new NotFoundJsonKeyException(tables, local.name!);

            Update(tableMap.GetTableByName(local.name!), content);
        }

        // The game is seen meanwhile, and the first patch writes all tables.
        await Task.Run(() => tableMapLoader.SaveTables(batch.Select(local => local.name!)));
    }

    /// <summary>
    /// A table that fails half-way, or still isn't loaded, must not keep the hash that the server's header gave it: the next patch
    /// would call it current.
    /// </summary>
    private void Update(ITable table, JsonData? content)
    {
        try
        {
            table.Update(tableUpdater, content);
        }
        catch
        {
            table.Reset();
            throw;
        }

        if (!table.IsLoaded)
            table.Hash = "";
    }
}
