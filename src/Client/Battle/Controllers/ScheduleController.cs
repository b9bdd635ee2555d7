namespace Vorn.Tiel.HostRender.Controller;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>
/// Shows what the rules have planned for its unit as soon as they have planned it. It hears of plans by itself: a unit with several of
/// these controllers would tell each of them several times.
/// </summary>
/// <param name="type">The kind of plan that <typeparamref name="T"/> stands for.</param>
/// <param name="isForAnySide">Whether it also hears of the opponent's plans.</param>
public abstract class ScheduleController<T>(HostMsgType type, bool isForAnySide = false) : UnitController, IHREventListener
    where T : class
{
    [Inject]
    private HREventSystem events = null!;

    public override void Begin()
    {
        base.Begin();
        AddToOnEnd(events.Register<HREventOnSyncScheduleData>(this));
    }

    public override void OnEvent(IHREvent hrEvent)
    {
        if (
            hrEvent is HREventOnSyncScheduleData { ScheduleData: var plan } planned
            && plan.EventType == (int)type
            && (isForAnySide || planned.Faction == Unit!.Faction)
        )
            OnSchedule((T)SyncDataUtils.Create(type, plan.EventData)!);
    }

    protected abstract void OnSchedule(T schedule);

    /// <summary>A shot from the unit to a tower, at ticks that the rules have set.</summary>
    protected void ShootAt(TowerEntity tower, int projId, int shotTick, int hitTick) =>
        WorldObserver
            .ProjectileFactory?.CreateProjectileWithTick(
                projId,
                Unit!.GetAnchorNode(AnchorType.Shoot, 0).Transform.Position,
                tower.GetAnchorNode(AnchorType.Hit, 0).Transform.Position,
                shotTick,
                hitTick,
                0,
                null,
                null,
                tower.Faction,
                true
            )
            .FireAndForget();
}
