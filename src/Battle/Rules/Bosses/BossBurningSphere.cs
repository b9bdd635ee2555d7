namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Throws fire at some units, which costs them a star. Units that burn already come last.</summary>
public sealed class BossBurningSphere(MobData mob, int tick) : TimedBoss<ConstMob.BurningSphereBossParam>(mob, tick)
{
    /// <summary>Tells views that the fire was thrown.</summary>
    private const int ThrowReason = 2;

    protected override int ShootDelay => Times.PreBossSkillDelay;

    protected override void DoSkill(int currentTick)
    {
        PickUnits().PickPreferred(ConstBoss.TargetCount, static unit => !unit.HasBuffType(BuffType.DebuffFireStarDown));
        var shotTick = NextSkillTick + Times.PreBossSkillDelay;
        foreach (var cell in Cells)
            ScheduleBoard(
                shotTick + GetFlightTick(cell, ConstBoss.ProjSpd),
                new ScheduleSetUnitBuff
                {
                    CellIndex = cell,
                    SrcIdCard = Mob.IdMob,
                    BuffType = (int)BuffType.DebuffFireStarDown,
                    BuffDuration = ConstBoss.StarDownDelay,
                    Reason = ThrowReason,
                    ReasonArg = shotTick,
                }
            );
    }
}
