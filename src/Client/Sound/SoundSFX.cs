namespace Vorn.Tiel.FX;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;

/// <summary>Gives an object of a layout a sound: <c>+SoundSFX sfx=reward +autoPlay +playOnEnable delay=0.3</c>.</summary>
public sealed class SoundSFX : Component
{
    private readonly Showing showing = new();

    /// <summary>An id of the actions' sounds.</summary>
    public string Sfx { get; set; } = "";

    /// <summary>Whether others keep their hands off: it sounds by itself, if <see cref="PlayOnEnable"/> is set as well.</summary>
    public bool AutoPlay { get; set; }

    public bool PlayOnEnable { get; set; }

    /// <summary>Seconds until it is heard. An object that is switched off before stays silent.</summary>
    public float Delay { get; set; }

    /// <summary>Plays the sound once.</summary>
    public void Play(FXExtraInfo extraInfo)
    {
        if (Delay > 0)
            PlayLater(extraInfo).FireAndForget();
        else
            CommonSFXDefines.Play(Sfx, extraInfo);
    }

    protected override void OnEnable()
    {
        if (Delay > 0)
            showing.Begin();
        if (AutoPlay && PlayOnEnable)
            Play(FXExtraInfo.None);
    }

    protected override void OnDisable() => showing.End();

    private async Task PlayLater(FXExtraInfo extraInfo)
    {
        await Task.Delay(TimeSpan.FromSeconds(Delay), Stage.TimeProvider, showing.Token);
        CommonSFXDefines.Play(Sfx, extraInfo);
    }
}
