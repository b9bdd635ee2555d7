namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Linq;

/// <summary>The last steps of every sound: no rumble, an even loudness, no clipping.</summary>
public sealed partial class Waveform
{
    /// <summary>Frames that the limiter looks at together; loops are a multiple of it long.</summary>
    internal const int Block = 32;

    internal void Scale(float gain)
    {
        foreach (ref var sample in Samples)
            sample *= gain;
    }

    /// <summary>Takes out what is too low to hear, and any offset.</summary>
    internal void Clean(float hz)
    {
        var all = Samples;
        for (var c = 0; c < Channels; c++)
        {
            var filter = new Filter(FilterKind.High);
            filter.Tune(hz, .7f);
            var lead = IsLoop ? Math.Min(FrameCount, Rate) : 0;
            for (var i = FrameCount - lead; i < FrameCount; i++)
                filter.Next(all[i * Channels + c]);
            for (var i = c; i < all.Length; i += Channels)
                all[i] = filter.Next(all[i]);
        }
    }

    /// <summary>Rounds off the treble that tires ears when a sound comes back a thousand times.</summary>
    internal void Soften()
    {
        var filter = new Filter(FilterKind.Low);
        filter.Tune(7500, .6f);
        foreach (ref var sample in Samples)
            sample = filter.Next(sample);
    }

    /// <summary>Turns peaks down before they come and lets go slowly; a loop's end knows its beginning.</summary>
    /// <param name="ceiling">-1.5 dB unless given: leaves room for what lies between the samples.</param>
    internal void Limit(float ceiling = .84f)
    {
        var size = Block * Channels;
        var all = Samples;
        var count = (all.Length + size - 1) / size;
        var peaks = new float[count];
        for (var i = 0; i < all.Length; i++)
            peaks[i / size] = Math.Max(peaks[i / size], MathF.Abs(all[i]));
        if (peaks.Max() <= ceiling)
            return;

        var gains = new float[count + 1];
        for (var i = 0; i <= count; i++) // at the border of two blocks
            gains[i] = Math.Min(1, ceiling / Math.Max(peaks[Place(i - 1)], peaks[Place(i)]));
        for (var round = 0; round < (IsLoop ? 2 : 1); round++)
        {
            Join();
            for (var i = 1; i <= count; i++)
                gains[i] = Math.Min(gains[i], gains[i - 1] + (1 - gains[i - 1]) * .02f);
            Join();
            for (var i = count - 1; i >= 0; i--)
                gains[i] = Math.Min(gains[i], gains[i + 1] + (1 - gains[i + 1]) * .3f);
        }

        for (var i = 0; i < all.Length; i++)
        {
            var block = i / size;
            all[i] *= gains[block] + (gains[block + 1] - gains[block]) * (i % size / Channels) / Block;
        }

        int Place(int i) => IsLoop ? (i + 3 * count) % count : Math.Clamp(i, 0, count - 1);

        void Join()
        {
            if (IsLoop)
                gains[0] = gains[count] = Math.Min(gains[0], gains[count]);
        }
    }

    /// <summary>Cuts the end that nobody hears, with a short fade.</summary>
    internal void Trim()
    {
        const int Fade = 200;
        const float Silence = .0008f;
        var all = Samples;
        var end = FrameCount;
        while (end > Fade && !all.Slice((end - 1) * Channels, Channels).ContainsAnyExceptInRange(-Silence, Silence))
            end--;
        end = Math.Min(FrameCount, end + Fade);
        for (var i = 1; i <= Math.Min(Fade, end); i++)
        for (var c = 0; c < Channels; c++)
            all[(end - i) * Channels + c] *= (i - 1f) / Fade;
        samples = samples[..(end * Channels)];
    }
}
