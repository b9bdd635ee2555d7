namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Changes her star as she walks. When she dies, it flies to the strongest unit, and she splits into further mobs.</summary>
public sealed class BossPurpleHeartQueen : PurpleHeartBoss<ConstMob.PurpleHeartQueenBossParam>
{
    /// <summary>Nobody tells of her first star; it follows from when she came.</summary>
    public BossPurpleHeartQueen(MobData mob, int tick)
        : base(mob, tick)
    {
        if (Star != 0)
            return;

        var digit = mob.ActiveTick / GameData.StepTick % 10;
        Star = digit < UnitData.MaxStar ? digit + 1 : digit - 4;
    }

    public override void OnDie(int currentTick)
    {
        if (!Mob.IsHostMode())
            return;

        if (GameRuleHelper.GetTargetUnit(Player!, TargetSelectType.MaxStarUnit, 1, Rule!.GetHostRandom(), Cells) > 0)
            ThrowAt(Cells[0], currentTick, false);
        Rule.SpawnConsequenceSpawnMob(
            Player!,
            Mob,
            ConstBoss.SpawnMobTick,
            ConstBoss.IdSpawnMob,
            ConstBoss.SpawnMobPosVar,
            ConstBoss.SpawnMobCount
        );
    }

    protected override void DoSkill(int currentTick) => SelectStar(NextSkillTick + Times.PreBossSkillDelay);
}
