namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using global::System.Globalization;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public enum TesterType
{
    FPS = 0,
    ReloadGame = 1,
    ScreenResolution = 2,
    Memory = 3,
    CrashReport = 4,
    DamageText = 5,
}

/// <summary>Lines of the <see cref="TestHelper"/>, always as many, and what a button below them does.</summary>
public interface ITester
{
    TesterType TesterType { get; }

    IReadOnlyList<string> Lines { get; }

    (string Name, Action Press)? Button => null;
}

/// <summary>Frame rate, projectiles, and how long the last two battles took to load.</summary>
public sealed class ProfileTester : ITester
{
    public TesterType TesterType => TesterType.FPS;

    public IReadOnlyList<string> Lines =>
        Profiler.Instance is { } profiler
            ?
            [
                Format($"fps : {profiler.FPS:F1}"),
                Format($"proj : {profiler.ProjectileCount} / {profiler.ProjectileCacheCount}"),
                Format($"loading: {profiler.LoadingTimeStampIndex} : {profiler.LoadingDuration:F3}"),
                Format($"         >> {Math.Max(0, profiler.LoadingTimeStampIndex - 1)} : {profiler.LastLoadingDuration:F3}"),
            ]
            : [];

    private static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Numbers over mobs: how many there are, and how many there may be.</summary>
public sealed class DamageTextTester : ITester
{
    public TesterType TesterType => TesterType.DamageText;

    public IReadOnlyList<string> Lines =>
        [$"dmgTxt:{Profiler.Instance?.DamageTextCount ?? 0}/{Profiler.Instance?.MaxDamageTextCount ?? 0}"];
}

public sealed class ScreenResolutionTester : ITester
{
    public TesterType TesterType => TesterType.ScreenResolution;

    public IReadOnlyList<string> Lines => [$"{Stage.Current.Display.PixelWidth} x {Stage.Current.Display.PixelHeight}"];
}

public sealed class MemoryTester : ITester
{
    public TesterType TesterType => TesterType.Memory;

    public IReadOnlyList<string> Lines =>
        [string.Create(CultureInfo.InvariantCulture, $"mem:{GC.GetTotalMemory(false) / 1024.0 / 1024:F2}mb")];

    public (string Name, Action Press)? Button => ("GC", GC.Collect);
}

/// <summary>Sends the game back to its login.</summary>
public sealed class ReloadController : ITester
{
    public TesterType TesterType => TesterType.ReloadGame;

    public IReadOnlyList<string> Lines => [];

    public (string Name, Action Press)? Button =>
        ("Reload", () => _ = Stage.Current.Contexts.Find("default")?.TryResolve<IShutDownHandler>()?.DoShutDownWithNoMessage());
}
