namespace Vorn.Tiel.HostRender.Controller;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>
/// What is particular to one boss: it hears of what the rules have planned, and shows ahead of time where it will strike. What is due
/// later goes through the mob's time line.
/// </summary>
public abstract class BossController : HRController, ITimeLineReceiver
{
    [Inject]
    private IWorldObserver worldObserver = null!;

    protected IWorldObserver WorldObserver => worldObserver;

    protected MobEntity Mob { get; private set; } = null!;

    protected VFXPlayer? VFXPlayer { get; private set; }

    protected int Now => worldObserver.TickValue.CurrentValue;

    public override void OnAwake()
    {
        base.OnAwake();
        Mob = GetEntity<MobEntity>()!;
        VFXPlayer = Object.GetComponent<VFXPlayer>();
    }

    public override void Begin()
    {
        base.Begin();
        Mob.Hear<HREventOnSyncScheduleData>().DisposeOnEnd(Mob);
    }

    public override void OnEvent(IHREvent hrEvent)
    {
        base.OnEvent(hrEvent);
        if (hrEvent is HREventOnSyncScheduleData { ScheduleData: var plan } planned)
            OnSchedule(SyncDataUtils.Create((HostMsgType)plan.EventType, plan.EventData), plan.ScheduleTick, plan.DestUsn, planned.Faction);
    }

    public virtual void OnTimerLineEvent(IHREntityEvent entityEvent) { }

    /// <param name="tick">When it will happen.</param>
    /// <param name="destUsn">The number of whom it will happen to.</param>
    /// <param name="faction">On whose side.</param>
    protected abstract void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction);

    protected void Plan<T>(EntityEventType type, int tick, T param) =>
        Mob.AddTimeLineEvent(
            new HREntityEventParam<T>
            {
                EventType = type,
                Tick = tick,
                Param1 = param,
            }
        );

    /// <summary>Turns the boss to a cell.</summary>
    /// <param name="duration">In ticks.</param>
    protected void PlanLook(int tick, int cellIndex, FactionType faction, int duration) =>
        Mob.AddTimeLineEvent(
            new HREntityEventParam<int, FactionType, int>
            {
                EventType = EntityEventType.LookAtUnit,
                Tick = tick,
                Param1 = cellIndex,
                Param2 = faction,
                Param3 = duration,
            }
        );

    /// <summary>Plays one of the boss's effects on a cell.</summary>
    protected void PlayOnCell(string vfxId, int cellIndex, FactionType faction)
    {
        if (worldObserver.FindCell(cellIndex, faction) is { } cell)
            VFXPlayer?.Play(vfxId, cell.ViewData.Object, VFXPlayerParameter.Empty);
    }

    /// <summary>Plays one of the boss's effects on the unit of a cell, with which it ends.</summary>
    protected void PlayOnUnit(string vfxId, int cellIndex)
    {
        if (worldObserver.FindUnit(cellIndex, Mob.Faction)?.VFXPlayer is { } player)
            VFXPlayer?.Play(vfxId, player, VFXPlayerParameter.Empty);
    }

    protected static int ToTicks(float seconds) => HrUtility.GetTickFromSeconds(seconds);
}
