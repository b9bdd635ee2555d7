namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.GameData;

/// <summary>Which mob behaves in a way of its own.</summary>
public static class SpecialMobs
{
    /// <summary>None for a mob that just walks.</summary>
    /// <param name="mob">The mob, still being built.</param>
    /// <param name="tick">Up to when it has lived: a boss rebuilt on a client goes on where it was.</param>
    public static ISpecialMob? Create(MobData mob, int tick) =>
        mob.ConstMob.Boss == null ? null : throw new System.NotImplementedException($"The behaviour of mob {mob.IdMob}");
}
