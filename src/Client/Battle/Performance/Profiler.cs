namespace Vorn.Tiel.HostRender.System;

using global::System;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

/// <summary>How well frames keep to the rate that was asked for.</summary>
public enum FPSStateValue
{
    Good = 0,
    Slow = 1,
    VerySlow = 2,
}

/// <summary>Watches frame rate and loading times for whoever looks for what is slow.</summary>
public sealed class Profiler : Component, IFrameStep
{
    [ThreadStatic]
    private static Profiler? instance;

    private readonly ReactiveProperty<FPSStateValue> fpsState = new();
    private WeakReference<ProjectileFactory>? projectileFactory;
    private WeakReference<DamageTextManager>? damageTextManager;
    private float deltaTime;
    private double loadingStartTimeStamp;

    public static Profiler? Instance => instance.IsAlive() ? instance : null;

    /// <summary>Frames a second, smoothed.</summary>
    public float FPS { get; private set; }

    public ReadOnlyReactiveProperty<FPSStateValue> FPSState => fpsState;

    /// <summary>Seconds of the last loading, and of the one before it.</summary>
    public float LoadingDuration { get; private set; }
    public float LastLoadingDuration { get; private set; }

    /// <summary>How many loadings were measured.</summary>
    public int LoadingTimeStampIndex { get; set; }

    /// <summary>-1 without a battle, as are those that wait.</summary>
    public int ProjectileCount => projectileFactory?.TryGetTarget(out var factory) == true ? factory.ProjCount : -1;
    public int ProjectileCacheCount => projectileFactory?.TryGetTarget(out var factory) == true ? factory.CacheCount : -1;

    public int DamageTextCount => damageTextManager?.TryGetTarget(out var manager) == true ? manager.DamageTextCount : 0;
    public int MaxDamageTextCount => damageTextManager?.TryGetTarget(out var manager) == true ? manager.MaxDamageTextCount : 0;
    public int DamageTextCacheCount => damageTextManager?.TryGetTarget(out var manager) == true ? manager.DamageTextCacheCount : 0;

    public static void LoadingStart()
    {
        if (Instance is { } profiler)
            profiler.loadingStartTimeStamp = profiler.Stage.Time.RealNow;
    }

    public static void LoadingEnd()
    {
        if (Instance is not { loadingStartTimeStamp: > 0 } profiler)
            return;

        profiler.LastLoadingDuration = profiler.LoadingDuration;
        profiler.LoadingDuration = (float)(profiler.Stage.Time.RealNow - profiler.loadingStartTimeStamp);
        profiler.LoadingTimeStampIndex++;
        profiler.loadingStartTimeStamp = 0;
    }

    public void SetProjectileFactory(ProjectileFactory projectileFactory) => this.projectileFactory = new(projectileFactory);

    public void SetDamageTextManager(DamageTextManager damageTextManager) => this.damageTextManager = new(damageTextManager);

    void IFrameStep.OnFrame()
    {
        deltaTime += (Stage.Time.UnscaledDelta - deltaTime) * 0.1f;
        FPS = 1 / deltaTime;
        var wanted = Stage.Display.TargetFrameRate; // -1 for any
        fpsState.Value = fpsState.Value switch
        {
            FPSStateValue.Good when FPS < 0.6f * wanted => FPSStateValue.Slow,
            FPSStateValue.Slow when FPS < 0.3f * wanted => FPSStateValue.VerySlow,
            FPSStateValue.Slow when FPS > 0.9f * wanted => FPSStateValue.Good,
            FPSStateValue.VerySlow when FPS > 0.6f * wanted => FPSStateValue.Slow,
            var state => state,
        };
    }

    protected override void OnWake()
    {
        Stage.Scenes.Kept.Add(Object);
        instance = this;
    }
}
