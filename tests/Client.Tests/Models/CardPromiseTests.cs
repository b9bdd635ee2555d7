namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Settings;

/// <summary>Cards are played with what their windows say.</summary>
[Collection("HTTP")] // others there give the battle its tables, too
public sealed class CardPromiseTests : IDisposable
{
    private readonly TableFacade tables = new(new TableSetting("", CacheSetting.Instance.KEY_128), null!);

    public CardPromiseTests()
    {
        ContentTables.Fill(tables.GetTableMap());
        Tables.Replace((TableMap)tables.GetTableMap());
        HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });
    }

    public void Dispose() => HostLogger.SetLogger(null, null);

    [Fact]
    public void What_a_card_does_is_what_its_window_says()
    {
        string[] broken =
        [
            .. DeedFile
                .All.Where(static file => file.Deeds.Count > 0)
                .SelectMany(file => Promise.FindAll(file, tables))
                .AsParallel()
                .AsOrdered()
                .Select(static promise => promise.Try())
                .Where(static tried => !tried.IsKept)
                .Select(static tried => tried.Line),
        ];
        Assert.True(broken.Length == 0, string.Join('\n', broken));
    }
}
