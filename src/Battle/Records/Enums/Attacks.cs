namespace Vorn.Tiel.Host.Enum;

using System;

/// <summary>How a unit attacks.</summary>
public enum AttackType
{
    None = 0,
    Normal = 1,
    Buff = 2,
    Debuff = 3,
    Inferno = 4,
    InstallObstacle = 5,
}

/// <summary>How an awakened unit attacks.</summary>
public enum AwakenAttackType
{
    None = 0,
    AwakenMultipleAttack = 1,
}

/// <summary>The stretch of cells that an attack reaches.</summary>
public enum AttackRangeType
{
    None = 0,
    Full = 1,
    Cell3X3 = 2,
    Cell5X5 = 3,
    Cell7X7 = 4,
}

/// <summary>What an attack or a projectile is aimed at.</summary>
public enum TargetType
{
    None = 0,
    Mob = 1,
    OpMob = 2,
    Pos = 3,
    Cell = 4,
}

/// <summary>How the target is chosen among the possible ones.</summary>
public enum TargetSelectType
{
    None = 0,
    FirstMob = 1,
    FirstMobNotPoisoned = 2,
    FirstMobNotSlow = 3,
    FirstMobNotWeak = 4,
    FirstMobNotStrong = 5,
    FirstMobNotBrittle = 6,
    MaxHpMob = 7,
    MinHpMob = 8,
    RandomMob = 9,
    RandomPos = 10,
    RandomUnit = 11,
    RandomUnitRoleWeight = 12,
    RandomOpUnit = 13,
    RandomAllUnit = 14,
    RandomAllUnitRoleWeight = 15,
    AllAllyUnit = 16,
    DebuffAllyUnit = 17,
    DebuffAllUnit = 18,
    NotShieldOnceAllyUnit = 19,
    NotShieldOnceAllUnit = 20,
    AllAllyReinforceCellUnit = 21,
    RandomFloor = 22,
    RandomOpFloor = 23,
    MaxStarUnit = 24,
}

/// <summary>Which of a card's projectiles is meant.</summary>
public enum ProjAttackNum : byte
{
    None = 0,
    Attack1 = 1,
    Attack2 = 2,
    CombineAction = 3,
    CombineAction2 = 4,
    TowerSkill = 5,
    TowerSkill2 = 6,
    CardSkill = 7,
    PassiveObstacle = 8,
    SrcCombineAction = 9,
    SrcCombineAction2 = 10,
}

/// <summary>When a projectile does something beyond its hit.</summary>
public enum ProjExtraActionType
{
    None = 0,
    Hit = 1,
    Die = 2,
}

/// <summary>What a projectile does beyond its hit.</summary>
public enum ProjExtraActionBehaveType
{
    None = 0,
    SplashAttack = 1,
    CreateObstacle = 2,
}

/// <summary>What a projectile does to what it hits.</summary>
public enum DamageType
{
    None = 0,
    Single = 1,
    RandomDamage = 2,
    Buff = 3,
    Debuff = 4,
    DOT = 5,
    AddUnitStar = 6,
    RemoveUnitStar = 7,
    Transform = 8,
    PercentDamage = 9,
    Dispell = 10,
    FloorBuff = 11,
    BuffGradeExtend = 12,
    BuffGradeShorten = 13,
    DaviCombineAction = 14,
}

/// <summary>What a projectile's hit covers.</summary>
public enum DamageAreaType
{
    None = 0,
    MobSingle = 1,
    MobArea = 2,
    MobChain = 3,
    PosArea = 4,
    UnitSingle = 5,
    MobAll = 6,
    InstallObstacle = 7,
    MobAllInRange = 8,
}

/// <summary>How a hit's damage came about.</summary>
[Flags]
public enum DamageResultType
{
    Normal = 0,
    ModifiedDamage = 1,
    Critical = 2,
    InstanceDeath = 4,
}

/// <summary>The condition under which a projectile's damage changes.</summary>
public enum DamageModifierType
{
    None = 0,
    InstantDeath = 1,
    MobType = 2,
    BuffType = 3,
    HPLess = 4,
}

/// <summary>The time from which a unit's growing damage counts.</summary>
public enum DamageUpByTimeType
{
    None = 0,
    CreateTime = 1,
    GrowUpTime = 2,
}

/// <summary>What gathered blocks of time give a unit.</summary>
[Flags]
public enum TimeBlockUseType
{
    None = 0,
    DamageUp = 1,
    SecondAttackAtMax = 2,
    TotalTimeRateAtMax = 4,
    DamageUpAtMax = 8,
}

/// <summary>The effect that a shielded unit throws back.</summary>
public enum ReflectionType
{
    None = 0,
    DeBuff = 1,
    Transform = 2,
    RemoveStar = 3,
    KillUnit = 4,
    AriaChangeStar = 5,
}
