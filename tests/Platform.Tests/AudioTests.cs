namespace Vorn.Tiel.Platform.Audio;

using System;
using System.Buffers.Binary;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;
using System.Threading;
using SDL;
using static SDL.SDL3;

/// <summary>
/// Plays into a file, several times as fast as it would sound. A machine that leaves this thread out for long is heard as a gap or a clipped
/// sound, so what has to be steady is given another chance.
/// </summary>
[Collection("Window library")]
public sealed class AudioTests : IDisposable
{
    private const double Hertz = 400;

    private readonly string file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
    private readonly string stored = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
    private AudioDevice device = new();

    public AudioTests()
    {
        SDL_SetLogPriority((int)SDL_LogCategory.SDL_LOG_CATEGORY_AUDIO, SDL_LogPriority.SDL_LOG_PRIORITY_CRITICAL);
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_TIMESCALE, "0.1"u8);
    }

    public void Dispose()
    {
        device.Dispose();
        File.Delete(file);
        File.Delete(stored);
    }

    [Fact]
    public void A_loop_has_no_gap() =>
        Listen(() =>
        {
            device.Play(Tone(.05, .5f), device.Music, loop: true);
            short[] heard = [.. Hear().SkipWhile(s => s == 0)];

            // Each sample of a sine follows from the two before it.
            Assert.InRange(heard.Length, Sound.UsualRate / 4, int.MaxValue);
            double next = 2 * Math.Cos(Math.Tau * Hertz / Sound.UsualRate);
            Assert.All(Enumerable.Range(2, heard.Length - 2), i => Assert.InRange(heard[i] - next * heard[i - 1] + heard[i - 2], -3, 3));
        });

    [Fact]
    public void Loops_started_in_one_frame_stay_in_step_from_memory_and_from_the_disk() =>
        Listen(() =>
        {
            device.Play(Tone(.5, .5f), device.Music, pitch: 1.3f, loop: true);
            Thread.Sleep(5);
            device.Play(OnDisk(Tone(.5, -.5f)), device.Music, pitch: 1.3f, loop: true);
            Assert.All(Hear(), s => Assert.InRange(s, -1, 1)); // each takes the other away
        });

    [Fact]
    public void Loops_that_paused_together_go_on_in_step() =>
        Listen(() =>
        {
            Voice[] voices = [device.Play(Tone(.5, .5f), device.Music, loop: true), device.Play(Tone(.5, -.5f), device.Music, loop: true)];
            for (int i = 0; i < 5; i++)
            {
                RunFrames(2);
                Array.ForEach(voices, v => v.Pause(0));
                RunFrames(2);
                Array.ForEach(voices, v => v.Resume(0));
            }

            RunFrames(10);
            Assert.All(Hear()[^4096..], s => Assert.InRange(s, -1, 1));
        });

    [Fact]
    public void A_group_at_minus_infinity_decibels_is_silent_and_its_sounds_still_end()
    {
        device.Effects.Decibels = float.NegativeInfinity;
        bool hasEnded = false;
        device.Play(Tone(.2, 1), device.Effects).Ended += () => hasEnded = true;
        RunUntil(() => hasEnded);
        Assert.All(Hear(), s => Assert.Equal(0, s));
    }

    [Fact]
    public void A_crowd_of_sounds_is_turned_down_before_it_clips() =>
        Listen(() =>
        {
            for (int i = 0; i < 30; i++)
                device.Play(Tone(.08, .4f), device.Effects, pitch: 1 + i * .01f);
            short[] heard = Hear();
            Assert.InRange(heard.Max(), .7 * short.MaxValue, .95 * short.MaxValue);
        });

    [Fact]
    public void A_group_that_is_full_ends_its_oldest_sound_but_no_loop()
    {
        var group = new MixerGroup { MostSounds = 2 };
        var sound = Tone(5, .1f);
        Voice[] voices = [.. Enumerable.Range(0, 5).Select(i => device.Play(sound, group, loop: i == 0))];
        Assert.Equal([true, false, false, true, true], voices.Select(v => v.IsPlaying));
    }

    [Fact]
    public void A_paused_sound_goes_on_from_its_place()
    {
        var voice = device.Play(Tone(.3, .5f), device.Effects);
        voice.Pause(0);
        RunFrames(20);
        Assert.True(voice.IsPlaying);

        voice.Resume(0);
        device.Suspend();
        RunFrames(20);
        Assert.True(voice.IsPlaying);

        device.Resume();
        RunUntil(() => !voice.IsPlaying);
    }

    [Fact]
    public void Wav_files_are_read_and_others_refused_by_name()
    {
        byte[] wav = new byte[44 + 800];
        "RIFF----WAVEfmt "u8.CopyTo(wav);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(4), wav.Length - 8);
        MemoryMarshal.Cast<byte, int>(wav.AsSpan(16))[0] = 16;
        MemoryMarshal.Cast<byte, short>(wav.AsSpan(20))[0] = 1; // plain samples
        MemoryMarshal.Cast<byte, short>(wav.AsSpan(22))[0] = 2; // channels
        MemoryMarshal.Cast<byte, int>(wav.AsSpan(24))[0] = 8000;
        MemoryMarshal.Cast<byte, int>(wav.AsSpan(28))[0] = 16000;
        MemoryMarshal.Cast<byte, short>(wav.AsSpan(32))[0] = 2;
        MemoryMarshal.Cast<byte, short>(wav.AsSpan(34))[0] = 8; // bits
        "data"u8.CopyTo(wav.AsSpan(36));
        MemoryMarshal.Cast<byte, int>(wav.AsSpan(40))[0] = 800;
        File.WriteAllBytes(file, wav);

        var sound = Sound.ReadWav(file);
        Assert.Equal((2, 8000, .05), (sound.Channels, sound.Rate, sound.Seconds));

        File.WriteAllText(file, "no sound");
        Assert.Contains(file, Assert.Throws<InvalidDataException>(() => Sound.ReadWav(file)).Message);
    }

    private static Sound Tone(double seconds, float loudness) =>
        new([
            .. Enumerable
                .Range(0, (int)(seconds * Sound.UsualRate))
                .Select(i => loudness * (float)Math.Sin(Math.Tau * Hertz * i / Sound.UsualRate)),
        ]);

    private Sound OnDisk(Sound sound)
    {
        File.WriteAllBytes(stored, sound.Bytes);
        return new Sound(File.OpenHandle(stored), 0, sound.ByteCount, sound.Channels, sound.Rate);
    }

    private void Listen(Action play)
    {
        for (int chances = 3; ; chances--)
            try
            {
                play();
                return;
            }
            catch (Xunit.Sdk.XunitException) when (chances > 1)
            {
                device.Dispose();
                File.Delete(file);
                device = new AudioDevice();
            }
    }

    private void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            device.Update();
            Thread.Sleep(5);
        }
    }

    private void RunUntil(Func<bool> isTrue) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    RunFrames(1);
                    return isTrue();
                },
                TimeSpan.FromSeconds(10)
            )
        );

    /// <returns>The left channel of all that was played, at least half a second from now on.</returns>
    private short[] Hear()
    {
        // On a busy machine the file may hold much silence from before the first sound.
        RunFrames(1);
        long begun = new FileInfo(file).Length;
        RunUntil(() => new FileInfo(file).Length > begun + Sound.UsualRate * 2);
        device.Dispose();
        return [.. MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray().Where((_, i) => i % 2 == 0)];
    }
}
