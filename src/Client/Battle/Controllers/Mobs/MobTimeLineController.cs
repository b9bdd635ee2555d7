namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Plans a mob's arrival, and when its hit points are shown.</summary>
public class MobTimeLineController : HRController, ISpawnTimeLine, IMobHpBarLockUpdate
{
    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    /// <summary>How long before it acts it begins to appear, in seconds.</summary>
    public float SpawnDuration { get; init; } = 0.5f;

    /// <summary>Seconds from then on until its hit points are shown; none when they show by themselves.</summary>
    public float? HPEvent { get; init; }

    public bool Lock => HPEvent != null;

    protected IWorldObserver WorldObserver => worldObserver;

    public virtual void SetupTimeLine(MobData data)
    {
        var begin = data.ActiveTick - HrUtility.GetTickFromSeconds(SpawnDuration);
        var now = WorldObserver.TickValue.CurrentValue;
        if (now < data.ActiveTick)
            begin = Math.Max(begin, now); // some come at short notice
        Plan(EntityEventType.MobSpawn, begin);
        if (HPEvent is { } duration)
            Plan(EntityEventType.MobHPVisible, begin + HrUtility.GetTickFromSeconds(duration));
    }

    protected void Plan(EntityEventType type, int tick) => Plan(new HREntityEvent { EventType = type, Tick = tick });

    protected void Plan(EntityEventType type, int tick, int param) =>
        Plan(
            new HREntityEventParam<int>
            {
                EventType = type,
                Tick = tick,
                Param1 = param,
            }
        );

    protected void Plan(IHREntityEvent entityEvent) => GetEntity<MobEntity>()?.AddTimeLineEvent(entityEvent);
}
