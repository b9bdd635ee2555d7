namespace Vorn.Tiel.Bench;

using System;
using System.IO;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Vorn.Table;

/// <summary>What every launch waits for: all tables, read from their enciphered files by a process that has just begun.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 12, warmupCount: 0, iterationCount: 1, invocationCount: 1)]
[MedianColumn]
public class TableBenchmarks
{
    private static readonly string Home = Path.Join(AppContext.BaseDirectory, "cache");

    /// <summary>The first of the processes writes the files for all. It measures too little, so look at the median.</summary>
    [GlobalSetup]
    public void WriteFiles()
    {
        if (!Directory.Exists(Home))
            CreateLoader(ContentTables.Load()).SaveTableAll();
    }

    [Benchmark]
    public int LoadAllTables()
    {
        var tableMap = new TableMap();
        CreateLoader(tableMap).LoadTableAll();
        return tableMap.card.RowCount;
    }

    private static TableMapLoader CreateLoader(TableMap tableMap) =>
        new(tableMap, new TableLoader(), new TableAES128Cryptor("0123456789abcdef"), new TableMD5HashGenerator(), Home);
}
