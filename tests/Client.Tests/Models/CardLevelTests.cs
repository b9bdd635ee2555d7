namespace Vorn.Tiel.Model;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Settings;
using Vorn.Tiel.Worth;

/// <summary>Levels are what players spend nearly all their gold on.</summary>
[Collection("HTTP")] // others there give the battle its tables, too
public sealed class CardLevelTests
{
    [Fact]
    public void Every_level_of_a_card_makes_it_better_alone_and_beside_a_partner_and_says_how()
    {
        var tables = new TableFacade(new TableSetting("", CacheSetting.Instance.KEY_128), null!);
        ContentTables.Fill(tables.GetTableMap());
        Tables.Replace((TableMap)tables.GetTableMap());
        string[] faults = [.. CardWorth.FindAll(tables).SelectMany(worth => worth.FindFaults())];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }
}
