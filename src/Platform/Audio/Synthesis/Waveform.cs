namespace Vorn.Tiel.Platform.Audio.Synthesis;

/// <summary>Samples on their way to a finished sound, from -1 to 1; two channels take turns.</summary>
public sealed partial class Waveform(float[] samples, int channels = 1, bool isLoop = false)
{
    /// <summary>Frames per second. Nothing here sounds above 16 kHz.</summary>
    public const int Rate = 32000;

    public float[] Samples { get; private set; } = samples;

    public int Channels => channels;

    /// <summary>Whether the end leads back to the beginning.</summary>
    public bool IsLoop => isLoop;

    public int FrameCount => Samples.Length / channels;

    public double Seconds => (double)FrameCount / Rate;

    public Sound ToSound() => new(Samples, channels, Rate);
}
