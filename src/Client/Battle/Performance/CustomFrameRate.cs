namespace Vorn.Tiel.HostRender.System;

using global::System;
using Vorn.Tiel.Platform;

/// <summary>Asks for a frame rate of its own.</summary>
public interface ICustomFrameRate
{
    int TargetFrameRate { get; }
}

/// <summary>Asks for a frame rate while its object is switched on.</summary>
public sealed class CustomFrameRate : Component, ICustomFrameRate
{
    [Inject]
    private PerformanceSetting performanceSetting = null!;

    public int TargetFrameRate { get; init; }

    protected override void OnEnable() => performanceSetting.AddCustomFrameRate(this);

    protected override void OnDisable() => performanceSetting.RemoveCustomFrameRate(this);
}

/// <summary>Asks for a frame rate until it is disposed.</summary>
public sealed class CustomFrameRateSetter : ICustomFrameRate, IDisposable
{
    private readonly PerformanceSetting performanceSetting;

    public CustomFrameRateSetter(int frameRate, PerformanceSetting performanceSetting)
    {
        this.performanceSetting = performanceSetting;
        TargetFrameRate = frameRate;
        performanceSetting.AddCustomFrameRate(this);
    }

    public int TargetFrameRate { get; }

    public void Dispose() => performanceSetting.RemoveCustomFrameRate(this);
}
