using System;
using BenchmarkDotNet.Configs;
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
        // A busy machine needs more than the usual two minutes to build what is measured.
        var patient = ManualConfig.Create(DefaultConfig.Instance).WithBuildTimeout(TimeSpan.FromMinutes(15));
        BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, patient);
        break;
}
