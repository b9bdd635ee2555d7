namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Which mob behaves in a way of its own.</summary>
public static class SpecialMobs
{
    /// <summary>None for a mob that just walks.</summary>
    /// <param name="mob">The mob, still being built.</param>
    /// <param name="tick">Up to when it has lived: a boss rebuilt on a client goes on where it was.</param>
    public static ISpecialMob? Create(MobData mob, int tick) =>
        (mob.ConstMob.MobType, mob.IdMob) switch
        {
            (MobType.RaidBoss, 6001) => new BossLoki(mob, tick),
            (MobType.RaidBoss, 6002) => new BossOlga(mob, tick),
            (MobType.RaidBoss, _) => null,
            (_, 4002) => new BossFreezer(mob, tick),
            (_, 4003) => new BossMadClown(mob, tick),
            (_, 4004) => new BossPurpleHeartKing(mob, tick),
            (_, 4005) => new BossJanusCube(mob, tick),
            (_, 4006) => new BossSniperQueen(mob, tick),
            (_, 4007) => new BossBurningSphere(mob, tick),
            (_, 4008 or 5301) => new BossPurpleHeartQueen(mob, tick),
            (_, 4009) => new BossHourGrassFreeze(mob, tick),
            (_, 4101 or 4102 or 4103) => new BossRedStar(mob, tick),
            (_, 7001) => new BossDestroyer(mob, tick),
            (_, 7002) => new BossContainer(mob),
            (_, 8001) => new BossPush(mob, tick, ConstCommon.push_dps_coefficient),
            _ => null,
        };
}
