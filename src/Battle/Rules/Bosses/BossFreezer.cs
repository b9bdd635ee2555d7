namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Freezes one unit after the other.</summary>
public sealed class BossFreezer(MobData mob, int tick) : TimedBoss<ConstMob.FreezerBossParam>(mob, tick)
{
    protected override void DoSkill(int currentTick)
    {
        if (PickUnits().PickPreferred(1, static unit => !unit.HasBuffType(BuffType.Freeze)) == 0)
            return;

        ScheduleUnit(
            NextSkillTick + Times.PreBossSkillDelay + Times.SkillDelay,
            Cells[0],
            new ScheduleSetUnitBuff
            {
                SrcIdCard = Mob.IdMob,
                CellIndex = Cells[0],
                BuffType = (int)BuffType.Freeze,
                BuffDuration = ConstBoss.FreezeDuration,
            }
        );
    }
}
