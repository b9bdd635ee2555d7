namespace Vorn.Tiel.Platform.Audio;

using System;
using System.Buffers.Binary;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Plays into a file, at the pace of a sound card: loops are queued for longer than a busy machine leaves this thread out.</summary>
[Collection("Window library")]
public sealed class AudioTests : IDisposable
{
    private const double Hertz = 400;

    private readonly string file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
    private readonly string stored = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
    private readonly AudioDevice device = new();

    public AudioTests()
    {
        SDL_SetLogPriority((int)SDL_LogCategory.SDL_LOG_CATEGORY_AUDIO, SDL_LogPriority.SDL_LOG_PRIORITY_CRITICAL);
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        device.Open();
        Patience.WaitUntil(() =>
        {
            device.Update(0);
            return device.IsHeard;
        });
    }

    public void Dispose()
    {
        device.Dispose();
        File.Delete(file);
        File.Delete(stored);
    }

    [Fact]
    public void A_loop_has_no_gap()
    {
        device.Play(Tone(.05, .5f, .5f), device.Music, loop: true);
        var heard = Hear();

        // Each sample of a sine follows from the two before it.
        var next = 2 * Math.Cos(Math.Tau * Hertz / Sound.UsualRate);
        Assert.All(Enumerable.Range(2, heard.Length - 2), i => Assert.InRange(heard[i] - next * heard[i - 1] + heard[i - 2], -3, 3));
    }

    [Fact]
    public void Loops_started_in_one_frame_stay_in_step_from_memory_and_from_the_disk()
    {
        device.Play(Tone(.5, .5f, .5f), device.Music, pitch: 1.3f, loop: true);
        Listen(0);
        device.Play(OnDisk(Tone(.5, -.5f, 0)), device.Music, pitch: 1.3f, loop: true);
        Assert.All(Hear(), s => Assert.InRange(s, -1, 1)); // on the left, each takes the other away
    }

    [Fact]
    public void Loops_that_paused_together_go_on_in_step()
    {
        Voice[] voices =
        [
            device.Play(Tone(.5, .5f, .5f), device.Music, loop: true),
            device.Play(Tone(.5, -.5f, 0), device.Music, loop: true),
        ];
        for (var i = 0; i < 5; i++)
        {
            RunFrames(2);
            Array.ForEach(voices, v => v.Pause(0));
            RunFrames(2);
            Array.ForEach(voices, v => v.Resume(0));
        }

        Assert.All(Hear(), s => Assert.InRange(s, -1, 1));
    }

    [Fact]
    public void A_group_at_minus_infinity_decibels_is_silent_and_its_sounds_still_end()
    {
        device.Effects.Decibels = float.NegativeInfinity;
        var hasEnded = false;
        device.Play(Tone(.2, 1, 1), device.Effects).Ended += () => hasEnded = true;
        RunUntil(() => hasEnded);
        Assert.All(ReadAll(), s => Assert.Equal(0, s));
    }

    [Fact]
    public void A_crowd_of_sounds_is_turned_down_before_it_clips()
    {
        for (var i = 0; i < 30; i++)
            device.Play(Tone(.08, .4f, .4f), device.Effects, pitch: 1 + i * .01f);
        RunUntil(() => device.Running == 0);
        Assert.InRange(ReadAll().Max(), .7 * short.MaxValue, .95 * short.MaxValue);
    }

    [Fact]
    public void Music_steps_back_until_only_the_echo_of_something_important_is_left()
    {
        using var unheard = new AudioDevice(isHeard: false);
        unheard.Play(Tone(1, .5f, .5f), unheard.Effects).Leads = true;
        float[] volumes =
        [
            .. Enumerable
                .Range(0, 40)
                .Select(_ =>
                {
                    unheard.Update(.05f);
                    return unheard.Music.Gain;
                }),
        ];
        Assert.Equal((.5f, .5f, 1), (volumes[3], volumes[10], volumes[^1]));
        Assert.InRange(volumes[16], .51f, .99f);
    }

    [Fact]
    public void Without_a_sound_card_sounds_end_in_the_time_of_the_frames()
    {
        using var unheard = new AudioDevice(isHeard: false);
        var (sound, loop) = (unheard.Play(Tone(.3, .5f, .5f), unheard.Effects), unheard.Play(Tone(.1, 0, 0), unheard.Music, loop: true));
        for (var i = 0; i < 3; i++)
            unheard.Update(.1f);
        Assert.True(sound.IsPlaying);
        unheard.Update(.1f);
        Assert.Equal((false, true), (sound.IsPlaying, loop.IsPlaying));
    }

    [Fact]
    public void A_sound_keeps_its_place_while_headphones_come_and_go()
    {
        var rising = new Sound([.. Enumerable.Range(0, Sound.UsualRate).Select(static i => (float)i / Sound.UsualRate)]);
        var voice = new Voice(rising, device.Effects, gain: 1, pitch: 1, isLoop: false) { IsRunning = true };
        var heard = new float[2];
        for (var i = 0; i < 3; i++)
        {
            voice.RunUnheard(.3f);
            voice.Connect(rising.Format);
            heard[0] = 0;
            voice.Preview(heard, Sound.UsualRate);
            Assert.Equal(.3f * (i + 1), heard[0], .001f);
            voice.Disconnect();
            voice.IsRunning = true;
        }

        voice.RunUnheard(.2f);
        Assert.False(voice.Step(0));
        voice.End();
    }

    [Fact]
    public void A_group_that_is_full_ends_its_oldest_sound_but_no_loop()
    {
        var group = new MixerGroup { MostSounds = 2 };
        var sound = Tone(5, .1f, .1f);
        Voice[] voices = [.. Enumerable.Range(0, 5).Select(i => device.Play(sound, group, loop: i == 0))];
        Assert.Equal([true, false, false, true, true], voices.Select(v => v.IsPlaying));
    }

    [Fact]
    public void A_paused_sound_goes_on_from_its_place()
    {
        var voice = device.Play(Tone(.3, .5f, .5f), device.Effects);
        voice.Pause(0);
        RunFrames(10);
        Assert.True(voice.IsPlaying);

        voice.Resume(0);
        device.Suspend();
        RunFrames(10);
        Assert.True(voice.IsPlaying);

        device.Resume();
        RunUntil(() => !voice.IsPlaying);
    }

    [Fact]
    public void Wav_files_are_read_and_others_refused_by_name()
    {
        var wav = new byte[44 + 800];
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
        File.WriteAllBytes(stored, wav);

        var sound = Sound.ReadWav(stored);
        Assert.Equal((2, 8000, .05), (sound.Channels, sound.Rate, sound.Seconds));

        File.WriteAllText(stored, "no sound");
        Assert.Contains(stored, Assert.Throws<InvalidDataException>(() => Sound.ReadWav(stored)).Message);
    }

    private static Sound Tone(double seconds, float left, float right) =>
        new(
            [
                .. Enumerable
                    .Range(0, (int)(seconds * Sound.UsualRate))
                    .Select(static i => (float)Math.Sin(Math.Tau * Hertz * i / Sound.UsualRate))
                    .SelectMany(value => new[] { left * value, right * value }),
            ],
            channels: 2
        );

    private Sound OnDisk(Sound sound)
    {
        File.WriteAllBytes(stored, sound.Bytes);
        return new Sound(File.OpenHandle(stored), 0, sound.ByteCount, sound.Channels, sound.Rate);
    }

    /// <summary>The device plays something between frames.</summary>
    private void RunFrames(int count)
    {
        for (; count > 0; count--)
        {
            device.Update(.02f);
            Listen(0);
        }
    }

    private void RunUntil(Func<bool> isTrue)
    {
        for (var frames = 0; !isTrue(); frames++)
        {
            Assert.InRange(frames, 0, 1000);
            RunFrames(1);
        }
    }

    /// <summary>Until the device has played for more than so long.</summary>
    private void Listen(double seconds)
    {
        var end = new FileInfo(file).Length + (long)(seconds * Sound.UsualRate) * 2 * sizeof(short);
        Patience.WaitUntil(() => new FileInfo(file).Length > end);
    }

    /// <returns>The left channel of half a second, from the first sound on the right one on.</returns>
    private short[] Hear()
    {
        RunFrames(1);
        var begun = (int)new FileInfo(file).Length / sizeof(short) / 2 * 2;
        Listen(.6);
        var heard = ReadAll();
        while (heard[begun + 1] == 0)
            begun += 2;
        return [.. Enumerable.Range(0, Sound.UsualRate / 2).Select(i => heard[begun + 2 * i])];
    }

    /// <returns>Both channels of all that was played, in turns.</returns>
    private short[] ReadAll()
    {
        device.Dispose();
        return MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray();
    }
}
