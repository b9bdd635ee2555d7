namespace Vorn.Tiel.Platform.Audio;

using System;
using System.IO;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Samples in memory, ready to be played any number of times at once. Any thread may make one.</summary>
public sealed unsafe class Sound
{
    public const int UsualRate = 44100;

    private readonly short[] samples; // half the memory of what comes in, and as good to the ear

    /// <param name="samples">From -1 to 1; the two channels of a stereo sound take turns.</param>
    public Sound(ReadOnlySpan<float> samples, int channels = 1, int rate = UsualRate)
        : this(samples.Length, channels, rate)
    {
        for (int i = 0; i < samples.Length; i++)
            this.samples[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
    }

    private Sound(int length, int channels, int rate)
    {
        if (channels is not (1 or 2) || length == 0 || length % channels != 0)
            throw new ArgumentException(
                $"A sound has one or two channels with at least one sample each, not {length} samples in {channels}."
            );

        (Channels, Rate) = (channels, rate);
        samples = GC.AllocateUninitializedArray<short>(length, pinned: true); // played from where they are, without a copy
    }

    public int Channels { get; }

    /// <summary>Samples of a channel per second.</summary>
    public int Rate { get; }

    public double Seconds => (double)samples.Length / Channels / Rate;

    internal SDL_AudioSpec Format => CreateFormat(Channels, Rate);

    internal int ByteCount => samples.Length * sizeof(short);

    internal ReadOnlySpan<byte> Bytes => MemoryMarshal.AsBytes<short>(samples);

    internal nint Address => Marshal.UnsafeAddrOfPinnedArrayElement(samples, 0);

    /// <summary>Reads a WAV file. More than two channels are mixed down.</summary>
    public static Sound ReadWav(string path)
    {
        SDL_AudioSpec from;
        byte* read,
            converted;
        uint readLength;
        int length;
        if (!SDL_LoadWAV(path, &from, &read, &readLength))
            throw new InvalidDataException($"\"{path}\" cannot be played ({SDL_GetError()}). Expected: a WAV file.");

        var to = CreateFormat(Math.Min(from.channels, 2), from.freq);
        bool isConverted = SDL_ConvertAudioSamples(&from, read, (int)readLength, &to, &converted, &length);
        SDL_free(read);
        if (!isConverted || length < sizeof(short) * to.channels)
            throw new InvalidDataException($"\"{path}\" holds no sound that can be played ({SDL_GetError()}).");

        var sound = new Sound(length / sizeof(short), to.channels, to.freq);
        new ReadOnlySpan<short>(converted, sound.samples.Length).CopyTo(sound.samples);
        SDL_free(converted);
        return sound;
    }

    /// <summary>Reads what <see cref="Bytes"/> gave.</summary>
    internal static Sound Read(Stream stream, int byteCount, int channels, int rate)
    {
        var sound = new Sound(byteCount / sizeof(short), channels, rate);
        stream.ReadExactly(MemoryMarshal.AsBytes(sound.samples.AsSpan()));
        return sound;
    }

    /// <summary>
    /// Adds the samples from a place on to a stereo buffer of another rate. Rough, and a hundred times quicker than playing: it shows
    /// how loud things become.
    /// </summary>
    internal void Preview(Span<float> into, int byteOffset, float step, float volume, bool isLoop)
    {
        int frames = samples.Length / Channels;
        int from = byteOffset / (sizeof(short) * Channels);
        float scale = volume / short.MaxValue;
        for (int i = 0; i < into.Length / 2; i++)
        {
            int frame = from + (int)(i * step);
            if (frame >= frames)
            {
                if (!isLoop)
                    return;
                frame %= frames;
            }

            into[2 * i] += scale * samples[frame * Channels];
            into[2 * i + 1] += scale * samples[(frame + 1) * Channels - 1];
        }
    }

    private static SDL_AudioSpec CreateFormat(int channels, int rate) =>
        new()
        {
            format = SDL_AUDIO_S16,
            channels = channels,
            freq = rate,
        };
}
