namespace Vorn.Tiel.HostRender.Controller;

using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Turns units into others, one or a whole line of them, and shows which.</summary>
public sealed class LokiController : RaidBossController
{
    public string ForecastVFXSkill01 { get; init; } = "";

    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        switch (schedule)
        {
            case ScheduleUnitTransform { TransformArg: (int)UnitStateReasonTransformArg.RaidBossLoki } change:
                MobAnimatorController?.SetTrigger(AnimTrigger.Skill01, SetTriggerArg.Force);
                PlayOnCell(ForecastVFXSkill01, change.CellIndex, faction);
                break;
            case ScheduleBoardTransform { TransformArg: (int)UnitStateReasonTransformArg.RaidBossLoki } change:
                MobAnimatorController?.SetTrigger(AnimTrigger.Skill02, SetTriggerArg.Force);
                var board = WorldObserver.GetBoard(faction).BoardViewData;
                for (var i = change.Min; i <= change.Max; i++)
                    if (change.TransformType == (int)ScheduleTransformType.Column)
                        board.PlayRaidBossForecastVFXColumn(i, Mob.Id);
                    else if (change.TransformType == (int)ScheduleTransformType.Row)
                        board.PlayRaidBossForecastVFXRow(i, Mob.Id);
                break;
        }
    }
}
