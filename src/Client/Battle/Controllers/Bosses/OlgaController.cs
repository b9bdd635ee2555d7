namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Numerics;
using Google.Protobuf;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Shoots at a unit, a row or a column: it turns to its target, throws, and the board shows where it will come down.</summary>
public sealed class OlgaController : RaidBossController
{
    /// <summary>What tells its burns from those of others.</summary>
    private const int SkillReason = 1;
    private const int UnitProjId = -3;
    private const int LineProjId = -4;

    /// <summary>So many ticks before a line burns the shot comes down on it.</summary>
    private const int RowLead = 300;
    private const int ColumnLead = 500;
    private const int MiddleColumn = 2;

    [Inject]
    private RoadAnchor roadAnchor = null!;

    /// <summary>For shots at a unit.</summary>
    public SkillParameter Skill01Param { get; init; }

    /// <summary>For shots at a row.</summary>
    public SkillParameter Skill02Param { get; init; }

    public override void OnTimerLineEvent(IHREntityEvent entityEvent)
    {
        base.OnTimerLineEvent(entityEvent);
        switch (entityEvent)
        {
            case HREntityEventParam<int, int, int, FactionType> { EventType: EntityEventType.RaidBossOlgaShootProjToUnit } shot:
                if (WorldObserver.FindCell(shot.Param2, shot.Param4) is { } cell)
                    Shoot(shot.Param1, cell.Position, shot.Param3, shot.Param4);
                break;
            case HREntityEventParam<int, int, int, FactionType> { EventType: EntityEventType.RaidBossOlgaShootProjToRoad } shot:
                if (roadAnchor.GetAnchorPos(shot.Param3, out var place))
                    Shoot(shot.Param1, place, shot.Param2, shot.Param4);
                break;
            case HREntityEventParam<bool, int, int, FactionType> { EventType: EntityEventType.RaidBossOlgaPlayVFXForecast } forecast:
                var board = WorldObserver.GetBoard(forecast.Param4).BoardViewData;
                if (forecast.Param1)
                    board.PlayRaidBossForecastVFXColumn(forecast.Param3, forecast.Param2);
                else
                    board.PlayRaidBossForecastVFXRow(forecast.Param3, forecast.Param2);
                break;
        }
    }

    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        switch (schedule)
        {
            case ScheduleSetUnitBuff { Reason: SkillReason } burn:
                PlanAnimation(AnimTrigger.Skill01);
                PlanShot(EntityEventType.RaidBossOlgaShootProjToUnit, burn.ReasonArg, UnitProjId, burn.CellIndex, tick, faction);
                PlanTurn(Skill01Param, burn.ReasonArg, burn.CellIndex, faction);
                break;
            case ScheduleSetUnitBuffOnBoard { Reason: SkillReason, TargetType: (int)ScheduleTransformType.Row } burn:
                var middle = BoardData.MaxXCount * burn.Min + MiddleColumn;
                PlanAnimation(AnimTrigger.Skill02);
                PlanShot(EntityEventType.RaidBossOlgaShootProjToUnit, burn.ReasonArg, LineProjId, middle, tick - RowLead, faction);
                PlanTurn(Skill02Param, burn.ReasonArg, middle, faction);
                PlanForecast(tick - RowLead, false, burn.Min, faction);
                break;

            // both players hear of a column; it is one shot
            case ScheduleSetUnitBuffOnBoard { Reason: SkillReason, TargetType: (int)ScheduleTransformType.Column } burn
                when faction == Mob.Faction:
                PlanAnimation(AnimTrigger.Skill02);
                PlanShot(EntityEventType.RaidBossOlgaShootProjToRoad, burn.ReasonArg, LineProjId, tick - ColumnLead, burn.Min, faction);
                PlanForecast(tick - ColumnLead, true, burn.Min, FactionType.Ally);
                PlanForecast(tick - ColumnLead, true, burn.Min, FactionType.Enemy);
                break;
        }
    }

    private void PlanAnimation(int trigger) => Plan(EntityEventType.AnimTrigger, Now, trigger);

    private void PlanShot(EntityEventType type, int shotTick, int projId, int param2, int param3, FactionType faction) =>
        Mob.AddTimeLineEvent(
            new HREntityEventParam<int, int, int, FactionType>
            {
                EventType = type,
                Tick = shotTick,
                Param1 = projId,
                Param2 = param2,
                Param3 = param3,
                Param4 = faction,
            }
        );

    /// <summary>To the target in time for the shot, and back when it has come down.</summary>
    private void PlanTurn(SkillParameter param, int shotTick, int cellIndex, FactionType faction)
    {
        var begin = Math.Max(shotTick - param.RotationInTick, Now);
        PlanLook(begin, cellIndex, faction, shotTick - begin);
        Mob.AddTimeLineEvent(
            new HREntityEventParam<Vector3, int>
            {
                EventType = EntityEventType.SyncDir,
                Tick = shotTick + param.RotationStayTick,
                Param1 = Vector3.UnitX,
                Param2 = param.RotationOutTick,
            }
        );
    }

    private void PlanForecast(int tick, bool isColumn, int index, FactionType faction) =>
        Mob.AddTimeLineEvent(
            new HREntityEventParam<bool, int, int, FactionType>
            {
                EventType = EntityEventType.RaidBossOlgaPlayVFXForecast,
                Tick = tick,
                Param1 = isColumn,
                Param2 = Mob.Id,
                Param3 = index,
                Param4 = faction,
            }
        );

    private void Shoot(int projId, Vector3 end, int hitTick, FactionType faction) =>
        WorldObserver.ProjectileFactory.CreateProjectileWithTick(
            projId,
            projId == LineProjId ? HostRenderConst.RaidBossProj01Name : HostRenderConst.RaidBossProj00Name,
            Mob.GetAnchorNode(AnchorType.Shoot, 0).Transform.Position,
            end,
            0,
            hitTick,
            null,
            null,
            faction
        );

    /// <summary>How it turns, in ticks.</summary>
    /// <param name="RotationInTick">To its target.</param>
    /// <param name="RotationStayTick">From the shot until it turns back.</param>
    /// <param name="RotationOutTick">Back.</param>
    public readonly record struct SkillParameter(int RotationInTick, int RotationStayTick, int RotationOutTick);
}
