namespace Vorn.Tiel.Bench;

using BenchmarkDotNet.Attributes;
using Google.Protobuf;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>What a host does after every step of a battle, and each client with what it receives.</summary>
[MemoryDiagnoser]
public class DifferenceBenchmarks
{
    private readonly GameSyncData before = BusyBattle.Create();
    private readonly GameSyncData equal;
    private readonly GameSyncData after;
    private readonly GameDiffData step;
    private readonly GameDiffData back;
    private readonly byte[] packet;

    public DifferenceBenchmarks()
    {
        equal = before.Clone();
        after = BusyBattle.Step(before);
        step = SyncDataUtils.GetDiff(before, after)!;
        back = SyncDataUtils.GetDiff(after, before)!;
        packet = step.ToByteArray();
    }

    [Benchmark]
    public GameDiffData? FindNoDifference() => SyncDataUtils.GetDiff(before, equal);

    [Benchmark]
    public GameDiffData? FindDifference() => SyncDataUtils.GetDiff(before, after);

    [Benchmark]
    public GameDiffData ParseDifference() => GameDiffData.Parser.ParseFrom(packet);

    [Benchmark(OperationsPerInvoke = 2)]
    public void MergeDifference()
    {
        SyncDataUtils.MergeDiff(equal, step);
        SyncDataUtils.MergeDiff(equal, back);
    }
}
