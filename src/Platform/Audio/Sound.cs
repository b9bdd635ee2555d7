namespace Vorn.Tiel.Platform.Audio;

using System;
using System.IO;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;
using SDL;
using static SDL.SDL3;

/// <summary>Samples, ready to be played any number of times at once. Any thread may make one. A long one stays on the disk.</summary>
public sealed unsafe class Sound
{
    public const int UsualRate = 44100;

    /// <summary>Bytes that are read from the disk at once: a second of a tune, much less than a frame's time.</summary>
    private const int Piece = 1 << 18;

    [ThreadStatic]
    private static byte[]? read;

    private readonly short[] samples = []; // half the memory of what comes in, and as good to the ear
    private readonly SafeFileHandle? file;
    private readonly long start;

    /// <param name="samples">From -1 to 1; the two channels of a stereo sound take turns.</param>
    public Sound(ReadOnlySpan<float> samples, int channels = 1, int rate = UsualRate)
        : this(samples.Length, channels, rate)
    {
        for (var i = 0; i < samples.Length; i++)
            this.samples[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
    }

    private Sound(int length, int channels, int rate)
    {
        if (channels is not (1 or 2) || length == 0 || length % channels != 0)
            throw new ArgumentException(
                $"A sound has one or two channels with at least one sample each, not {length} samples in {channels}."
            );

        (Channels, Rate, ByteCount) = (channels, rate, length * sizeof(short));
        samples = GC.AllocateUninitializedArray<short>(length, pinned: true); // played from where they are, without a copy
    }

    /// <summary>Leaves its samples in the file, which stays open as long as the sound is there.</summary>
    /// <param name="start">Where they begin, in bytes.</param>
    internal Sound(SafeFileHandle file, long start, int byteCount, int channels, int rate) =>
        (this.file, this.start, ByteCount, Channels, Rate) = (file, start, byteCount, channels, rate);

    public int Channels { get; }

    /// <summary>Samples of a channel per second.</summary>
    public int Rate { get; }

    public double Seconds => (double)ByteCount / sizeof(short) / Channels / Rate;

    internal SDL_AudioSpec Format => CreateFormat(Channels, Rate);

    internal int ByteCount { get; }

    /// <summary>What it takes while it is silent.</summary>
    internal int Memory => samples.Length * sizeof(short);

    /// <summary>Of a sound in memory.</summary>
    internal ReadOnlySpan<byte> Bytes => MemoryMarshal.AsBytes<short>(samples);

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

    internal void AppendTo(IncrementalHash hash)
    {
        hash.AppendData(Bytes);
        for (var at = 0; file != null && at < ByteCount; at += Piece)
            hash.AppendData(Read(at, Piece));
    }

    /// <summary>Gives a stream the samples from a place on, all of them or the next piece.</summary>
    /// <returns>The place behind them, 0 at the end; below 0 when there were none.</returns>
    internal int Queue(SDL_AudioStream* stream, int from)
    {
        if (file is null)
            return SDL_PutAudioStreamDataNoCopy(
                stream,
                Marshal.UnsafeAddrOfPinnedArrayElement(samples, from / sizeof(short)),
                ByteCount - from,
                null,
                0
            )
                ? 0
                : -1;

        var piece = Read(from, Piece);
        fixed (byte* first = piece)
            return !piece.IsEmpty && SDL_PutAudioStreamData(stream, (nint)first, piece.Length) ? (from + piece.Length) % ByteCount : -1;
    }

    /// <summary>The place where the samples of all channels begin.</summary>
    internal int ToFrame(int byteOffset) => byteOffset - byteOffset % (sizeof(short) * Channels);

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
        var scale = volume / short.MaxValue;
        var width = sizeof(short) * Channels;
        var done = 0;
        do
        {
            byteOffset = ToFrame(byteOffset);
            var wanted = ((int)((into.Length / 2 - done) * step) + 1) * width;
            var next = MemoryMarshal.Cast<byte, short>(file is null ? Bytes[byteOffset..] : Read(byteOffset, wanted));
            var first = done;
            for (; done < into.Length / 2; done++)
            {
                var frame = (int)((done - first) * step);
                if ((frame + 1) * Channels > next.Length)
                    break;

                into[2 * done] += scale * next[frame * Channels];
                into[2 * done + 1] += scale * next[(frame + 1) * Channels - 1];
            }

            byteOffset = 0;
            if (done == first)
                return; // nothing could be read
        } while (isLoop && done < into.Length / 2);
    }

    /// <summary>As much as there is, up to the end of the sound. It holds until the next call.</summary>
    private ReadOnlySpan<byte> Read(int from, int most)
    {
        read ??= new byte[Piece];
        try
        {
            return read.AsSpan(
                0,
                RandomAccess.Read(file!, read.AsSpan(0, Math.Min(Math.Min(most, Piece), ByteCount - from)), start + from)
            );
        }
        catch (IOException)
        {
            return default; // silence is better than no game
        }
    }

    internal static SDL_AudioSpec CreateFormat(int channels, int rate) =>
        new()
        {
            format = SDL_AUDIO_S16,
            channels = channels,
            freq = rate,
        };
}
