namespace Vorn.Tiel.Platform.Audio;

using System;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>One playing of a sound. What is set here is heard from the next frame on.</summary>
public sealed unsafe class Voice
{
    /// <summary>Loops are queued so far ahead that no loading in between can silence them.</summary>
    private const int SecondsAhead = 10;

    /// <summary>A sound that is cut off within less than this clicks.</summary>
    private const float ShortFade = .15f;

    /// <summary>What comes after this part of a sound is echo.</summary>
    private const float LeadingPart = .6f;

    private readonly Sound sound;
    private readonly GCHandle keptSound; // the stream reads the sound's own memory
    private Fade gain;
    private Fade presence = new(1); // fades out what pauses or stops, and leaves the gain alone
    private int queuedTo; // the place in the sound, in bytes
    private double unheardTo; // the same while there is no stream
    private bool isPaused;
    private bool isStopping;
    private float age;
    private int lastLeft;

    internal Voice(Sound sound, MixerGroup group, float gain, float pitch, bool isLoop)
    {
        this.sound = sound;
        this.gain = new Fade(gain);
        (Group, IsLoop, Pitch) = (group, isLoop, pitch);

        keptSound = GCHandle.Alloc(sound);
    }

    /// <summary>Raised on the main thread when the sound is over, whether it ended by itself or was stopped.</summary>
    public event Action? Ended;

    public MixerGroup Group { get; }

    public bool IsLoop { get; }

    /// <summary>Until the sound ends or is told to stop; also while it is paused.</summary>
    public bool IsPlaying => !isStopping;

    /// <summary>1 is the sound as it was made. Setting it ends a fade.</summary>
    public float Gain
    {
        get => gain.Value;
        set => gain.To(value, 0);
    }

    /// <summary>2 plays twice as fast and an octave higher.</summary>
    public float Pitch { get; set; }

    /// <summary>Whether music steps back for it.</summary>
    public bool Leads { get; set; }

    internal bool IsLeading => Leads && !isStopping && !isPaused && Volume > 0 && age < LeadingPart * sound.Seconds;

    /// <summary>None while there is no sound card.</summary>
    internal SDL_AudioStream* Stream { get; private set; }

    /// <summary>Whether it goes on: the device takes the stream's samples, if there is one.</summary>
    internal bool IsRunning { get; set; }

    /// <summary>For how long the device has taken nothing from it, though it should.</summary>
    internal float SecondsStill { get; private set; }

    internal bool IsWaiting => !IsRunning && !isPaused && !isStopping;

    /// <summary>Whether it has faded out and is to keep its place.</summary>
    internal bool IsSilenced => IsRunning && presence.Value == 0;

    private bool IsOver => Stream == null ? unheardTo >= sound.ByteCount : SDL_GetAudioStreamAvailable(Stream) <= 0;

    private float Volume => gain.Value * presence.Value * Group.Gain;

    public void FadeTo(float gain, float seconds) => this.gain.To(gain, seconds);

    /// <summary>Fades out and keeps the place.</summary>
    public void Pause(float seconds = ShortFade)
    {
        isPaused = true;
        presence.To(0, IsRunning ? seconds : 0);
    }

    /// <summary>Goes on where it was paused.</summary>
    public void Resume(float seconds = ShortFade)
    {
        isPaused = false;
        presence.To(1, seconds);
    }

    public void Stop(float seconds = ShortFade)
    {
        isStopping = true;
        presence.To(0, IsRunning ? seconds : 0);
    }

    /// <returns>Whether there is more to hear.</returns>
    internal bool Step(float seconds)
    {
        age += seconds;
        gain.Step(seconds);
        presence.Step(seconds);
        if (presence.Value == 0 && isStopping || !IsLoop && IsOver)
            return false;

        if (Stream == null)
            return true;

        var left = SDL_GetAudioStreamQueued(Stream);
        SecondsStill = IsRunning && left == lastLeft ? SecondsStill + seconds : 0;
        var wanted = IsLoop ? (int)(SecondsAhead * Pitch * sound.ByteCount / sound.Seconds) : 0;
        while ((lastLeft = SDL_GetAudioStreamQueued(Stream)) < wanted && Queue() && sound.Memory > 0) { } // from the disk, one piece a frame
        return true;
    }

    /// <summary>Goes on as far as a sound card would have played.</summary>
    internal void RunUnheard(float seconds)
    {
        if (!IsRunning)
            return;

        unheardTo += seconds * Pitch * sound.ByteCount / sound.Seconds;
        if (IsLoop)
            unheardTo %= sound.ByteCount;
    }

    /// <summary>It will be heard from its place on.</summary>
    internal void Connect(SDL_AudioSpec output)
    {
        var input = sound.Format;
        Stream = SDL_CreateAudioStream(&input, &output);
        (IsRunning, SecondsStill) = (false, 0);
        queuedTo = sound.ToFrame((int)unheardTo);
        Queue();
        if (IsLoop)
            return;

        while (queuedTo > 0 && Queue()) { }
        SDL_FlushAudioStream(Stream);
    }

    /// <summary>It goes on unheard.</summary>
    /// <returns>The stream that nobody needs any more.</returns>
    internal nint Disconnect()
    {
        var left = SDL_GetAudioStreamQueued(Stream);
        unheardTo = left > 0 || IsLoop ? FindPlace(left) : sound.ByteCount;
        return ClearStream();
    }

    /// <param name="level">What all voices are turned down to, so that together they don't clip.</param>
    internal void Apply(float level)
    {
        SDL_SetAudioStreamGain(Stream, Volume * level);
        SDL_SetAudioStreamFrequencyRatio(Stream, Pitch);
    }

    internal void Preview(Span<float> into, int rate)
    {
        var left = SDL_GetAudioStreamQueued(Stream);
        if (!IsRunning && !IsWaiting || Volume == 0 || left == 0)
            return;

        sound.Preview(into, FindPlace(left), sound.Rate * Pitch / rate, Volume, IsLoop);
    }

    /// <returns>The stream that nobody needs any more.</returns>
    internal nint End()
    {
        isStopping = true;
        IsRunning = false;
        var last = ClearStream();
        keptSound.Free();
        Ended?.Invoke();
        return last;
    }

    /// <summary>It stays bound, and silent.</summary>
    private nint ClearStream()
    {
        var last = Stream;
        Stream = null;
        SDL_ClearAudioStream(last);
        return (nint)last;
    }

    private int FindPlace(int left) => (queuedTo + sound.ByteCount - left % sound.ByteCount) % sound.ByteCount;

    private bool Queue()
    {
        var next = sound.Queue(Stream, queuedTo);
        queuedTo = Math.Max(next, 0);
        return next >= 0;
    }
}
