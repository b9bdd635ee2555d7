namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Calls mobs onto the road behind itself, in one pattern after the other.</summary>
public sealed class BossRedStar(MobData mob, int tick) : TimedBoss<ConstMob.RedStarBossParam>(mob, tick)
{
    protected override int SkillDuration => base.SkillDuration + 2 * Times.SkillDelay;

    protected override void DoSkill(int currentTick)
    {
        var activeTick = NextSkillTick + Times.PreBossSkillDelay + ConstBoss.SpawnActive;
        foreach (var idMob in ConstBoss.Pattern[ActionCnt % ConstBoss.Pattern.Count])
        {
            var pos = Rule!
                .GetHostRandom()
                .Next((int)((long)Mob.Pos * ConstBoss.SpawnAreaBegin / 100), (int)((long)Mob.Pos * ConstBoss.SpawnAreaEnd / 100));
            if (
                GameRuleHelper.CreateMobSyncData(Rule.GameMode, idMob, Mob.Wave, Rule.IdBand, activeTick, MobCreateType.BossSpawn)
                is var (record, constMob)
            )
            {
                record.Pos = pos;
                record.Spawner = Mob.SnMob;
                Rule.AddMob(Player!, record, constMob, false, 0);
            }

            activeTick += Times.SkillDelay;
        }
    }
}
