namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Shoots a star off a unit, or kills it with a lucky shot.</summary>
public sealed class BossSniperQueen(MobData mob, int tick) : TimedBoss<ConstMob.SniperQueenBossParam>(mob, tick)
{
    protected override int ShootDelay => Times.PreBossSkillDelay;

    protected override void DoSkill(int currentTick)
    {
        if (PickUnits().Pick(1) == 0)
            return;

        var cell = Cells[0];
        var headShot = Rule!.GetHostRandom().Next(0, 10000) <= ConstBoss.HeadShotChance;
        var shotTick = NextSkillTick + Times.PreBossSkillDelay;
        var hitTick = shotTick + GetFlightTick(cell, headShot ? ConstBoss.HeadShotProjSpd : ConstBoss.ProjSpd);
        ScheduleUnit(
            hitTick,
            cell,
            headShot
                ? new ScheduleSniperQueenKillUnit
                {
                    SnMob = Mob.SnMob,
                    CellIndex = cell,
                    SkillTick = NextSkillTick,
                    ShotTick = shotTick,
                    HitTick = hitTick,
                }
                : new ScheduleSniperQueenReduceStar
                {
                    SnMob = Mob.SnMob,
                    CellIndex = cell,
                    SkillTick = NextSkillTick,
                    ShotTick = shotTick,
                    HitTick = hitTick,
                }
        );
    }
}
