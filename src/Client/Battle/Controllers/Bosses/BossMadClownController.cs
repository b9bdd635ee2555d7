namespace Vorn.Tiel.HostRender.Controller;

using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Warns of rows or columns in which all units are about to become others.</summary>
public sealed class BossMadClownController : BossController
{
    private const int MiddleColumn = 2;
    private const int MiddleRow = 1;

    public string ColumnVFXId { get; init; } = "";

    public string RowVFXId { get; init; } = "";

    /// <summary>On each cell, just before it happens.</summary>
    public string SkillHitVFXId { get; init; } = "";

    public override void OnTimerLineEvent(IHREntityEvent entityEvent)
    {
        if (entityEvent is not HREntityEventParam<ScheduleBoardTransform> { EventType: EntityEventType.PlayMadClownForecastVFX } due)
            return;

        for (var i = 0; i < BoardData.CellCount; i++)
            if (IsHit(due.Param1, i) && WorldObserver.FindCell(i, Mob.Faction)?.CanAction() == true)
                PlayOnCell(SkillHitVFXId, i, Mob.Faction);
    }

    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        if (
            schedule is not ScheduleBoardTransform { TransformArg: (int)UnitStateReasonTransformArg.BossMadCrown } change
            || faction != Mob.Faction
        )
            return;

        if (change.TransformType == (int)ScheduleTransformType.Row)
            PlayOnCell(RowVFXId, change.Min * BoardData.MaxXCount + MiddleColumn, faction);
        else if (change.TransformType == (int)ScheduleTransformType.Column)
            PlayOnCell(ColumnVFXId, change.Min + MiddleRow * BoardData.MaxXCount, faction);
        Plan(EntityEventType.PlayMadClownForecastVFX, tick - HostRenderConst.MadClownSkillForecastVFXTick, change);
    }

    private static bool IsHit(ScheduleBoardTransform change, int cellIndex)
    {
        var (column, row) = BoardData.CellIndexToXyIndex(cellIndex);
        return (ScheduleTransformType)change.TransformType switch
        {
            ScheduleTransformType.Row => row >= change.Min && row <= change.Max,
            ScheduleTransformType.Column => column >= change.Min && column <= change.Max,
            _ => true,
        };
    }
}
