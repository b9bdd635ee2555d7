namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Dashes at the tower, further each time, and takes along the mobs in its way. Walls stop it.</summary>
public sealed class BossDestroyer(MobData mob, int tick) : TimedBoss<ConstMob.DestroyerBossParam>(mob, tick)
{
    private const int Forward = 1;

    public override void Update(int currentTick)
    {
        // Whoever stands at the very start of the road can't be hit.
        if (Mob.MobState == MobState.Normal && Mob.Pos == 0)
            Mob.SetPos(1);
        base.Update(currentTick);
    }

    protected override void DoSkill(int currentTick) =>
        Rule!.SetSchedule(
            currentTick + Times.SkillDelay,
            Mob.Usn,
            ScheduleType.Mob,
            new SchedulePushMobs
            {
                Distance = ConstBoss.DashDistance + ActionCnt * ConstBoss.AddDistancePerDash,
                Dir = Forward,
                Duration = Times.PostBossSkillDelay,
                StunDuration = ConstBoss.DashStunDuration,
            }
        );
}
