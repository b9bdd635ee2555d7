using BenchmarkDotNet.Running;
using Vorn.Tiel.Bench;

switch (args)
{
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
