namespace Vorn.Tiel.FX;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;

public sealed partial class SoundSystem
{
    private readonly Dictionary<string, SoundEffect> effects = [];

    /// <summary>Plays an effect sound once, unless effects are off or suspended or this one is heard often enough already.</summary>
    public static void PlaySFX(AssetReference? asset, FXExtraInfo extraInfo)
    {
        if (Find(asset, default) is { IsLoaded: true } effect)
            effect.Play(extraInfo);
        else
            PlaySFX(asset, default, extraInfo).FireAndForget();
    }

    /// <inheritdoc cref="PlaySFX(AssetReference?, FXExtraInfo)"/>
    /// <param name="cancellationToken">Stops the sound.</param>
    /// <returns>Ends with the sound, or at once when it isn't played. It never fails.</returns>
    public static async Task PlaySFX(AssetReference? asset, CancellationToken cancellationToken, FXExtraInfo extraInfo)
    {
        if (
            Find(asset, cancellationToken) is not { } effect
            || !await effect.Load()
            || Instance?.MayStart(cancellationToken) != true
            || effect.Play(extraInfo) is not { } voice
        )
            return;

        var end = new TaskCompletionSource();
        voice.Ended += end.SetResult;
        using (cancellationToken.Register(() => voice.Stop()))
            await end.Task;
    }

    /// <summary>Stops all effect sounds, and those on their way.</summary>
    public void PurgeSFX()
    {
        try
        {
            foreach (var effect in effects.Values)
                effect.Stop();
            effects.Clear();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    /// <summary>The effect, unless none may start.</summary>
    private static SoundEffect? Find(AssetReference? asset, CancellationToken cancellationToken)
    {
        if (Instance is not { } system || asset is not { IsValid: true } || !system.MayStart(cancellationToken))
            return null;

        if (!system.effects.TryGetValue(asset.Key, out var effect))
            system.effects.Add(asset.Key, effect = new SoundEffect(asset.Key, Library, system.Device));
        return effect;
    }

    /// <summary>What happens in a minimised window would be heard all at once when the player is back.</summary>
    private bool MayStart(CancellationToken cancellationToken) =>
        EnableSFX && !SuspendSFX && !Device.IsSuspended && !cancellationToken.IsCancellationRequested;
}
