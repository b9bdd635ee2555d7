namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>Throws his star at a unit, and takes a new one.</summary>
public sealed class BossPurpleHeartKing(MobData mob, int tick) : PurpleHeartBoss<ConstMob.PurpleHeartKingBossParam>(mob, tick)
{
    public override void SetHostData(IRuleController rule, PlayerData player)
    {
        base.SetHostData(rule, player);
        Star = SelectStar(Mob.ActiveTick);
    }

    protected override void DoSkill(int currentTick)
    {
        var skillTick = NextSkillTick + Times.PreBossSkillDelay + Times.SkillDelay;
        if (PickUnits().Pick(1) > 0)
            ThrowAt(Cells[0], skillTick, true);
        Star = SelectStar(skillTick);
    }
}
