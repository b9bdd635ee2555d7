namespace Vorn.Tiel.HostRender.Controller;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Fires at a tower as soon as it has its last star.</summary>
public sealed class FironController() : ScheduleController<ScheduleCardAttackTower>(HostMsgType.ScheduleCardAttackTower, isForAnySide: true)
{
    protected override void OnSchedule(ScheduleCardAttackTower schedule)
    {
        if (schedule.CardUsn != Unit!.Usn)
            return;

        Unit.GetController<UnitAnimatorController>()?.SetTrigger(AnimTrigger.Attack01, SetTriggerArg.Force | SetTriggerArg.ResetTriggers);
        if (Card is { } card && WorldObserver.GetTowerByUsn(schedule.TowerUsn) is { } tower)
            ShootAt(tower, card.FullStarAction.IdProj, schedule.ShotTick, schedule.HitTick);
    }
}
