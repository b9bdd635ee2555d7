namespace Vorn.Tiel.Host.Enum;

/// <summary>What an item does.</summary>
public enum UsableType
{
    None = 0,
    Resurrection = 1,
    BuffAllUnit = 2,
    DebuffAllMob = 3,
    StarUp = 4,
    SummonUnit = 5,
    Reverse = 6,
    StarShower = 7,
    HeartRecovery = 8,
    HeartImmune = 9,
    ManaOrb = 10,
    MobFast = 11,
    MobHeal = 12,
    MobHealOverTime = 13,
    FreezeAll = 14,
}

/// <summary>How the use of an item ended.</summary>
public enum UsableResult
{
    Success = 0,
    PlayerCannotAction = 1,
    EmptyItem = 2,
    InsufficientItemCount = 3,
    NotActiveYet = 4,
    FailedStarUp = 5,
    FailedSummon = 6,
    FailedResurrect = 7,
    FailedReverse = 8,
}
