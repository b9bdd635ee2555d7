namespace Vorn.Table;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;

/// <inheritdoc cref="ITableMapLoader"/>
public sealed class TableMapLoader(
    ITableMap tableMap,
    ITableLoader tableLoader,
    ITableCryptor tableCrypt,
    ITableHashGenerator tableHashGenerator,
    string directoryWithTables
) : ITableMapLoader
{
    private string directoryWithTables = directoryWithTables;

    public void LoadTableAll() => LoadTables(tableMap.GetTableNames());

    /// <remarks>In one go: whoever waits in frames would wait one for each table.</remarks>
    public Task LoadTableAllAsync() =>
        Task.Run(() => LoadTables(tableMap.GetTableNames().Where(name => !tableMap.GetTableByName(name).IsLoaded)));

    public void LoadTables(IEnumerable<string> names) => ForEach(names, LoadTable, DropIfBroken);

    public void LoadTablesNoExceptionHandling(IEnumerable<string> names)
    {
        foreach (var name in names)
            LoadTable(name);
    }

    public void LoadTable(string name)
    {
        var text = Read(name);
        Load(tableMap.GetTableByName(name), text);
    }

    public async Task LoadTableAsync(string name)
    {
        var table = tableMap.GetTableByName(name);
        if (!table.IsLoaded)
            Load(table, await Task.Run(() => Read(name)));
    }

    public void GenerateTableHashAll() => GenerateTableHash(tableMap.GetTableNames());

    public void GenerateTableHash(IEnumerable<string> names) => ForEach(names, GenerateTableHash, DropIfBroken);

    public void GenerateTableHash(string name)
    {
        var text = Read(name);
        var table = tableMap.GetTableByName(name);
        table.Name = name;
        table.Hash = text == "[]" ? null : tableHashGenerator.GenerateHash(text);
    }

    public void SaveTableAll() => SaveTables(tableMap.GetTableNames());

    public Task SaveTableAllAsync() => ForEachAsync(SaveTableAsync, (_, exception) => Log(exception));

    public void SaveTables(IEnumerable<string> names) => ForEach(names, SaveTable, (_, exception) => Log(exception));

    public void SaveTable(string name)
    {
        if (tableMap.GetTableByName(name) is { IsLoaded: true } table)
            Write(name, table.Save(tableLoader));
    }

    public async Task SaveTableAsync(string name)
    {
        if (tableMap.GetTableByName(name) is not { IsLoaded: true } table)
            return;

        var text = table.Save(tableLoader);
        await Task.Run(() => Write(name, text));
    }

    public void ResetTablePath(string directory) => directoryWithTables = directory;

    public void DeleteLocalTableFile(string name) => HeldFile.Change(GetLocalTableFilePath(name), File.Delete);

    private string GetLocalTableFilePath(string name) => Path.Join(directoryWithTables, $"{name}.json").Replace('\\', '/');

    private string Read(string name) =>
        tableCrypt.Decrypt(StoredFile.ReadText(GetLocalTableFilePath(name)) ?? throw new NotFoundTableFileException(name));

    private void Write(string name, string text) => StoredFile.Write(GetLocalTableFilePath(name), tableCrypt.Encrypt(text));

    /// <summary>A loaded table keeps its rows; one whose text fails half-way is left without any.</summary>
    private void Load(ITable table, string text)
    {
        if (table.IsLoaded)
            return;

        try
        {
            table.Load(tableLoader, text);
        }
        catch
        {
            table.Clear();
            throw;
        }
    }

    private static void ForEach(IEnumerable<string> names, Action<string> step, Action<string, Exception> onFailure)
    {
        foreach (var name in names)
        {
            try
            {
                step(name);
            }
            catch (Exception exception)
            {
                onFailure(name, exception);
            }
        }
    }

    private async Task ForEachAsync(Func<string, Task> step, Action<string, Exception> onFailure)
    {
        foreach (var name in tableMap.GetTableNames())
        {
            try
            {
                await step(name);
            }
            catch (Exception exception)
            {
                onFailure(name, exception);
            }
        }
    }

    /// <summary>A file that can be read but holds no table would fail for ever; without it the next patch fetches the table.</summary>
    private void DropIfBroken(string name, Exception exception)
    {
        Log(exception);
        if (exception is not (InvalidJsonTypeException or JsonException))
            return;

        try
        {
            DeleteLocalTableFile(name);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log(failure);
        }
    }

    /// <summary>Before the first patch no table has a file: that is no error.</summary>
    private static void Log(Exception exception)
    {
        if (exception is NotFoundTableFileException)
            CommonLogger.Log(LogLevel.Debug, exception.Message);
        else
            CommonLogger.LogException(exception, exception.ToString());
    }
}
