namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Platform;

/// <summary>Shows on the whole road what one card does to all mobs there, the more the stronger it is.</summary>
public sealed class RoadBuffVFX(int cardId, BuffType buffType, string vfxId, int maxValue, string aniTriggerName = "") : IDisposable
{
    private readonly int buffKey = StateLocalData.ToBuffKey(buffType, cardId);
    private readonly int aniTriggerId = aniTriggerName.Length > 0 ? Animator.Hash(aniTriggerName) : 0;
    private readonly ReactiveProperty<float> time = new();
    private readonly ReactiveProperty<bool> isFull = new();
    private readonly Subject<int> aniTrigger = new();
    private bool isPlaying;
    private int lastValue;

    public bool IsFor(int cardId, BuffType buffType) => buffKey == StateLocalData.ToBuffKey(buffType, cardId);

    /// <summary>The value at which the effect is complete, where the road doesn't say.</summary>
    public void SetMaxValue(int value) => maxValue = value;

    /// <summary>Follows the sums of the road's buffs, by their keys.</summary>
    public void OnBuffSummary(Dictionary<int, int> values, Dictionary<int, int> maxima, VFXPlayer? player, SceneObject target)
    {
        if (vfxId.Length == 0 || buffType == BuffType.None)
            return;

        var value = values.GetValueOrDefault(buffKey);
        var max = maxima.GetValueOrDefault(buffKey) is >= 1 and var known ? known : maxValue;
        if (value > 0)
        {
            if (!isPlaying)
                Play(player, target);
            if (maxValue > 0)
                (time.Value, isFull.Value) = (max == 0 ? 0 : value / (float)max, value >= max);
            if (aniTriggerId != 0 && value != lastValue)
                aniTrigger.OnNext(aniTriggerId);
        }
        else if (isPlaying)
        {
            Stop(player);
        }

        lastValue = value;
    }

    public void Stop(VFXPlayer? player)
    {
        if (vfxId.Length > 0)
            player?.Stop(vfxId);
        isPlaying = false;
    }

    public void Dispose()
    {
        time.Dispose();
        isFull.Dispose();
        aniTrigger.Dispose();
    }

    private void Play(VFXPlayer? player, SceneObject target)
    {
        var param = maxValue >= 1 ? VFXPlayerParam.TickTime | VFXPlayerParam.Switch : VFXPlayerParam.None;
        if (aniTriggerId != 0)
            param |= VFXPlayerParam.AniTrigger;
        player?.Play(
            vfxId,
            target,
            new VFXPlayerParameter
            {
                Param = param,
                TickTime = time,
                Switch = isFull,
                Trigger = aniTrigger,
            }
        );
        isPlaying = true;
    }
}
