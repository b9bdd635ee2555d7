namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;

/// <summary>A projectile of a card: how it flies, whom it hits and what the hit does.</summary>
public sealed partial class ConstProjectile : IAccessConstCard
{
    public int IdCard { get; init; }
    public int Lv { get; init; }
    public int Star { get; init; }
    public int Power { get; init; }
    public RuleType RuleType { get; init; }

    /// <summary>The place among the card's projectiles that this one fills.</summary>
    public ProjAttackNum AttackNum { get; init; }

    /// <summary>Its row among the projectiles; it gives the speed.</summary>
    public int IdProj { get; set; }
    public int ProjectileSpeed { get; set; }
    public int SpeedRateBpByDistance { get; set; }

    /// <summary>Flight time in ticks; when 0, speed and distance decide.</summary>
    public int FixedDuration { get; set; }
    public TargetType TargetType { get; set; }

    public DamageType DamageType { get; set; }
    public DamageAreaType DamageAreaType { get; set; }
    public int DamageArea { get; set; }
    public int Damage { get; set; }

    /// <summary>Random damage lies between this share of the damage and all of it.</summary>
    public int RandomMinDmgBp { get; set; }

    public BuffType BuffType { get; set; }
    public int BuffValue { get; set; }
    public int BuffTick { get; set; }
    public int BuffExtraData { get; set; }

    /// <summary>Reaches a unit in spite of its shield.</summary>
    public bool BuffIgnoreShield { get; set; }
    public bool BuffValueIsDamageMultiplier { get; set; }
    public bool NoDamageOnAttackTypeBuff { get; set; }

    /// <summary>A buff for the floor of the cell that it hits.</summary>
    public BuffType FloorBuffType { get; set; }
    public int FloorBuffValue { get; set; }
    public int FloorBuffTick { get; set; }

    /// <summary>Which of the card's two <see cref="FloorLogicBuffParam"/> governs it.</summary>
    public int FloorBuffIndex { get; set; }

    /// <summary>Further mobs that the hit leaps to.</summary>
    public int ChainCount { get; set; }
    public int ChainDamageReduceBp { get; set; }
    public bool ChainLink { get; set; }
    public int ChainLinkBp { get; set; }

    /// <summary>Conditions on the mob that change the hit.</summary>
    public ConstDamageModifier? InstantDeath { get; set; }
    public ConstDamageModifier? DamageUpMobType { get; set; }
    public ConstDamageModifier? DamageUpPoison { get; set; }
    public ConstDamageModifier? DamageUpFreeze { get; set; }
    public ConstDamageModifier? DamageUpSlow { get; set; }
    public ConstDamageModifier? DamageUpFire { get; set; }
    public ConstDamageModifier? DamageUpHpLess { get; set; }
    public ConstDamageModifier? CriticalRateUpSlow { get; set; }

    /// <summary>Damage that grows with how much the mob is slowed, up to a limit.</summary>
    public int DamageUpSlowBp { get; set; }
    public int DamageUpSlowMax { get; set; }

    /// <summary>Chance that a slowed mob freezes, by its size.</summary>
    public int FreezeOnSlowBp_Normal { get; set; }
    public int FreezeOnSlowBp_Big { get; set; }
    public int FreezeOnSlowBp_Boss { get; set; }

    /// <summary>Chance that a star stays in spite of the hit.</summary>
    public int RemoveStarFailBp { get; set; }

    /// <summary>Chance that a star more becomes two.</summary>
    public int AddStarX2Bp { get; set; }
    public int TransformDuration { get; set; }
    public int GainManaOnDispell { get; set; }
    public int GainManaOnHit { get; set; }

    /// <summary>What it lays on the road. Only the projectiles of card skills have none.</summary>
    public ConstObstacle? ConstObstacle { get; init; }
    public ProjExtraActionOnHitMob? ProjExtraActionOnHitMob { get; set; }
}
