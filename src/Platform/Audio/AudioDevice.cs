namespace Vorn.Tiel.Platform.Audio;

using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Plays sounds on the main thread's orders. Where there is no sound card, they run unheard and end in the frames' time.</summary>
/// <param name="isHeard">Whether there is somebody to hear it. Otherwise no sound card is looked for.</param>
public sealed unsafe class AudioDevice(bool isHeard = true) : IDisposable
{
    /// <summary>After a long frame, fades go on where they were: a leap would click.</summary>
    private const float LongestStep = .05f;

    private const float SecondsBetweenLooks = 1;

    /// <summary>A sound server that has taken nothing for so long may have ended without a word.</summary>
    private const float LongestStillness = 4;

    /// <summary>How many streams that have ended may stay: they are silent.</summary>
    private const int MostEnded = 100;

    private readonly List<Voice> voices = []; // oldest first
    private readonly List<nint> ended = []; // their streams
    private readonly Limiter limiter = new();
    private readonly SoundCard card = new();
    private float untilNextLook;

    public MixerGroup Music { get; } = new();

    public MixerGroup Effects { get; } = new();

    /// <summary>Whether a sound card plays.</summary>
    public bool IsHeard => card.Id != 0;

    /// <summary>Whether everything stands still. What is played now begins when it goes on.</summary>
    public bool IsSuspended { get; private set; }

    /// <summary>How many sounds run, heard or not.</summary>
    public int Running => voices.Count;

    /// <summary>Raised on the main thread when a sound card begins to play, which takes some frames or until somebody switches one on.</summary>
    public event Action? Opened;

    /// <summary>Looks for a sound card. The first sound does it unless it was done before.</summary>
    public void Open()
    {
        if (isHeard)
            card.Search();
    }

    /// <summary>Sounds that are started in one frame begin together and stay in step.</summary>
    public Voice Play(Sound sound, MixerGroup group, float gain = 1, float pitch = 1, bool loop = false)
    {
        Open();
        if (!loop)
            MakeRoom(group);

        var voice = new Voice(sound, group, gain, pitch, loop);
        if (IsHeard)
            voice.Connect(card.Format);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Once per frame: starts, fades, prolongs and ends sounds.</summary>
    /// <param name="seconds">Since the last frame.</param>
    public void Update(float seconds)
    {
        if (IsSuspended)
            return;

        FollowCard(seconds);
        if (!IsHeard)
            foreach (var voice in voices)
                voice.RunUnheard(seconds);

        seconds = MathF.Min(LongestStep, seconds);
        for (var i = voices.Count - 1; i >= 0; i--)
            if (voices[i] is var voice && !voice.Step(seconds))
            {
                voices.RemoveAt(i);
                ended.Add(voice.End());
            }
        if (ended.Count > MostEnded)
            EndStreams();
        Music.Step(stepsBack: voices.Exists(static voice => voice.IsLeading), seconds);
        if (IsHeard)
        {
            limiter.Update(voices, seconds);
            foreach (var voice in voices)
                voice.Apply(limiter.Level);
        }

        Switch();
    }

    /// <summary>Silences everything at its place, while the game is minimised for example.</summary>
    public void Suspend()
    {
        IsSuspended = true;
        if (IsHeard)
            SDL_PauseAudioDevice(card.Id);
    }

    public void Resume()
    {
        IsSuspended = false;
        if (IsHeard)
            SDL_ResumeAudioDevice(card.Id);
    }

    public void Dispose()
    {
        Voice[] last = [.. voices];
        voices.Clear();
        foreach (var voice in last)
            ended.Add(voice.End());
        EndStreams();
        card.Dispose();
    }

    /// <summary>Headphones may come and go while the game runs. What is under way is heard from its place on.</summary>
    private void FollowCard(float seconds)
    {
        if (card.HasCome())
        {
            foreach (var voice in voices)
                voice.Connect(card.Format);
            Opened?.Invoke();
        }

        if (!IsHeard || (untilNextLook -= seconds) > 0)
            return;

        untilNextLook = SecondsBetweenLooks;
        if (!card.IsGone(isStill: voices.Exists(static voice => voice.SecondsStill > LongestStillness)))
            return;

        foreach (var voice in voices)
            ended.Add(voice.Disconnect());
        EndStreams();
        card.Replace();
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

    /// <summary>All at once, and seldom: see <see cref="SoundCard.TakeBack"/>.</summary>
    private void EndStreams()
    {
        fixed (nint* streams = CollectionsMarshal.AsSpan(ended))
            card.TakeBack((SDL_AudioStream**)streams, ended.Count);
        foreach (var stream in ended)
            SDL_DestroyAudioStream((SDL_AudioStream*)stream);
        ended.Clear();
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
            card.TakeBack(streams, count);

        count = 0;
        foreach (var voice in voices)
            if (voice.IsWaiting)
            {
                streams[count++] = voice.Stream;
                voice.IsRunning = true;
            }
        if (count > 0 && IsHeard)
            SDL_BindAudioStreams(card.Id, streams, count);
    }
}
