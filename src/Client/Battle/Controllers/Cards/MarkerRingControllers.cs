namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Lets as many marks circle around a unit as it can still do something.</summary>
public abstract class MarkerRingController : UnitController
{
    private readonly ReactiveProperty<int> left = new();

    public VFXDistributeCircle? VfxDistributeCircle { get; init; }

    public override void Begin()
    {
        base.Begin();
        UntilEnd(left, Show);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Card is { JobInterval: > 0 } && Data is { } data)
            left.Value = Math.Max(0, CountLeft(data));
    }

    public override void End()
    {
        left.Value = 0;
        base.End();
    }

    protected abstract int CountLeft(UnitData data);

    /// <summary>How many of the marks stand for something better.</summary>
    protected virtual int CountAwakening(int count) => 0;

    private void Show(int count)
    {
        if (VfxDistributeCircle is not { } ring)
            return;

        ring.Object.SetActive(count > 0);
        if (count > 0)
            ring.SetTargetCount(count, CountAwakening(count));
    }
}

/// <summary>Its first jobs bring more, one for each star.</summary>
public sealed class SyrinxController : MarkerRingController
{
    protected override int CountLeft(UnitData data) =>
        data.UnitConstCard is { UseSuccessJobCount: true } ? Unit!.Star - data.SuccessJobCount : 0;
}

/// <summary>Summons a few units and then goes. It announces each.</summary>
public sealed class VenusController : MarkerRingController
{
    /// <summary>When the last one was announced, 0 for none.</summary>
    private int notifyTick;

    /// <summary>Seconds before a summon at which it is announced.</summary>
    public float NotifyTime { get; init; }

    public string NotifyVfxId { get; init; } = "";

    public override void OnTick(int tick, IHREntity entity)
    {
        base.OnTick(tick, entity);
        if (
            Card is not { JobInterval: > 0 } card
            || Data is not { } data
            || (notifyTick != 0 && notifyTick >= data.LastJobTick)
            || (card.JobMaxCount != 0 && data.SuccessJobCount >= card.JobMaxCount)
            || tick < data.GetNextJobTick(tick) - HrUtility.GetTickFromSeconds(NotifyTime)
        )
            return;

        Hold(NotifyVfxId, true);
        notifyTick = tick;
    }

    public override void End()
    {
        base.End();
        notifyTick = 0;
    }

    protected override int CountLeft(UnitData data) => Card!.JobMaxCount > 0 ? Card.JobMaxCount - data.SuccessJobCount : 0;

    protected override int CountAwakening(int count) => Data is { } data ? GameRuleHelper.GetSummonsByRune(data) : 0;
}
