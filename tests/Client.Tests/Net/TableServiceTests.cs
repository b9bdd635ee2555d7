namespace Vorn.Tiel.Http;

using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;

[Collection("HTTP")]
public sealed class TableServiceTests
{
    [Fact]
    public void A_client_gets_the_servers_tables_once_and_keeps_them()
    {
        var folder = Directory.CreateTempSubdirectory("tiel-").FullName;
        var tables = new TableMap();
        tables.item.Insert(new tc_item { id_item = 1000, category = "gold" });
        using var session = new Session();
        var server = new TableServer(new PublishedTables(tables));
        session.Server.Answer = call => server.Answer(call.Path, VornJsonMapper.ToObject(call.Body))!.ToJson(1, 1);

        var setting = new TableSetting(folder, "0123456789abcdef");
        session.Run(new TableFacade(setting, new HttpTableService()).PatchAllTables(session.Server.Address + "api/"));
        server.Asked.Clear();
        var facade = new TableFacade(setting, new HttpTableService());
        session.Run(facade.PatchAllTables(session.Server.Address + "api/"));
        facade.LoadTableAll();

        Assert.DoesNotContain("item", server.Asked);
        Assert.Equal("gold", facade.GetTableMap().GetTable<TableItem>()[1000].category);

        session.Server.Answer = _ => new ApiAnswer(-5).ToJson(1, 1);
        Assert.Throws<FailedRequestException>(() => session.Run(facade.PatchAllTables(session.Server.Address + "api/")));
        Directory.Delete(folder, true);
    }

    private sealed class TableServer(PublishedTables tables) : GameApi
    {
        public List<string?> Asked { get; } = [];

        protected override ApiAnswer GetTableHashes() =>
            new() { Data = { ["list_hash"] = VornJsonMapper.ToObject(VornJsonMapper.ToJson(tables.GetHashList().list_hash)) } };

        protected override ApiAnswer GetTables(List<TableNameHash> table)
        {
            Asked.AddRange(table.Select(asked => asked.name));
            return new() { Data = { ["map_table"] = tables.GetTable(table)["map_table"] } };
        }
    }
}
