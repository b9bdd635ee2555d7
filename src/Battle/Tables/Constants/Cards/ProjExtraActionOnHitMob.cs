namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>What a projectile sets off beside its damage when it hits or kills a mob.</summary>
public sealed class ProjExtraActionOnHitMob
{
    public ProjExtraActionType ProjExtraActionType { get; set; }
    public ProjExtraActionBehaveType ProjExtraActionBehaveType { get; set; }

    /// <summary>Acts only on mobs that have this buff.</summary>
    public BuffType BuffType { get; set; }

    /// <summary>Chance of the action; always when 0.</summary>
    public int ActionBp { get; set; }

    /// <summary>Distance on the road to either side of the mob.</summary>
    public int SplashArea { get; set; }

    /// <summary>Share of the hit's damage; all of it when 0.</summary>
    public int DamageBp { get; set; }
}
