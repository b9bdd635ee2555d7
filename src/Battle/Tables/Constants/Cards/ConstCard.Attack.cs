namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>How the unit attacks: its two projectiles, its timing and everything that changes its damage.</summary>
public sealed partial class ConstCard
{
    /// <summary>The second attack's projectile; <see cref="ConstBaseAction.Projectile"/> is the first one's.</summary>
    public required ConstProjectile Projectile02 { get; init; }

    /// <summary>Chance that the next attack uses the second projectile.</summary>
    public int ProbProj2Atk { get; set; }

    public AttackType AttackType { get; set; } = AttackType.Normal;

    /// <summary>Ticks of one whole attack.</summary>
    public int AttackTotalTime { get; set; }

    /// <summary>Ticks from the start of an attack to its shot.</summary>
    public int AttackCastingTime { get; set; }

    /// <summary>Ticks that remain after the shot.</summary>
    public int AttackCoolTime { get; set; }

    /// <summary>Attack time in basis points once the unit has been active for more than <see cref="AttackTimeChangeTick"/>.</summary>
    public int AttackTimeChangeRate { get; set; }
    public int AttackTimeChangeTick { get; set; }

    /// <summary>When above 0, the damage grows with the owner's mana.</summary>
    public int AttackUpMana { get; set; }

    public required AwakenActionMeta AwakenAction { get; init; }

    public int CriticalRate { get; set; }

    /// <summary>What a critical hit adds to the damage.</summary>
    public int CriticalDmgBp { get; set; }

    /// <summary>The unit never hits critically, whatever runes, buffs and enchants add.</summary>
    public bool CriticalDisable { get; set; }

    /// <summary>What a critical hit sets off, and a second action beside it.</summary>
    public CriticalActionType CriticalActionType { get; set; }
    public int CriticalActionArg1 { get; set; }
    public int CriticalActionArg2 { get; set; }
    public int CriticalActionArg3 { get; set; }
    public CriticalActionType CriticalActionSubType { get; set; }
    public int CriticalActionSubArg1 { get; set; }
    public int CriticalActionSubArg2 { get; set; }
    public int CriticalActionSubArg3 { get; set; }

    /// <summary>Damage that grows with the unit's age.</summary>
    public DamageUpByTimeType DamageUpByTimeType { get; set; }
    public int DamageUpTimeArg { get; set; }
    public int DamageUpTimeInterval { get; set; }
    public int DamageUpTimeMax { get; set; }

    /// <summary>An attack that burns on: its delay in ticks, its first damage and what every further hit adds.</summary>
    public int InfernoAttackDelay { get; set; }
    public int InfernoStartDmg { get; set; }
    public int InfernoDmgUpAmt { get; set; }

    /// <summary>A repeating pattern: so many first attacks, then so many second ones at their own attack time rate.</summary>
    public int AttackCountAttack1 { get; set; }
    public int AttackCountAttack2 { get; set; }
    public int AttackCountTotalTimeRate { get; set; }

    /// <summary>After so many attacks the unit awakens.</summary>
    public int AttackCountAwaken { get; set; }

    /// <summary>Damage rates by how often the unit has attacked, in three steps.</summary>
    public int SnAttackCount01 { get; set; }
    public int SnAttackDmgRate01 { get; set; }
    public int SnAttackCount02 { get; set; }
    public int SnAttackDmgRate02 { get; set; }
    public int SnAttackCount03 { get; set; }
    public int SnAttackDmgRate03 { get; set; }

    /// <summary>The attack also reaches so many mobs behind its target.</summary>
    public bool AttackBehindMobs { get; set; }
    public int AttackBehindMobsCount { get; set; }

    /// <summary>Chance, ticks and distances of pushing a hit mob back; normal mobs and big ones move differently far.</summary>
    public int PushMobRate { get; set; }
    public int PushMobDuration { get; set; }
    public int PushDistanceMobType1 { get; set; }
    public int PushDistanceMobType2 { get; set; }

    /// <summary>Time blocks gather on a standing unit; the flags say what they and a full count of them do.</summary>
    public TimeBlockUseType TimeBlockUseType { get; set; }
    public int TimeBlockMax { get; set; }
    public int TimeBlockDamageUp { get; set; }
    public int TimeBlockDamageUpAtMax { get; set; }
    public int TimeBlockAttackTimeChangeRate { get; set; }

    public required ReflectAttackMeta ReflectAttack { get; init; }

    /// <summary>Which of the owner's runes an attack must look up; most cards have none of them.</summary>
    public bool RequireCheckRuneOnGetNextAttack { get; set; }
    public bool RequireCheckRuneDmgUpMobHpOver50 { get; set; }
    public bool RequireCheckRuneBossDmgUp { get; set; }
    public bool RequireCheckRuneFreezeWisp { get; set; }
}
