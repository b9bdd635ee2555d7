namespace Vorn.Tiel.FX;

using System;
using System.IO;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Audio;
using Vorn.Tiel.Platform.Audio.Synthesis;

/// <summary>The effect sounds and the music of the whole application. It belongs to the main thread; on others there is none.</summary>
public sealed partial class SoundSystem : IDisposable
{
    /// <summary>Outlives a restart of the application's services: sounds are made once.</summary>
    private static readonly SoundLibrary Library = new(Path.Join(AppContext.BaseDirectory, "content", "sounds"));

    private readonly Stage stage = Stage.Current;
    private readonly IDisposable updates;

    /// <param name="userFolder">Where finished sounds are kept for the next start, if they are to be.</param>
    public SoundSystem(UserFolder? userFolder = null)
    {
        if (userFolder != null)
            Library.KeepIn(Path.Join(userFolder.Path, "Caches", "sounds"));

        // where the whole game is drawn into memory nobody listens, and sounds take long to make
        if (userFolder is null || stage.Display is not MemoryDisplay)
            Instance = this;
        Device = new AudioDevice(isHeard: stage.Display is not MemoryDisplay);
        music = new MusicStack(Device, Library);
        Device.Opened += PrepareSounds;
        Device.Open();
        updates = Observable.EveryUpdate().Subscribe(this, static (_, system) => system.Step());
        stage.Paused += Pause;
        stage.Pointer.PlaySound = static id => CommonSFXDefines.Play(id);
    }

    /// <summary>The live one, or none.</summary>
    [field: ThreadStatic]
    public static SoundSystem? Instance { get; private set; }

    /// <summary>What the interface says goes this way.</summary>
    internal TapAnswers Answers { get; } = new();

    /// <summary>The mixer: its groups have the volumes that the player has set.</summary>
    public AudioDevice Device { get; }

    /// <summary>Whether the player wants effect sounds. Those that run go on.</summary>
    public bool EnableSFX { get; set; } = true;

    /// <summary>Keeps new effect sounds away for a while, whatever the player wants.</summary>
    public bool SuspendSFX { get; set; }

    public void Dispose()
    {
        if (Instance == this)
        {
            Instance = null;
            stage.Pointer.PlaySound = null;
        }

        stage.Paused -= Pause;
        updates.Dispose();
        music.Clear();
        PurgeSFX();
        Device.Dispose();
    }

    private void Step()
    {
        Answers.Step(stage.Time.RealNow, CommonSFXDefines.PlayNow);
        Device.Update(stage.Time.UnscaledDelta);
    }

    private void Pause(bool isPaused)
    {
        if (isPaused)
            Device.Suspend();
        else
            Device.Resume();
    }
}
