namespace Vorn.Tiel.HostRender.Controller;

using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Warns of a unit that is about to become another one.</summary>
public sealed class BossJanusCubeController : BossController
{
    public string VFXSkillId { get; init; } = "";

    /// <summary>How long before it happens, in seconds.</summary>
    public float VFXSkillDuration { get; init; }

    public override void OnTimerLineEvent(IHREntityEvent entityEvent)
    {
        if (entityEvent is HREntityEventParam<int> { EventType: EntityEventType.BossJanusCubeForecastSkill } change)
            PlayOnUnit(VFXSkillId, change.Param1);
    }

    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        if (
            schedule is ScheduleUnitTransform { TransformArg: (int)UnitStateReasonTransformArg.BossJanusCube } change
            && faction == Mob.Faction
            && WorldObserver.FindCell(change.CellIndex, faction) != null
        )
            Plan(EntityEventType.BossJanusCubeForecastSkill, tick - ToTicks(VFXSkillDuration), change.CellIndex);
    }
}
