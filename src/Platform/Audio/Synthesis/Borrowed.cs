namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Buffers;

/// <summary>
/// Silence to write samples into, given back at the end: thousands of notes would otherwise leave so much behind that clearing it away
/// delays frames.
/// </summary>
internal sealed class Borrowed : IDisposable
{
    private float[] array;

    public Borrowed(int length)
    {
        Length = length;
        array = ArrayPool<float>.Shared.Rent(length);
        Samples.Clear();
    }

    public Borrowed(ReadOnlySpan<float> samples)
        : this(samples.Length) => samples.CopyTo(Samples);

    public int Length { get; private set; }

    public Span<float> Samples => array.AsSpan(0, Length);

    /// <summary>Mixes in samples from a place on, and becomes longer if they are.</summary>
    public void Add(ReadOnlySpan<float> samples, int at)
    {
        if (at + samples.Length > Length)
            Extend(at + samples.Length);
        var to = Samples[at..];
        for (var i = 0; i < samples.Length; i++)
            to[i] += samples[i];
    }

    public void Dispose() => ArrayPool<float>.Shared.Return(array);

    private void Extend(int length)
    {
        var longer = ArrayPool<float>.Shared.Rent(length);
        Samples.CopyTo(longer);
        longer.AsSpan(Length, length - Length).Clear();
        ArrayPool<float>.Shared.Return(array);
        (array, Length) = (longer, length);
    }
}
