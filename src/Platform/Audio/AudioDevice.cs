namespace Vorn.Tiel.Platform.Audio;

using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using SDL;
using static SDL.SDL3;

/// <summary>Plays sounds on the main thread's orders. Where there is no device, sounds run unheard and end in their time.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    /// <summary>After a long frame, fades go on where they were: a leap would click.</summary>
    private const float LongestStep = .05f;

    private readonly List<Voice> voices = []; // oldest first
    private readonly Limiter limiter = new();
    private SDL_AudioDeviceID device;
    private SDL_AudioSpec output;
    private long lastUpdate = Stopwatch.GetTimestamp();
    private bool isSuspended;

    public MixerGroup Music { get; } = new();

    public MixerGroup Effects { get; } = new();

    /// <summary>What plays, for the log.</summary>
    public string Driver => device == 0 ? "not opened" : SDL_GetCurrentAudioDriver() ?? "none";

    /// <summary>How many sounds run, heard or not.</summary>
    public int Running => voices.Count;

    /// <summary>Finds the sound card, which may take longer than a frame. The first sound does it unless it was done before.</summary>
    public void Open()
    {
        if (device != 0)
            return;

        // Without a card, ALSA complains about it line by line before it gives up.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio,dummy"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        if (!TryOpen())
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "dummy"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
            TryOpen();
        }

        var format = new SDL_AudioSpec();
        SDL_GetAudioDeviceFormat(device, &format, null);
        output = format;
        if (isSuspended)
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
    public void Update()
    {
        float seconds = MathF.Min(LongestStep, (float)Stopwatch.GetElapsedTime(lastUpdate).TotalSeconds);
        lastUpdate = Stopwatch.GetTimestamp();
        if (isSuspended)
            return;

        for (int i = voices.Count - 1; i >= 0; i--)
            if (voices[i] is var voice && !voice.Step(seconds))
            {
                voices.RemoveAt(i);
                voice.End();
            }
        limiter.Update(voices, seconds);
        foreach (var voice in voices)
            voice.Apply(limiter.Level);
        Switch();
    }

    /// <summary>Silences everything at its place, while the game is minimised for example.</summary>
    public void Suspend()
    {
        isSuspended = true;
        SDL_PauseAudioDevice(device);
    }

    public void Resume()
    {
        isSuspended = false;
        SDL_ResumeAudioDevice(device);
    }

    public void Dispose()
    {
        SDL_CloseAudioDevice(device); // first, or it would play a moment of silence
        Voice[] last = [.. voices];
        voices.Clear();
        foreach (var voice in last)
            voice.End();
        if (device == 0)
            return;

        device = 0;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private bool TryOpen()
    {
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        return device != 0;
    }

    private void MakeRoom(MixerGroup group)
    {
        Voice? oldest = null;
        int count = 0;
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
        int count = 0;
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
        if (count > 0)
            SDL_BindAudioStreams(device, streams, count);
    }
}
