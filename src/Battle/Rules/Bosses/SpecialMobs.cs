namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>Which mob behaves in a way of its own.</summary>
public static class SpecialMobs
{
    /// <summary>None for a mob that just walks.</summary>
    /// <param name="mob">The mob, still being built.</param>
    /// <param name="tick">Up to when it has lived: a boss rebuilt on a client goes on where it was.</param>
    public static ISpecialMob? Create(MobData mob, int tick) =>
        mob.IdMob switch
        {
            4002 => new BossFreezer(mob, tick),
            4003 => new BossMadClown(mob, tick),
            4004 => new BossPurpleHeartKing(mob, tick),
            4005 => new BossJanusCube(mob, tick),
            4006 => new BossSniperQueen(mob, tick),
            4007 => new BossBurningSphere(mob, tick),
            4008 or 5301 => new BossPurpleHeartQueen(mob, tick),
            4009 => new BossHourGrassFreeze(mob, tick),
            4101 or 4102 or 4103 => new BossRedStar(mob, tick),
            6001 => new BossLoki(mob, tick),
            6002 => new BossOlga(mob, tick),
            7001 => new BossDestroyer(mob, tick),
            7002 => new BossContainer(mob),
            8001 => new BossPush(mob, tick, ConstCommon.push_dps_coefficient),
            _ => null,
        };
}
