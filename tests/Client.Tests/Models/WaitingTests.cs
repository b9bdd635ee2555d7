namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

public sealed class WaitingTests : ModelTest
{
    [Fact]
    public void Models_hear_once_that_a_time_has_come_and_that_tables_and_records_are_there()
    {
        List<string> heard = [];
        using var past = Time.At(Now - 5).Subscribe(_ => heard.Add("past"));
        using var future = Time.At(Now + 10_000_000).Subscribe(_ => heard.Add("future"));
        var table = Tables.GetTableMap().GetTable<TableQuest>();
        table.IsLoaded = false;
        using var ready = Tables.OnReady(Records.Get<RMQuest>(), Records.Get<RMUser>()).Subscribe(_ => heard.Add("ready"));
        Tell("""{"quest":{}}""");
        table.IsLoaded = true;
        Step();
        Assert.Equal(["past"], heard);

        SetTime(Now + 10_000_000); // the device has slept
        Tell("""{"user":{}}""");
        Step();
        Assert.Equal(["past", "future", "ready"], heard);
    }
}
