namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Sets units on fire, which costs them stars: one at a time at first, whole lines by the end.</summary>
public sealed class BossOlga(MobData mob, int tick) : BaseRaidBoss<ConstMob.OlgaBossParam>(mob, tick)
{
    /// <summary>Tells views that a boss's skill did it.</summary>
    private const int SkillReason = 1;

    protected override int GetCurrentSkill(int currentTick) =>
        Phase switch
        {
            1 => 1,
            2 => ActionCnt % 2 + 1,
            3 => 2,
            _ => 0,
        };

    protected override void DoSkill(int currentSkill)
    {
        if (!Mob.IsHostMode())
            return;

        var shootTick = NextSkillTick + ConstBoss.PreBossSkillDelay(currentSkill - 1);
        var tick = shootTick + ConstBoss.SkillDelay(currentSkill - 1);
        switch (currentSkill)
        {
            case 1:
                StrikeUnit(tick, static unit => !unit.HasBuffType(BuffType.DebuffFireStarDown), (cell, _) => BurnUnit(cell, shootTick));
                break;
            case 2 when Phase == 3 && ActionCnt % 2 == 1:
                StrikeColumn(tick, (type, index) => BurnLine(type, index, shootTick));
                break;
            case 2:
                StrikeRow(tick, (type, index) => BurnLine(type, index, shootTick));
                break;
            default:
                throw new HostException("Not Implemented Yet", -75403);
        }
    }

    private ScheduleSetUnitBuff BurnUnit(int cellIndex, int shootTick) =>
        new()
        {
            CellIndex = cellIndex,
            SrcIdCard = Mob.IdMob,
            BuffType = (int)BuffType.DebuffFireStarDown,
            BuffDuration = ConstBoss.BuffDuration,
            Reason = SkillReason,
            ReasonArg = shootTick,
        };

    private ScheduleSetUnitBuffOnBoard BurnLine(ScheduleTransformType type, int index, int shootTick) =>
        new()
        {
            Source = Mob.SnMob,
            TargetType = (int)type,
            Min = index,
            Max = index,
            BuffType = (int)BuffType.DebuffFireStarDown,
            BuffDuration = ConstBoss.BuffDuration,
            Reason = SkillReason,
            ReasonArg = shootTick,
        };
}
