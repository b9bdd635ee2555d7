using BenchmarkDotNet.Running;
using Vorn.Tiel.Bench;
using Vorn.Tiel.Host.Lockstep;

switch (args)
{
    case ["steps"]:
        using (new BattleLog())
            new BattleBenchmarks().MeasureAllocation();
        break;
    case ["start"]:
        StartMeasurement.Run();
        break;
    case [StartMeasurement.Bare]:
        StartMeasurement.OpenBareWindow();
        break;
    default:
        BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
        break;
}
