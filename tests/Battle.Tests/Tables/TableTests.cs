namespace Vorn.Table;

using System;
using System.Collections.Generic;
using System.Linq;

public sealed class TableTests
{
    private readonly TableTip tips = new() { Name = "tip" };

    [Fact]
    public void Rows_keep_their_order_and_a_new_row_takes_the_place_freed_last()
    {
        Insert(1, 2, 3, 4);
        tips.Remove(1);
        tips.Remove(3);
        tips.Remove(99);
        Insert(5, 6);

        Assert.Equal([6, 2, 5, 4], tips.Select(tip => tip.id_tip));
    }

    [Fact]
    public void A_key_stands_for_one_row_only()
    {
        Insert(7);

        Assert.Equal(
            "Already exist table data with key(7) in (tip)",
            Assert.Throws<AlreadyExistTableDataException>(() => Insert(7)).Message
        );
        Assert.Equal(1, tips.RowCount);
        Assert.Null(tips.GetValue(8, false));
        Assert.Throws<NotFoundTableDataException>(() => tips.GetValue(8, true));
    }

    [Fact]
    public void Keys_of_two_columns_are_told_apart_by_their_order()
    {
        var waves = new TableWaveSet { Name = "wave_set" };
        waves.Insert(new() { id_wave_set = 3, wave = 7 });

        Assert.Same(waves[3, 7], waves.GetValue((3, 7), true));
        Assert.Null(waves.GetValue(7, 3, false));
        Assert.Equal(
            "Not found table data with key((7, 3)) in (wave_set)",
            Assert.Throws<NotFoundTableDataException>(() => waves[7, 3]).Message
        );
    }

    [Fact]
    public void An_enumeration_ends_when_rows_come_or_go()
    {
        Insert(1, 2);

        Assert.Throws<InvalidOperationException>(() => ForEach(tip => tips.Remove(tip.id_tip)));
        Assert.Throws<InvalidOperationException>(() => ForEach(_ => tips.Clear()));
    }

    [Fact]
    public void The_main_hash_joins_hashes_in_the_order_of_their_names()
    {
        var md5 = new TableMD5HashGenerator();

        Assert.Equal(md5.GenerateHash("x;;y"), TableMapBase.CombineHashes([new("c", "y"), new("a", "x"), new("b", null)]));
        Assert.Equal(md5.GenerateHash(""), TableMapBase.CombineHashes([]));
    }

    [Fact]
    public void A_registry_finds_each_of_its_tables_by_name_and_by_class()
    {
        var map = new TableMap();

        Assert.Equal(86, map.GetTableNames().Distinct().Count());
        Assert.All(map.GetTableNames(), name => Assert.Equal(name, map.GetTableName(map.GetTableByName(name).GetType())));
        Assert.Same(map.band, map.GetTable<TableBand>());
        Assert.Equal(
            "Not found field (Band) in table map",
            Assert.Throws<InvalidTableNameException>(() => map.GetTableByName("Band")).Message
        );
    }

    private void Insert(params IEnumerable<int> ids)
    {
        foreach (var id in ids)
            tips.Insert(new() { id_tip = id });
    }

    private void ForEach(Action<tc_tip> act)
    {
        foreach (var tip in tips)
            act(tip);
    }
}
