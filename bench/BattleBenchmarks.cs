namespace Vorn.Tiel.Bench;

using System;
using System.Threading.Tasks;
using BenchmarkDotNet.Attributes;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Replay;

/// <summary>A whole battle of two bots, by step. A battle takes ten steps a second.</summary>
[MemoryDiagnoser]
public class BattleBenchmarks
{
    /// <summary>Five minutes, with full boards for most of the time.</summary>
    private const int Steps = 3000;
    private const int Cores = 8;

    private readonly BattlePlan plan = new()
    {
        Mode = GameMode.pvp_random,
        Cards = [14030, 13010, 14045, 14037, 14018],
        OpCards = [14063, 11007, 14054, 14062, 13019],
        Tower = 24004,
        OpTower = 24007,
        Level = 13,
        OpIdUser = -2,
    };

    private readonly HostReplayData diary;

    public BattleBenchmarks()
    {
        Tables.Replace(ContentTables.Load());
        diary = PlayBots("AlphaD");
    }

    /// <summary>What a server does for two players: steps, requests and differences.</summary>
    [Benchmark(OperationsPerInvoke = Steps)]
    public Host PlayHost()
    {
        var host = new Host(diary.GetInitData());
        var requests = diary.CloneRequests();
        for (var tick = GameData.StepTick; tick <= Steps * GameData.StepTick; tick += GameData.StepTick)
        {
            while (requests.TryPeek(out var next) && next.ProcessTick <= tick)
                host.PushRequest(requests.Dequeue().Message);
            host.Process(tick);
            host.Diff();
        }

        return host;
    }

    /// <summary>Says what steps and requests allocate while nobody asks for differences.</summary>
    public void MeasureAllocation()
    {
        PlayHost();
        var host = new Host(diary.GetInitData());
        var requests = diary.CloneRequests();
        var (free, bytes) = (0, 0L);
        var (arrivals, arrivalBytes, lastMob) = (0, 0L, 0);
        for (var tick = GameData.StepTick; tick <= Steps * GameData.StepTick; tick += GameData.StepTick)
        {
            while (requests.TryPeek(out var next) && next.ProcessTick <= tick)
                host.PushRequest(requests.Dequeue().Message);
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Process(tick);
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            free += allocated == 0 ? 1 : 0;
            bytes += allocated;
            if (FindLastMob(host) is var newest && newest == lastMob)
                continue;

            lastMob = newest;
            arrivals++;
            arrivalBytes += allocated;
        }

        Console.WriteLine($"{100 * free / Steps} % of the steps allocate nothing, {bytes / Steps} bytes on average");
        Console.WriteLine($"In {100 * arrivals / Steps} % mobs come, which takes {100 * arrivalBytes / bytes} % of all bytes");
    }

    private static int FindLastMob(Host host)
    {
        var last = 0;
        foreach (var player in host.GetGameData().GetPlayerEnumerable())
        {
            foreach (var serial in player.World.Road.GetSyncData().Mobs.Keys)
                last = Math.Max(last, serial);
        }

        return last;
    }

    /// <summary>The same on all cores at once: the step of one battle among many.</summary>
    [Benchmark(OperationsPerInvoke = Steps * Cores)]
    public void PlayHosts() => Parallel.For(0, Cores, _ => PlayHost());

    /// <summary>What a device does that plays alone: host, service, a client that predicts, and two bots.</summary>
    [Benchmark(OperationsPerInvoke = Steps)]
    [Arguments("AlphaD")]
    [Arguments("BetaD")]
    public HostReplayData PlayBots(string ai)
    {
        var time = new SteppedTime();
        var host = new Host(plan.CreateState());
        var recorded = new HostReplayData(host.InitData);
        host.SetDiary(recorded);
        var service = new SteppedService(host, time);
        var client = new Client(1, time);
        service.AddClient(client.CreateRemoteClientForLocalHost(), 0);
        client.Process(0);
        service.Begin();
        var bots = Array.ConvertAll([1, -2], idUser => new Bot(client, idUser, ai, Bot.DefaultAiTick, Bot.DefaultAiActionTick, 1));
        while (time.Tick < Steps * GameData.StepTick)
        {
            time.Tick += GameData.StepTick;
            service.ProcessPass(time.Tick);
            client.Process(time.Tick);
            foreach (var bot in bots)
                bot.Update();
        }

        return recorded;
    }
}
