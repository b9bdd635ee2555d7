namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;

/// <summary>Samples on their way to a finished sound, from -1 to 1; two channels take turns.</summary>
/// <param name="owner">Of the samples' memory, if it is to be given back.</param>
public sealed partial class Waveform(Memory<float> samples, int channels = 1, bool isLoop = false, IDisposable? owner = null) : IDisposable
{
    /// <summary>Frames per second. Nothing here sounds above 16 kHz.</summary>
    public const int Rate = 32000;

    public Span<float> Samples => samples.Span;

    public int Channels => channels;

    /// <summary>Whether the end leads back to the beginning.</summary>
    public bool IsLoop => isLoop;

    public int FrameCount => samples.Length / channels;

    public double Seconds => (double)FrameCount / Rate;

    public Sound ToSound() => new(Samples, channels, Rate);

    /// <summary>Afterwards it is silent.</summary>
    public void Dispose()
    {
        samples = default;
        owner?.Dispose();
    }
}
