namespace Vorn.Table;

public sealed class ContentTablesTests
{
    [Fact]
    public void The_tables_of_the_game_can_be_loaded()
    {
        TableMap tables = ContentTables.Load();

        Assert.Equal(1, tables.card[11001].grade);
        Assert.Equal("", tables.card[11001].rid_live2d);
    }
}
