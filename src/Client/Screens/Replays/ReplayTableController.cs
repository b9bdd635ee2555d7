namespace Vorn.Tiel.Replay;

using System;
using System.Collections.Generic;
using System.IO;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Brings back the tables by which a battle was played: from this device, or from the server that handed them out.</summary>
/// <param name="tableFacade">Gets them.</param>
/// <param name="setting">Where they are kept for the next time.</param>
public sealed class ReplayTableController(TableFacade tableFacade, TableSetting setting)
{
    private static readonly IReadOnlyList<string> Names = [.. HostTableMetaInfo.GetTableNameEnumerable()];

    public bool IsPatching { get; private set; }

    /// <summary>Why the last restore failed; empty after a success.</summary>
    public string PatchResultErr { get; private set; } = "";

    /// <returns>Whether battles are played by those tables now. After a failure the tables are what they were.</returns>
    public async Task<bool> RestoreTable(string mainHash)
    {
        if (IsPatching)
            return false;

        IsPatching = true;
        try
        {
            Use(Load(mainHash) ?? await Fetch(mainHash));
            BaseReplayData.ClientMainHash = mainHash;
            PatchResultErr = "";
            return true;
        }
        catch (Exception e)
        {
            Log.Warning($"No tables for the replay: {e}");
            PatchResultErr = e.Message;
            return false;
        }
        finally
        {
            IsPatching = false;
        }
    }

    /// <summary>Tables of their own: a set that turns out to be incomplete mixes with no other.</summary>
    private TableFacade Open(string mainHash)
    {
        var tables = new TableFacade(setting, new HttpTableService());
        tables.ResetTablePath(setting.GetRecordedPath(mainHash));
        return tables;
    }

    private TableFacade? Load(string mainHash)
    {
        var tables = Open(mainHash);
        try
        {
            tables.LoadTablesNoExceptionHandling(Names);
            return tables;
        }
        catch (Exception e) when (e is NotFoundTableFileException or JsonException or InvalidJsonTypeException or FormatException)
        {
            Log.Debug($"The replay's tables are not on this device: {e.Message}");
            return null;
        }
    }

    private async Task<TableFacade> Fetch(string mainHash)
    {
        var tables = Open(mainHash);
        HttpManager.Instance.Start(null, null, null, null); // nobody has logged in
        var request = new RestoreTable(mainHash, Names) { ServerAddress = await Task.Run(static () => ApiServerAddress.InitServerAPI) };
        var answer = await request.Request();
        if (request.IsError)
            throw new InvalidDataException($"테이블 패치에 실패함 : ({request.Code})");
        if (answer?.GetValue("map_table") is not { IsObject: true } contents)
            throw new InvalidDataException("테이블 패치에 실패함 : map_table empty");

        foreach (var name in Names)
        {
            if (!contents.TryGetMember(name, out var content))
                throw new InvalidDataException($"테이블 패치에 실패함 : missing table {name}");

            tables.GetTableMap().GetTableByName(name).Update(new TableUpdater(), content);
        }

        tables.SaveTables(Names);
        return tables;
    }

    private void Use(TableFacade restored)
    {
        var loader = new TableLoader();
        foreach (var name in Names)
        {
            var table = tableFacade.GetTableMap().GetTableByName(name);
            table.Reset();
            table.Load(loader, restored.GetTableMap().GetTableByName(name).Save(loader));
        }

        Tables.Replace((TableMap)tableFacade.GetTableMap());
        BaseReplayData.HostMainHash = tableFacade.GenerateHostTableHash();
    }
}
