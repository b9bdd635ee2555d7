namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>
/// The pictures of the application or of a scene. A scene's container lies below the application's, which finds its pictures,
/// too. Whoever asks too early waits.
/// </summary>
/// <param name="label">The atlases that it loads; none when it is empty.</param>
public sealed class SpriteAssetContainer(string label) : ISpriteAssetContainer, IDisposable
{
    private readonly List<SpriteAtlas> spriteAtlases = [];
    private readonly List<ISpriteAssetContainer> subContainers = [];

    /// <summary>Ends when nobody needs to wait any longer: the atlases are there, or won't come.</summary>
    private TaskCompletionSource settled = new();
    private CancellationTokenSource? cancellationTokenSource;

    public bool IsLoaded { get; private set; }

    /// <summary>Loads the atlases unless they are there. A new call takes the place of one that runs.</summary>
    public Task Load()
    {
        cancellationTokenSource?.Cancel();
        cancellationTokenSource = new CancellationTokenSource();
        return LoadInternal(cancellationTokenSource.Token);
    }

    /// <summary>Puts another container below this one. Whoever made it loads it and takes it away.</summary>
    public void RegisterChild(ISpriteAssetContainer child)
    {
        Load().FireAndForget();
        if (!subContainers.Contains(child))
            subContainers.Add(child);
    }

    public void UnregisterChild(ISpriteAssetContainer child) => subContainers.Remove(child);

    public Task<Sprite?> GetSprite(string? name, bool showLog)
    {
        if (!settled.Task.IsCompleted)
            return Wait(name, showLog);
        if (string.IsNullOrEmpty(name))
            return Task.FromResult<Sprite?>(null);

        foreach (var atlas in spriteAtlases)
            if (atlas.GetSprite(name) is { } sprite)
                return Task.FromResult<Sprite?>(sprite);

        return Ask(name, showLog);
    }

    public void Dispose()
    {
        Log.Info($"SpriteAssetContainer Dispose - {label} \n{spriteAtlases.ToStringElement()}");
        cancellationTokenSource?.Cancel();
        cancellationTokenSource = null;
        spriteAtlases.Clear();
        IsLoaded = false;
        settled.TrySetResult();
    }

    private async Task LoadInternal(CancellationToken cancellationToken)
    {
        if (IsLoaded)
        {
            Log.Info($"SpriteAssetContainer - {label} 이미 로드 됨.");
            return;
        }

        if (settled.Task.IsCompleted)
            settled = new TaskCompletionSource();
        Log.Info($"SpriteAssetContainer - {label} 로딩 시도");
        if (label.Length == 0)
        {
            IsLoaded = true;
            settled.TrySetResult();
            return;
        }

        var loadHandle = Stage.Current.Assets.LoadAll<SpriteAtlas>(label);
        try
        {
            while (!loadHandle.IsDone)
                await Stage.Current.NextFrame().While(cancellationToken);

            spriteAtlases.AddRange(loadHandle.Result);
            IsLoaded = true;
            settled.TrySetResult();
            Log.Info($"SpriteAssetContainer 로딩 완료 - {label} - {spriteAtlases.ToStringElement()}");
        }
        catch (OperationCanceledException)
        {
            Log.Info("SpriteAssetContainer - 로딩 취소");
        }
        catch (Exception)
        {
            settled.TrySetResult();
            throw;
        }
        finally
        {
            loadHandle.Release();
        }
    }

    private async Task<Sprite?> Wait(string? name, bool showLog)
    {
        await settled.Task;
        return await GetSprite(name, showLog);
    }

    private async Task<Sprite?> Ask(string name, bool showLog)
    {
        foreach (var container in subContainers.ToArray())
            if (await container.GetSprite(name, false) is { } sprite)
                return sprite;

        if (showLog)
            Log.Error($"-76140|sprite {name} is not exist on SpriteAssetContainer");
        return null;
    }
}
