namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Loads the templates of one label before they are needed, and says how far it is.</summary>
/// <param name="preloadLabel">Without one there is nothing to load.</param>
public sealed class PreloadAssetContainer(string preloadLabel) : IAssetPreload, IDisposable
{
    /// <summary>Until the end is known, time stands for progress.</summary>
    private const double SecondsToFill = 20;

    private readonly ReactiveProperty<float> curLoadedRate = new(0);
    private CancellationTokenSource? cancellationTokenSource;

    /// <summary>0 to 1.</summary>
    public ReadOnlyReactiveProperty<float> CurLoadedRate => curLoadedRate;

    public bool IsLoading { get; private set; }

    public bool IsLoaded { get; private set; }

    /// <summary>Loads unless it has. A new call takes the place of one that runs.</summary>
    public Task Preload()
    {
        cancellationTokenSource?.Cancel();
        cancellationTokenSource = new CancellationTokenSource();
        return PreloadInternal(cancellationTokenSource.Token);
    }

    public void Dispose()
    {
        Log.Info("PreloadAssetContainer Dispose");
        cancellationTokenSource?.Cancel();
        cancellationTokenSource = null;
        IsLoaded = false;
        curLoadedRate.Value = 0;
    }

    private async Task PreloadInternal(CancellationToken cancellationToken)
    {
        Log.Info("PreloadAssetContainer - 로딩 시도");
        if (IsLoaded)
        {
            Log.Info("PreloadAssetContainer - 이미 로딩 됨");
            return;
        }

        IsLoading = true;
        try
        {
            if (preloadLabel.Length > 0)
                await Load(cancellationToken);
            IsLoaded = true;
            Log.Info("PreloadAssetContainer - 로딩 완료");
        }
        catch (OperationCanceledException)
        {
            Log.Info("PreloadAssetContainer - 로딩 취소");
        }
        finally
        {
            // a run that was replaced leaves the flag to the one that took its place
            if (cancellationTokenSource is null || cancellationTokenSource.Token == cancellationToken)
                IsLoading = false;
        }
    }

    private async Task Load(CancellationToken cancellationToken)
    {
        var loadHandle = Stage.Current.Assets.LoadAll<Template>(preloadLabel);
        var start = Stage.Current.Time.RealNow;
        try
        {
            while (!loadHandle.IsDone)
            {
                await Stage.Current.NextFrame().While(cancellationToken);
                curLoadedRate.Value = (float)Math.Clamp((Stage.Current.Time.RealNow - start) / SecondsToFill, 0, 1);
                Log.Debug($"{curLoadedRate.Value}% loaded");
            }

            curLoadedRate.Value = loadHandle.PercentComplete;
            var loaded = loadHandle.Result;
            Log.Info($"Loaded: {loaded.Count}\n {loaded.ToStringElement()}");
        }
        finally
        {
            loadHandle.Release();
        }
    }
}
