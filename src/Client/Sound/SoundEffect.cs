namespace Vorn.Tiel.FX;

using System;
using System.Collections.Generic;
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

    /// <summary>Whether there is something to play, and nobody has stopped it meanwhile.</summary>
    public bool IsLoaded => sounds != null && !isStopped;

    /// <returns>Whether it can be played now.</returns>
    public async ValueTask<bool> Load()
    {
        sounds ??= await library.GetAsync(name);
        return IsLoaded;
    }

    /// <returns>None when this side is heard often enough already.</returns>
    public Voice? Play(FXExtraInfo side)
    {
        var isFar = side == FXExtraInfo.FactionEnemy;
        var heard = 0;
        var near = 0;
        for (var i = plays.Count - 1; i >= 0; i--)
            if (!plays[i].Voice.IsPlaying)
                plays.RemoveAt(i);
            else if (plays[i].Side == side)
                heard++;
            else
                near++;
        if (heard >= sounds!.MostPlays)
            return null;

        // bosses come to both sides at once, and roar once
        if (sounds.MostPlays == 1 && near > 0)
        {
            if (isFar)
                return null;
            foreach (var (far, _) in plays)
                far.Stop();
        }

        // a crowd is hardly louder than one, and what is near drowns what is far away
        var gain = isFar ? FarGain / (1 + heard + near) : 1f / (1 + heard);
        var (take, pitch) = Choose();
        var voice = device.Play(take, device.Effects, gain, pitch);
        voice.Leads = sounds.Leads && !isFar;
        plays.Add((voice, side));
        return voice;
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
