namespace Vorn.Tiel.HostRender.Controller;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Sends its tower something that shortens the wait for its skill.</summary>
public sealed class SkillCoolTimeReduceController()
    : ScheduleController<ScheduleReduceTowerSkillCoolTime>(HostMsgType.ScheduleReduceTowerSkillCoolTime)
{
    protected override void OnSchedule(ScheduleReduceTowerSkillCoolTime schedule)
    {
        if (schedule.CellIndex != Unit!.Cell?.CellIndex || WorldObserver.GetTower(Unit.Faction) is not { } tower)
            return;

        ShootAt(tower, schedule.IdProj, schedule.ShotTick, schedule.HitTick);
        tower.AddTimeLineEvent(
            new HREntityEventParam<int>
            {
                EventType = EntityEventType.VfxCoolTimeReduction,
                Tick = schedule.HitTick,
                Param1 = -schedule.ReduceTick,
            }
        );
    }
}

/// <summary>Sends its tower something that makes its skill cheaper.</summary>
public sealed class SkillCostDiscountController()
    : ScheduleController<ScheduleDiscountTowerSkillCost>(HostMsgType.ScheduleDiscountTowerSkillCost)
{
    protected override void OnSchedule(ScheduleDiscountTowerSkillCost schedule)
    {
        if (schedule.CellIndex != Unit!.Cell?.CellIndex || WorldObserver.GetTower(Unit.Faction) is not { } tower)
            return;

        ShootAt(tower, schedule.IdProj, schedule.ShotTick, schedule.HitTick);
        tower.AddTimeLineEvent(
            new HREntityEventParam<int>
            {
                EventType = EntityEventType.VfxChangeTowerCost,
                Tick = schedule.HitTick,
                Param1 = -schedule.Discount,
            }
        );
    }
}
