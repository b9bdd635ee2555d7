namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Texts;

/// <summary>Loads what every scene after the login needs.</summary>
public interface ILoadResourceProcessor
{
    Task LoadResource();

    /// <summary>From 0 to 1.</summary>
    ReadOnlyReactiveProperty<float> LoadedRate { get; }

    ReadOnlyReactiveProperty<bool> Loading { get; }
}

/// <inheritdoc cref="ILoadResourceProcessor"/>
public sealed class LoadResourceProcessor(
    LanguageConfig languageConfig,
    PerformanceSetting performanceSetting,
    ISpriteAssetContainer? spriteAssetContainer = null,
    PreloadAssetContainer? preloadAssetContainer = null,
    IGameEventLogger? gameEventLogger = null
) : ModelBase, ILoadResourceProcessor
{
    private readonly ReactiveProperty<bool> loading = new();
    private readonly ReactiveProperty<float> noRate = new();

    public ReadOnlyReactiveProperty<bool> Loading => loading;

    public ReadOnlyReactiveProperty<float> LoadedRate => preloadAssetContainer?.CurLoadedRate ?? noRate;

    public async Task LoadResource()
    {
        // Nothing moves that would need the player's own rate.
        using var frameRate = new CustomFrameRateSetter(-1, performanceSetting);
        loading.Value = true;
        try
        {
            var timing = gameEventLogger.BeginEvent(EGameEventKey.LOAD_RESOURCE);
            if (preloadAssetContainer != null)
                await preloadAssetContainer.Preload();
            if (spriteAssetContainer is SpriteAssetContainer sprites)
                await sprites.Load();
            await languageConfig.Load();
            gameEventLogger.EndEvent(timing);
        }
        finally
        {
            if (!loading.IsDisposed)
                loading.Value = false;
        }
    }

    protected override void OnDispose()
    {
        loading.Dispose();
        noRate.Dispose();
    }
}
