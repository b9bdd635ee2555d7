namespace Vorn.Tiel.Bench;

using BenchmarkDotNet.Attributes;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Utils;

/// <summary>What units and mobs cost: one player, whose units shoot at mobs that never die.</summary>
[MemoryDiagnoser]
public class CrowdBenchmarks
{
    private const int Steps = 200;

    [Params(0, 5, 15)]
    public int Units { get; set; }

    [Params(0, 30, 100)]
    public int Mobs { get; set; }

    [GlobalSetup]
    public void LoadTables() => Tables.Replace(ContentTables.Load());

    [Benchmark(OperationsPerInvoke = Steps)]
    public Host Step()
    {
        var host = CreateHost();
        for (var i = 0; i < Steps; i++)
        {
            host.Process(host.LastLogicTick + GameData.StepTick);
            host.Diff();
        }

        return host;
    }

    private Host CreateHost()
    {
        var state = new BattlePlan().CreateState();
        for (var cell = 0; cell < Units; cell++)
        {
            state.Player01.World.Board.Cells[cell].IdCard = state.Player01.Deck.Slots[cell % 5].IdCard;
            state.Player01.World.Board.Cells[cell].Star = 3;
        }

        var host = new Host(state);
        host.GetGameRule().ProcessWave = false;
        var road = host.GetGameData().GetPlayer(1)!.World.Road;
        for (var i = 0; i < Mobs; i++)
        {
            if (GameRuleHelper.CreateMobSyncData(GameMode.test_single, 1001, 1, 1, 0, MobCreateType.Rule) is not var (mob, _))
                continue;

            mob.Pos = 1000 * i;
            mob.MaxHp = mob.Hp = mob.PredictHp = long.MaxValue / 4;
            road.AddMob(host.GetGameData().GetNewSnMob(), mob, false);
        }

        return host;
    }
}
