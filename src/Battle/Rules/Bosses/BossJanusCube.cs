namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Turns units into a worthless card: two with the first skill, then one at a time.</summary>
public sealed class BossJanusCube(MobData mob, int tick) : TimedBoss<ConstMob.JanusCubeBossParam>(mob, tick)
{
    protected override void DoSkill(int currentTick)
    {
        var count = ActionCnt == 0 ? 2 : 1;
        var picker = PickUnits();
        // If the worthy units don't suffice, as many of the others are hit as if there had been none.
        if (picker.Pick(count, unit => unit.IdCard != ConstBoss.SummonUnit) < count)
            picker.Pick(count);

        foreach (var cell in Cells)
            ScheduleBoard(
                NextSkillTick + Times.SkillDelay,
                new ScheduleUnitTransform
                {
                    Source = Mob.SnMob,
                    CellIndex = cell,
                    IdCard = ConstBoss.SummonUnit,
                    TransformDuration = ConstBoss.TransformUnitDelay,
                    TransformArg = (int)UnitStateReasonTransformArg.BossJanusCube,
                }
            );
    }
}
