namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Turns units into a card of his own: one at a time, and in the last phase whole lines by turns.</summary>
public sealed class BossLoki(MobData mob, int tick) : BaseRaidBoss<ConstMob.LokiBossParam>(mob, tick)
{
    protected override int GetCurrentSkill(int currentTick) =>
        Phase switch
        {
            2 => 1,
            3 => ActionCnt % 2 + 1,
            _ => 0,
        };

    protected override void DoSkill(int currentSkill)
    {
        if (!Mob.IsHostMode())
            return;

        var tick = NextSkillTick + ConstBoss.PreBossSkillDelay(currentSkill - 1) + ConstBoss.SkillDelay(currentSkill - 1);
        switch (currentSkill)
        {
            case 1:
                StrikeUnit(tick, unit => unit.IdCard != ConstBoss.SummonUnit, TransformUnit);
                break;
            case 2 when ActionCnt % 4 == 1:
                StrikeColumn(tick, TransformLine);
                break;
            case 2:
                StrikeRow(tick, TransformLine);
                break;
            default:
                throw new HostException("Not Implemented Yet", -75381);
        }
    }

    /// <summary>The partner's unit changes at once.</summary>
    private ScheduleUnitTransform TransformUnit(int cellIndex, PlayerData player) =>
        new()
        {
            Source = Mob.SnMob,
            CellIndex = cellIndex,
            IdCard = ConstBoss.SummonUnit,
            TransformDuration = player == Player ? ConstBoss.TransformUnitDelay : 0,
            TransformArg = (int)UnitStateReasonTransformArg.RaidBossLoki,
        };

    private ScheduleBoardTransform TransformLine(ScheduleTransformType type, int index) =>
        new()
        {
            Source = Mob.SnMob,
            TransformType = (int)type,
            Min = index,
            Max = index,
            IdCard = ConstBoss.SummonUnit,
            TransformDuration = ConstBoss.TransformUnitDelay,
            TransformArg = (int)UnitStateReasonTransformArg.RaidBossLoki,
        };
}
