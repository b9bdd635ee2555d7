namespace Vorn.Tiel.HostRender.Controller;

using Google.Protobuf;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Aims at a unit, for all to see, and shoots.</summary>
public sealed class BossSniperQueenController : BossController
{
    public string ForecastVFX { get; init; } = "";

    /// <summary>For the shot that kills.</summary>
    public string ForecastHeadShotVFX { get; init; } = "";

    public override void OnTimerLineEvent(IHREntityEvent entityEvent)
    {
        switch (entityEvent)
        {
            case HREntityEventParam<int> { EventType: EntityEventType.BossSniperQueenForecastVFX } forecast:
                PlayOnCell(ForecastVFX, forecast.Param1, Mob.Faction);
                break;
            case HREntityEventParam<int> { EventType: EntityEventType.BossSniperQueenForecastHeadShotVFX } forecast:
                PlayOnCell(ForecastHeadShotVFX, forecast.Param1, Mob.Faction);
                break;
        }
    }

    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        if (faction != Mob.Faction)
            return;

        var param = Mob.MobData?.ConstMob.Boss as ConstMob.SniperQueenBossParam;
        switch (schedule)
        {
            case ScheduleSniperQueenKillUnit kill when kill.SnMob == Mob.MobSn:
                PlanForecast(EntityEventType.BossSniperQueenForecastHeadShotVFX, kill.SkillTick, kill.CellIndex);
                PlanShot(kill.SkillTick, kill.ShotTick, kill.HitTick, kill.CellIndex, param?.HeadShotProjId ?? 0);
                break;
            case ScheduleSniperQueenReduceStar reduce when reduce.SnMob == Mob.MobSn:
                PlanForecast(EntityEventType.BossSniperQueenForecastVFX, reduce.SkillTick, reduce.CellIndex);
                Plan(EntityEventType.AnimTrigger, reduce.SkillTick, AnimTrigger.Skill01);
                PlanShot(reduce.SkillTick, reduce.ShotTick, reduce.HitTick, reduce.CellIndex, param?.IdProj ?? 0);
                break;
        }
    }

    private void PlanForecast(EntityEventType type, int skillTick, int cellIndex) =>
        Plan(type, skillTick + ConstCommon.sniper_queen_shoot_delay_02, cellIndex);

    private void PlanShot(int skillTick, int shotTick, int hitTick, int cellIndex, int projId)
    {
        PlanLook(skillTick, cellIndex, Mob.Faction, 0);
        Plan(EntityEventType.MobLockRotation, skillTick, shotTick);
        if (projId > 0)
            Mob.AddTimeLineEvent(
                new HREntityEventParam<int, int, int, FactionType>
                {
                    EventType = EntityEventType.ShootProjToUnit,
                    Tick = shotTick,
                    Param1 = projId,
                    Param2 = cellIndex,
                    Param3 = hitTick,
                    Param4 = Mob.Faction,
                }
            );
    }
}
