namespace Vorn.Tiel.HostRender.Controller;

using Google.Protobuf;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Warns of a unit that is about to freeze.</summary>
public sealed class BossFreezerController : BossController
{
    public string VFXFreezeId { get; init; } = "";

    /// <summary>How long before it happens, in seconds.</summary>
    public float VFXFreezeDuration { get; init; }

    public override void OnTimerLineEvent(IHREntityEvent entityEvent)
    {
        if (entityEvent is HREntityEventParam<int> { EventType: EntityEventType.BossFreezerForecastFreeze } freeze)
            PlayOnUnit(VFXFreezeId, freeze.Param1);
    }

    /// <summary>Another unit may stand there by now.</summary>
    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        if (
            schedule is ScheduleSetUnitBuff buff
            && faction == Mob.Faction
            && buff.SrcIdCard == Mob.Id
            && WorldObserver.FindCell(buff.CellIndex, faction)?.Usn == destUsn
        )
            Plan(EntityEventType.BossFreezerForecastFreeze, tick - ToTicks(VFXFreezeDuration), buff.CellIndex);
    }
}
