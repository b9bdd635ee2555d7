namespace Vorn.Tiel.Platform.Audio;

using System;
using System.Collections.Generic;
using System.IO;
using SDL;
using static SDL.SDL3;

/// <summary>Plays sounds on the main thread's orders. Where there is no sound card, they run unheard and end in the frames' time.</summary>
/// <param name="isHeard">Whether there is somebody to hear it. Otherwise no sound card is looked for.</param>
public sealed unsafe class AudioDevice(bool isHeard = true) : IDisposable
{
    /// <summary>After a long frame, fades go on where they were: a leap would click.</summary>
    private const float LongestStep = .05f;

    private const float SecondsBetweenLooks = 5;

    private readonly List<Voice> voices = []; // oldest first
    private readonly Limiter limiter = new();
    private SDL_AudioDeviceID device;
    private SDL_AudioSpec output = Sound.CreateFormat(1, Sound.UsualRate);
    private bool isOpen;
    private float untilNextLook = SecondsBetweenLooks;

    public MixerGroup Music { get; } = new();

    public MixerGroup Effects { get; } = new();

    /// <summary>Whether a sound card plays.</summary>
    public bool IsHeard => device != 0;

    /// <summary>Whether everything stands still. What is played now begins when it goes on.</summary>
    public bool IsSuspended { get; private set; }

    /// <summary>How many sounds run, heard or not.</summary>
    public int Running => voices.Count;

    /// <summary>Finds the sound card, which may take longer than a frame. The first sound does it unless it was done before.</summary>
    public void Open()
    {
        if (isOpen)
            return;

        isOpen = true;
        // Without a card, ALSA complains about it line by line before it gives up.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        if (!isHeard || !TryOpen())
            return;

        var format = new SDL_AudioSpec();
        SDL_GetAudioDeviceFormat(device, &format, null);
        output = format;
        if (IsSuspended)
            SDL_PauseAudioDevice(device);
    }

    /// <summary>Sounds that are started in one frame begin together and stay in step.</summary>
    public Voice Play(Sound sound, MixerGroup group, float gain = 1, float pitch = 1, bool loop = false)
    {
        Open();
        if (!loop)
            MakeRoom(group);

        var voice = new Voice(sound, group, gain, pitch, loop, output);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Once per frame: starts, fades, prolongs and ends sounds.</summary>
    /// <param name="seconds">Since the last frame.</param>
    public void Update(float seconds)
    {
        if (IsSuspended)
            return;

        if (device == 0)
        {
            foreach (var voice in voices)
                voice.RunUnheard(seconds);
            LookAgain(seconds);
        }

        seconds = MathF.Min(LongestStep, seconds);
        for (var i = voices.Count - 1; i >= 0; i--)
            if (voices[i] is var voice && !voice.Step(seconds))
            {
                voices.RemoveAt(i);
                voice.End();
            }
        Music.Step(stepsBack: voices.Exists(static voice => voice.IsLeading), seconds);
        limiter.Update(voices, seconds);
        foreach (var voice in voices)
            voice.Apply(limiter.Level);
        Switch();
    }

    /// <summary>Silences everything at its place, while the game is minimised for example.</summary>
    public void Suspend()
    {
        IsSuspended = true;
        SDL_PauseAudioDevice(device);
    }

    public void Resume()
    {
        IsSuspended = false;
        SDL_ResumeAudioDevice(device);
    }

    public void Dispose()
    {
        SDL_CloseAudioDevice(device); // first, or it would play a moment of silence
        Voice[] last = [.. voices];
        voices.Clear();
        foreach (var voice in last)
            voice.End();
        isOpen = false;
        if (device == 0)
            return;

        device = 0;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private bool TryOpen()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return false;

        if (SDL_GetCurrentAudioDriver() != "dummy")
            device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device == 0)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return device != 0;
    }

    /// <summary>Headphones may come while the game runs. What is under way is heard from its place on.</summary>
    private void LookAgain(float seconds)
    {
        if (!isHeard || !isOpen || (untilNextLook -= seconds) > 0)
            return;

        untilNextLook = SecondsBetweenLooks;
        if (!TryOpen())
            return;

        foreach (var voice in voices)
            voice.IsRunning = false;
    }

    private void MakeRoom(MixerGroup group)
    {
        Voice? oldest = null;
        var count = 0;
        foreach (var voice in voices)
            if (voice.Group == group && voice is { IsLoop: false, IsPlaying: true })
            {
                oldest ??= voice;
                count++;
            }
        if (count >= group.MostSounds)
            oldest!.Stop();
    }

    /// <summary>Hands the device all new streams at once, and takes the silenced ones back at once: those in step stay so.</summary>
    private void Switch()
    {
        var streams = stackalloc SDL_AudioStream*[voices.Count];
        var count = 0;
        foreach (var voice in voices)
            if (voice.IsSilenced)
            {
                streams[count++] = voice.Stream;
                voice.IsRunning = false;
            }
        if (count > 0)
            SDL_UnbindAudioStreams(streams, count);

        count = 0;
        foreach (var voice in voices)
            if (voice.IsWaiting)
            {
                streams[count++] = voice.Stream;
                voice.IsRunning = true;
            }
        if (count > 0 && device != 0)
            SDL_BindAudioStreams(device, streams, count);
    }
}
