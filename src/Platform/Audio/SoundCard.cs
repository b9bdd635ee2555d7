namespace Vorn.Tiel.Platform.Audio;

using System;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;
using SDL;
using static SDL.SDL3;

/// <summary>
/// Whatever plays: speakers, headphones, or a sound server that leads to them. It may come and go at any time. A server that hangs
/// doesn't return from a call, so threads of their own look for one and close it, and nobody waits for them for long.
/// </summary>
internal sealed unsafe class SoundCard : IDisposable
{
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    /// <summary>One thing after the other, also when a new device follows the last one.</summary>
    private static Task work = Task.CompletedTask;

    private readonly CancellationTokenSource end = new();
    private Task<SDL_AudioDeviceID>? search;
    private int countAtFirst;

    /// <summary>0 until there is one. The library itself follows the player from one device to another.</summary>
    public SDL_AudioDeviceID Id { get; private set; }

    public SDL_AudioSpec Format { get; private set; }

    /// <summary>Looks until there is one.</summary>
    public void Search() => search ??= Do(() => Find(end.Token));

    /// <returns>Whether one was found since the last call.</returns>
    public bool HasCome()
    {
        if (Id != 0 || search is not { IsCompletedSuccessfully: true })
            return false;

        Id = search.Result;
        var format = new SDL_AudioSpec();
        SDL_GetAudioDeviceFormat(Id, &format, null);
        Format = format;
        countAtFirst = Count();
        return Id != 0;
    }

    /// <param name="isStill">Whether it has taken nothing for some time, though it should.</param>
    /// <returns>Whether it won't play again. The server may have ended, and a new one is found only from the beginning.</returns>
    public bool IsGone(bool isStill) =>
        Id != 0 && Count() is var count && (count == 0 || isStill && (count < countAtFirst || SDL_GetCurrentAudioDriver() == "pipewire"));

    /// <summary>
    /// Unbinds streams. The library moves to other headphones on a thread of its own, and whoever unbinds meanwhile keeps the old ones locked:
    /// the window would stand still for good. So this waits for the move. One that begins right afterwards could still do it: call it seldom.
    /// </summary>
    public void TakeBack(SDL_AudioStream** streams, int count)
    {
        if (Id == 0)
            return;

        SDL_GetAudioDeviceGain(Id); // has to wait for it
        SDL_UnbindAudioStreams(streams, count);
    }

    /// <summary>Looks for another one. Streams must be gone by now.</summary>
    public void Replace()
    {
        Id = 0;
        search = Do(() =>
        {
            Leave(isGone: true);
            return Find(end.Token);
        });
    }

    /// <summary>Streams must be gone by now.</summary>
    public void Dispose()
    {
        end.Cancel();
        var isGone = IsGone(isStill: false);
        if (search is { } last)
            Do(() => last.Result != 0 && Leave(isGone)).Wait(LongestFarewell);
        (search, Id) = (null, 0);
    }

    private static Task<T> Do<T>(Func<T> deed)
    {
        var next = work.ContinueWith(_ => deed(), CancellationToken.None, TaskContinuationOptions.LongRunning, TaskScheduler.Default);
        work = next;
        return next;
    }

    private static int Count()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count;
    }

    /// <summary>
    /// A device that is gone says so once more while it is closed, to the main thread, which hears of it only when the device's memory is
    /// free already. So the main thread gets its turn in between: when streams end, which is before devices do.
    /// </summary>
    private static bool Leave(bool isGone)
    {
        if (isGone)
        {
            var format = Sound.CreateFormat(1, Sound.UsualRate);
            var last = SDL_GetAudioStreamProperties(SDL_CreateAudioStream(&format, &format));
            SDL_SetPointerPropertyWithCleanup(last, "tiel.end"u8, 1, &AwaitMainThread, 0);
        }
        else
        {
            EventPause.Begin();
        }

        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        EventPause.End();
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void AwaitMainThread(nint sender, nint value)
    {
        Thread.Sleep(200); // for the device's own thread
        SDL_RunOnMainThread(&DoNothing, 0, true);
        EventPause.Begin();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void DoNothing(nint sender) { }

    private static SDL_AudioDeviceID Find(CancellationToken end)
    {
        // PipeWire speaks PulseAudio, too, and that way it never stops the program when headphones come. Without a card, ALSA complains about it
        // line by line before it gives up.
        if (OperatingSystem.IsLinux())
            SDL_SetHintWithPriority(
                SDL_HINT_AUDIO_DRIVER,
                Directory.Exists("/dev/snd") ? "pulseaudio,pipewire,alsa"u8 : "pulseaudio,pipewire"u8,
                SDL_HintPriority.SDL_HINT_DEFAULT
            );
        while (!end.IsCancellationRequested)
        {
            EventPause.Begin();
            bool hasBegun = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            EventPause.End();
            if (hasBegun)
            {
                if (
                    SDL_GetCurrentAudioDriver() != "dummy"
                    && SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) is var id and not 0
                )
                    return id;

                Leave(isGone: false);
            }

            end.WaitHandle.WaitOne(BetweenLooks);
        }

        return 0;
    }
}
