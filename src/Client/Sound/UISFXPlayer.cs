namespace Vorn.Tiel.FX;

using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;

/// <summary>
/// Lets a widget over the battle be heard when it appears: <c>widget … +UISFXPlayer +SoundSFX sfx=critical</c>. The side that it belongs to is known only then.
/// </summary>
public sealed class UISFXPlayer : Component
{
    private SoundSFX[]? sFXList;

    /// <summary>Plays all sounds on the widget and in it, but for those that play by themselves.</summary>
    public void Play(FXExtraInfo extraInfo)
    {
        foreach (var sound in sFXList ??= [.. Object.GetComponentsInChildren<SoundSFX>(true)])
            if (!sound.AutoPlay)
                sound.Play(extraInfo);
    }
}
