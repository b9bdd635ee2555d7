namespace Vorn.Table;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Json;

/// <summary>The tables' way from the service to this device and back into memory.</summary>
public sealed class TableFilesTests : IDisposable
{
    private readonly TableSetting setting = new(Directory.CreateTempSubdirectory().FullName, "0123456789abcdef") { MaxPatchSize = 100 };
    private readonly Service service = new();

    /// <summary>New tables have no files yet, and each of them is worth a log line.</summary>
    public TableFilesTests() => CommonLogger.SetLogger((_, _) => { }, null);

    public void Dispose()
    {
        CommonLogger.SetLogger(null, null);
        Directory.Delete(setting.PersistentFolder, recursive: true);
    }

    [Fact]
    public async Task Patched_tables_come_back_from_their_files_and_are_not_fetched_again()
    {
        service.Tables.tip.Insert(new() { id_tip = 2, sid_tip = "\\uac00 \"가\" 🂡\n" });
        service.Tables.tip.Insert(new() { id_tip = 1 });
        service.Tables.shop.Insert(new() { id_shop = 1, refresh_cost_inc_rate = 2 });
        var first = new TableFacade(setting, service);
        await first.PatchAllTables("");

        service.Batches.Clear();
        var second = new TableFacade(setting, service);
        await second.PatchAllTables("");
        second.LoadTableAll();

        var tables = (TableMap)second.GetTableMap();
        Assert.Equal([(2, "\\uac00 \"가\" 🂡\n"), (1, null!)], tables.tip.Select(tip => (tip.id_tip, tip.sid_tip)));
        Assert.Equal(2f, tables.shop[1].refresh_cost_inc_rate);
        Assert.DoesNotContain(service.Batches, batch => batch.Contains("tip") || batch.Contains("shop"));
        Assert.Equal(first.GetTableMap().Hash, tables.Hash);
        Assert.Equal(first.GenerateHostTableHash(), second.GenerateHostTableHash());
    }

    [Fact]
    public async Task Downloads_stay_below_the_largest_size()
    {
        service.Sizes = new()
        {
            ["arena"] = 60,
            ["band"] = 50,
            ["box"] = 30,
            ["card"] = 150,
            ["mob"] = 1,
            ["tip"] = 20,
        };

        await new TableFacade(setting, service).PatchAllTables("");

        Assert.Equal(
            ["arena", "band box", "card", "mob tip"],
            service.Batches.Select(batch => string.Join(' ', batch.Where(service.Sizes.ContainsKey)))
        );
    }

    [Fact]
    public async Task A_table_whose_update_fails_is_left_empty_and_fetched_again()
    {
        service.Tables.tip.Insert(new() { id_tip = 1 });
        service.Answer = tables => tables.GetValue("tip")?["list_data"]!["@update"] = new JsonData { new JsonData { ["id_tip"] = 5 } };
        var facade = new TableFacade(setting, service);
        var map = (TableMap)facade.GetTableMap();

        await Assert.ThrowsAsync<NotFoundTableDataException>(() => facade.PatchAllTables(""));
        Assert.Equal((0, false, ""), (map.tip.RowCount, map.tip.IsLoaded, map.tip.Hash));

        service.Answer = _ => { };
        await facade.PatchAllTables("");
        Assert.Equal(1, map.tip.RowCount);
    }

    [Theory]
    [InlineData("not Base64", true)]
    [InlineData("", true)]
    [InlineData("{}", false)]
    [InlineData("[{\"id_tip\":1},", false)]
    [InlineData("[{\"id_tip\":1},{\"id_tip\":1}]", true)]
    public void A_broken_file_gives_no_rows_and_stays_only_if_it_may_be_sound(string text, bool stays)
    {
        var path = Path.Join(setting.LocalCachePath, "tip.json");
        Directory.CreateDirectory(setting.LocalCachePath);
        File.WriteAllText(path, text.StartsWith('[') || text.StartsWith('{') ? new TableAES128Cryptor(setting.Key128).Encrypt(text) : text);
        var facade = new TableFacade(setting, service);

        facade.LoadTableAll();

        var tips = facade.GetTableMap().GetTable<TableTip>();
        Assert.Equal((0, false), (tips.RowCount, tips.IsLoaded));
        Assert.Equal(stays, File.Exists(path));
    }

    [Theory]
    [InlineData("0123456789abcdef0123456789abcdef", true)]
    [InlineData("0123456789ABCDEF0123456789ABCDEF", false)]
    [InlineData("../../../../../../../../somewhere", false)]
    [InlineData("", false)]
    public void Only_a_hash_names_the_folder_of_recorded_tables(string mainHash, bool accepted)
    {
        var failure = Record.Exception(() => setting.GetRecordedPath(mainHash));

        Assert.Equal(accepted, failure is null);
    }

    /// <summary>A table service in memory that notes which tables it was asked for.</summary>
    private sealed class Service : ITableService
    {
        public TableMap Tables { get; } = new();
        public Dictionary<string, int>? Sizes { get; set; }
        public List<string[]> Batches { get; } = [];
        public Action<JsonData> Answer { get; set; } = _ => { };

        public Task<GetTableHashesResponseBody> GetHashList(string serverAddress)
        {
            var hashes = new PublishedTables(Tables).GetHashList();
            if (Sizes is not null)
                hashes.list_hash.ForEach(row => row.size = Sizes.TryGetValue(row.name, out var size) ? size : null);

            return Task.FromResult(hashes);
        }

        public Task<JsonData?> GetTable(string serverAddress, IReadOnlyList<TableNameHash> table)
        {
            Batches.Add([.. table.Select(asked => asked.name!)]);
            var answer = new PublishedTables(Tables).GetTable(table);
            Answer(answer["map_table"]!);
            return Task.FromResult<JsonData?>(VornJsonMapper.ToObject(answer.ToJson()));
        }
    }
}
