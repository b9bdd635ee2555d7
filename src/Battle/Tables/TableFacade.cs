namespace Vorn.Table;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

/// <summary>The client's tables: patched from the server, kept on this device and handed to whoever reads them.</summary>
/// <remarks>At launch: patch all, save all, load all. The tables are then read by everyone and change no more.</remarks>
public sealed class TableFacade
{
    private readonly TableMap tableMap = new();
    private readonly TableMapLoader tableMapLoader;
    private readonly TablePatcher tablePatcher;

    public TableFacade(TableSetting setting, ITableService tableService)
    {
        tableMapLoader = new TableMapLoader(
            tableMap,
            new TableLoader(),
            new TableAES128Cryptor(setting.Key128),
            new TableMD5HashGenerator(),
            setting.LocalCachePath
        );
        tablePatcher = new TablePatcher(tableMap, tableMapLoader, new TableUpdater(), tableService, setting.MaxPatchSize);
    }

    public ITableMap GetTableMap() => tableMap;

    public Task PatchAllTables(string serverAddress) => PatchTables(serverAddress, tableMap.GetTableNames());

    public Task PatchTables(string serverAddress, IEnumerable<string> names) => tablePatcher.PatchTables(serverAddress, names);

    public void SaveTableAll() => tableMapLoader.SaveTableAll();

    public Task SaveTableAllAsync() => tableMapLoader.SaveTableAllAsync();

    public void SaveTables(IEnumerable<string> names) => tableMapLoader.SaveTables(names);

    public void LoadTableAll() => tableMapLoader.LoadTableAll();

    public Task LoadTableAllAsync() => tableMapLoader.LoadTableAllAsync();

    public void LoadTables(IEnumerable<string> names) => tableMapLoader.LoadTables(names);

    /// <inheritdoc cref="ITableMapLoader.LoadTablesNoExceptionHandling"/>
    public void LoadTablesNoExceptionHandling(IEnumerable<string> names) => tableMapLoader.LoadTablesNoExceptionHandling(names);

    /// <inheritdoc cref="ITableMapLoader.ResetTablePath"/>
    public void ResetTablePath(string directory) => tableMapLoader.ResetTablePath(directory);

    /// <summary>One hash over the tables that a battle is computed from, kept in every replay.</summary>
    public string GenerateHostTableHash() =>
        TableMapBase.CombineHashes(TableMap.hostTables.Select(name => new TableNameHash(name, tableMap.GetTableByName(name).Hash)));
}
