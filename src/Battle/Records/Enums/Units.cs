namespace Vorn.Tiel.Host.Enum;

using System;

/// <summary>Why the unit on a cell appeared, changed or left.</summary>
public enum UnitStateReason
{
    None = 0,
    Summon = 1,
    CombineSrc = 2,
    CombineTgt = 3,
    CopySrc = 4,
    SuperCopySrc = 5,
    IncreaseStarSrc = 6,
    IncreaseStarX2Src = 7,
    IncreaseStarTgt = 8,
    IncreaseStarX2Tgt = 9,
    SwitchSrc = 10,
    SwitchTgt = 11,
    GrowUp = 12,
    Transform = 13,
    SummonByCard = 14,
    AddStar = 15,
    AddStarX2 = 16,
    RemoveStar = 17,
    RemoveStarX2 = 18,
    PurpleHeartKingCombine = 19,
    Decay = 20,
    KillUnit = 21,
    FullStarAction = 22,
    StarDownOverTime = 23,
    DeathOverTime = 24,
    ReplaceGrowUpToDeath = 25,
    ReplaceGrowUpTo2XUp = 26,
    ReplaceGrowUp = 27,
    SwitchTgtSemele = 28,
    StarUpOnCell = 29,
    CombineTamamoSrc = 30,
    KeikaKillUnit = 31,
    CombineStrigoySrc = 32,
    BelialKillUnit = 33,
    ChangeStarTeddySrc = 34,
    IncreaseStarTeddyTgtX1 = 35,
    IncreaseStarTeddyTgtX2 = 36,
    DecreaseStarTeddyTgtX1 = 37,
    DecreaseStarTeddyTgtX2 = 38,
    IncreaseStarAria = 39,
    DecreaseStarAria = 40,
    ChangeGeguteChampToJoker = 41,
}

/// <summary>A closer description of a unit's change, mostly the rune that shaped it.</summary>
public enum UnitStateReasonArg2
{
    None = 0,
    CombineBlueHeart = 1,
    CombineYellowHeart = 2,
    Awaken = 3,
    RuneSpCardStarUp = 4,
    CombineMeanExtraStarUp = 5,
    DecayExtraStarUp = 6,
    CombineGreenHeart = 7,
    GrowUpRuneDebuffDecrease = 8,
    GrowUpRuneDmgUp = 9,
    GrowUpRuneRandomDmgUp = 10,
    GrowUpRuneSpdUp = 11,
}

/// <summary>What caused a transformation.</summary>
public enum UnitStateReasonTransformArg
{
    None = 0,
    UnitAttack = 1,
    FreySkill = 2,
    BossMadCrown = 3,
    BossJanusCube = 4,
    Reflection = 5,
    RaidBossLoki = 6,
    RitaTransform = 7,
}

/// <summary>Where a unit stands in its attack cycle.</summary>
public enum UnitAttackState
{
    Cooling = 0,
    Casting = 1,
    CardSkill = 2,
}

/// <summary>How an attack on a unit ended.</summary>
[Flags]
public enum UnitAttackResult
{
    Success = 1,
    Failed = 2,
    Shield = 4,
}

/// <summary>What makes a unit stronger with time.</summary>
public enum UnitReinforceType
{
    None = 0,
    AttackCount = 1,
}
