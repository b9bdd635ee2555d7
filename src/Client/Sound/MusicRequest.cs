namespace Vorn.Tiel.FX;

using System;
using System.Linq;
using Vorn.Tiel.Platform.Audio;
using Vorn.Tiel.Platform.Audio.Synthesis;

/// <summary>Somebody's wish for music, held until it is disposed. Of all wishes the most important one is heard.</summary>
public sealed class MusicRequest : IDisposable
{
    private const float SecondsToIntensity = 2;

    private readonly MusicStack stack;
    private readonly float fadeSeconds;
    private Voice[] layers = [];

    internal MusicRequest(MusicStack stack, int priority, float fadeSeconds)
    {
        (this.stack, this.fadeSeconds) = (stack, fadeSeconds);
        Priority = priority;
    }

    /// <summary>Whether this is what plays now.</summary>
    public bool IsHeard => stack.Heard == this;

    /// <summary>How much is heard of the layer that a tune has for tight moments, from 0 to 1.</summary>
    public float Intensity
    {
        get;
        set
        {
            field = value;
            foreach (var layer in layers.Skip(1))
                layer.FadeTo(value, SecondsToIntensity);
        }
    }

    internal int Priority { get; }

    /// <summary>None until the tune is made.</summary>
    internal SoundSet? Tune { get; set; }

    public void Dispose() => stack.Remove(this);

    /// <summary>Begins, or goes on where it was paused.</summary>
    internal void Resume(AudioDevice device)
    {
        if (layers.Length == 0)
        {
            layers = [.. Tune!.Sounds.Select((sound, i) => device.Play(sound, device.Music, i == 0 ? 1 : Intensity, loop: true))];
            Pause(); // so that it fades in
        }

        foreach (var layer in layers)
            layer.Resume(fadeSeconds);
    }

    internal void Pause()
    {
        foreach (var layer in layers)
            layer.Pause(fadeSeconds);
    }

    internal void Stop()
    {
        foreach (var layer in layers)
            layer.Stop(fadeSeconds);
    }
}
