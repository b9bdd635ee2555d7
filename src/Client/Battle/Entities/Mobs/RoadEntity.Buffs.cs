namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Utility;

/// <content>What cards do to the whole road.</content>
public partial class RoadEntity
{
    private readonly ReactiveProperty<int> debuffFireValue = new();

    /// <summary>How it looks, for each card that does such a thing.</summary>
    public List<RoadBuffVFX> RoadBuffVFXes { get; init; } = [];

    /// <summary>How much the road burns.</summary>
    public ReadOnlyReactiveProperty<int> DebuffFireValue => debuffFireValue;

    public void SetRoadBuffVFXMaxValue(int cardId, BuffType buffType, int maxValue)
    {
        foreach (var effect in RoadBuffVFXes)
            if (effect.IsFor(cardId, buffType))
                effect.SetMaxValue(maxValue);
    }

    private void OnBuffSummary(Dictionary<int, int> values, Dictionary<int, int> maxima) =>
        HrLogger.Guard(-76449, (Road: this, values, maxima), static e => e.Road.ShowBuffs(e.values, e.maxima));

    private void ShowBuffs(Dictionary<int, int> values, Dictionary<int, int> maxima)
    {
        foreach (var effect in RoadBuffVFXes)
            effect.OnBuffSummary(values, maxima, roadBuffVfxPlayer, Object);

        var fire = 0;
        foreach (var (key, value) in values)
            if ((BuffType)(key >> 16) == BuffType.DebuffFire)
                fire += value;
        debuffFireValue.Value = fire;
    }

    private void StopBuffVFX()
    {
        foreach (var effect in RoadBuffVFXes)
            effect.Stop(roadBuffVfxPlayer);
    }
}
