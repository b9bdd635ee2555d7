namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Mana comes only from bosses.</summary>
public sealed class PvpChallengeManaRule(GameData data, ManagedRandom? hostRandom) : PvpGameRule(data, hostRandom)
{
    private readonly int bossRewardMana = data.RuleParam01;

    public override int GetManaOnMobDied(MobData mob, int wave) =>
        mob.ConstMob.MobType == MobType.Boss ? bossRewardMana * GameData.MobKillManaRate : 0;
}
