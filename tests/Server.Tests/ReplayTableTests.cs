namespace Vorn.Tiel.Server;

using System.IO;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Replay;

public sealed class ReplayTableTests : ServerTest
{
    private const string Earlier = "0123456789abcdef0123456789abcdef";

    [Fact]
    public void Battles_of_an_earlier_version_get_their_tables_back_and_those_of_today_theirs()
    {
        Ask("consts/getHashList", "{}");
        var served = Directory.GetFiles(Path.Join(Folder, "tables")).Single();
        var today = Path.GetFileNameWithoutExtension(served);
        var setting = new TableSetting(Path.Join(Folder, "client"), "0123456789abcdef");
        var tables = new TableFacade(setting, null!);
        ContentTables.Fill(tables.GetTableMap());
        var mobs = tables.GetTableMap().GetTable<TableMob>();
        var count = mobs.RowCount;
        var restore = new ReplayTableController(tables, setting);

        Assert.False(Run(restore.RestoreTable(Earlier)));
        Assert.StartsWith("테이블 패치에 실패함", restore.PatchResultErr);
        Assert.False(Run(restore.RestoreTable("../../players/1")));
        Assert.Equal(count, mobs.RowCount);

        var earlier = VornJsonMapper.ToObject(File.ReadAllText(served))!;
        var rows = earlier["map_table"]!["mob"]!["list_data"]!;
        rows["@load"] = new JsonData { rows["@load"]!.Items.First()! };
        File.WriteAllText(Path.Join(Folder, "tables", $"{Earlier}.json"), earlier.ToJson());
        Assert.True(Run(restore.RestoreTable(Earlier)), restore.PatchResultErr);
        Assert.Equal((1, Earlier), (mobs.RowCount, BaseReplayData.ClientMainHash));

        Assert.True(Run(restore.RestoreTable(today)), restore.PatchResultErr);
        Assert.Equal(count, mobs.RowCount);
        File.Delete(Path.Join(Folder, "tables", $"{Earlier}.json"));
        Assert.True(Run(restore.RestoreTable(Earlier)), "This device has them.");
        Assert.True(Run(restore.RestoreTable(today)));
    }
}
