namespace Vorn.Tiel.FX;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform.Audio;
using Vorn.Tiel.Platform.Audio.Synthesis;

/// <summary>One effect sound with its running plays.</summary>
internal sealed class SoundEffect(string name, SoundLibrary library, AudioDevice device)
{
    /// <summary>Loudness of what happens to the opponent, far away from the player.</summary>
    private const float FarGain = 0.4f;

    private readonly List<(Voice Voice, FXExtraInfo Side)> plays = [];
    private SoundSet? sounds;
    private int lastTake;
    private bool isStopped;

    /// <returns>Whether there is something to play, and nobody has stopped it meanwhile.</returns>
    public async ValueTask<bool> Load()
    {
        sounds ??= await library.GetAsync(name);
        return sounds != null && !isStopped;
    }

    /// <returns>Ends with the sound, or at once when this side is heard often enough already.</returns>
    public async Task Play(CancellationToken cancellationToken, FXExtraInfo side)
    {
        int running = plays.Count(p => p.Side == side && p.Voice.IsPlaying);
        if (running >= sounds!.MostPlays)
            return;

        // a crowd is hardly louder than one
        float gain = (side == FXExtraInfo.FactionEnemy ? FarGain : 1) / (1 + running);
        var (take, pitch) = Choose();
        var voice = device.Play(take, device.Effects, gain, pitch);
        var play = (voice, side);
        var end = new TaskCompletionSource();
        voice.Ended += end.SetResult;
        plays.Add(play);
        using (cancellationToken.Register(() => voice.Stop()))
            await end.Task;
        plays.Remove(play);
    }

    public void Stop()
    {
        isStopped = true;
        foreach (var (voice, _) in plays)
            voice.Stop();
    }

    /// <summary>Seldom the same take twice, and never quite the same pitch: ears tire of repetition.</summary>
    private (Sound Take, float Pitch) Choose()
    {
        var takes = sounds!.Sounds;
        if (takes.Count == 1)
            return (takes[0], 1);

        lastTake = (lastTake + Random.Shared.Next(1, takes.Count)) % takes.Count;
        return (takes[lastTake], .97f + .06f * Random.Shared.NextSingle());
    }
}
