namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System;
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
            4002 or 4003 or 4005 or 4006 or 4007 or 4009 or 4101 or 4102 or 4103 or 7001 => NotYet(mob),
            4004 or 4008 or 5301 or 7002 => NotYet(mob),
            6001 => new BossLoki(mob, tick),
            6002 => new BossOlga(mob, tick),
            8001 => new BossPush(mob, tick, ConstCommon.push_dps_coefficient),
            _ => null,
        };

    private static ISpecialMob NotYet(MobData mob) => throw new NotImplementedException($"The behaviour of mob {mob.IdMob}");
}
