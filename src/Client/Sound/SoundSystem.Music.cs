namespace Vorn.Tiel.FX;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

public sealed partial class SoundSystem
{
    /// <summary>Where music is heard, somebody plays: the game's other sounds are made meanwhile, ahead of their need.</summary>
    private static readonly Lazy<Task> OtherSounds = new(() => Library.Prepare(CommonSFXDefines.Instance.SoundNames));

    private readonly MusicStack music;
    private bool hasMusic;

    /// <summary>Whether the player wants music. It pauses and goes on at its place.</summary>
    public bool EnableBGM
    {
        get;
        set
        {
            field = value;
            music.IsOn = EnableBGM && !SuspendBGM;
        }
    } = true;

    /// <summary>Pauses the music for a while. It comes back only if the player wants any.</summary>
    public bool SuspendBGM
    {
        get;
        set
        {
            field = value;
            music.IsOn = EnableBGM && !SuspendBGM;
        }
    }

    /// <summary>Asks for a tune, which goes round in a circle while no more important one is asked for.</summary>
    /// <param name="fadeSeconds">How long it takes to come and to go.</param>
    /// <returns>The wish, which lasts until it is disposed; none without a sound system or a tune.</returns>
    public static MusicRequest? PlayBGM(AssetReference? asset, int priority = 0, float fadeSeconds = 1)
    {
        if (Instance is not { } system || asset is not { IsValid: true })
            return null;

        var request = system.music.Add(asset.Key, priority, fadeSeconds);
        system.hasMusic = true;
        system.PrepareSounds();
        return request;
    }

    private void PrepareSounds()
    {
        if (!Device.IsHeard)
            return;

        if (CommonSFXDefines.Instance.FindSFX("tap") is { } tap)
            _ = Library.GetAsync(tap.Key); // or the first tap of a run would be heard late
        if (hasMusic)
            _ = OtherSounds.Value;
    }
}
