namespace Vorn.Tiel.Platform.Audio;

using System;

/// <summary>Sounds that share a volume.</summary>
public sealed class MixerGroup
{
    private float decibels;

    /// <summary>0 leaves sounds as they are; minus infinity silences them.</summary>
    public float Decibels
    {
        get => decibels;
        set
        {
            decibels = value;
            Gain = MathF.Pow(10, value / 20);
        }
    }

    /// <summary>How many sounds may run at once, loops not counted. A further one ends the oldest.</summary>
    public int MostSounds { get; init; } = 32;

    internal float Gain { get; private set; } = 1;
}
