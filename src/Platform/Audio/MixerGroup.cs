namespace Vorn.Tiel.Platform.Audio;

using System;

/// <summary>Sounds that share a volume.</summary>
public sealed class MixerGroup
{
    private const float Back = .5f;
    private const float SecondsBack = .1f;
    private const float SecondsForward = .8f;

    private float decibels;
    private float volume = 1;
    private Fade presence = new(1);
    private bool isBack;

    /// <summary>0 leaves sounds as they are; minus infinity silences them.</summary>
    public float Decibels
    {
        get => decibels;
        set
        {
            decibels = value;
            volume = MathF.Pow(10, value / 20);
        }
    }

    /// <summary>How many sounds may run at once, loops not counted. A further one ends the oldest.</summary>
    public int MostSounds { get; init; } = 32;

    internal float Gain => volume * presence.Value;

    /// <summary>Once per frame: lets it step back for something more important, and come forward again.</summary>
    internal void Step(bool stepsBack, float seconds)
    {
        if (isBack != stepsBack)
            presence.To(stepsBack ? Back : 1, stepsBack ? SecondsBack : SecondsForward);
        isBack = stepsBack;
        presence.Step(seconds);
    }
}
