namespace Vorn.Tiel.Host.Enum;

using System;

/// <summary>A buff, debuff or shield on a unit, a cell's floor, a mob or a road.</summary>
public enum BuffType : byte
{
    None = 0,
    DebuffSlow = 1,
    DebuffPoison = 2,
    BuffDmgUp = 3,
    Stun = 4,
    Freeze = 5,
    DebuffWeak = 6,
    BuffSpeedUp = 7,
    BuffCriticalRateUp = 8,
    DebuffInstantDeath = 9,
    ShieldOnce = 10,
    ShieldImmune = 11,
    DebuffDmgDown = 12,
    BuffDmgAdd = 13,
    BuffStrong = 14,
    BuffSpeedUpEx = 15,
    DebuffSlowEx = 16,
    DebuffFire = 17,
    ShieldOnceEx = 18,
    RoadFireUp = 19,
    DebuffBomb = 20,
    Immune = 21,
    DebuffFireStarDown = 22,
    BuffCriticalDmgRateUp = 23,
    CurseHeal = 24,
    CurseBerserk = 25,
    BuffDmgUpTower = 26,
    BuffCriticalDmgRateUpAossi = 27,
    BuffMobScoreBp = 28,
    BuffHealBp = 29,
    BuffDmgUpStack = 30,
    DebuffBrittle = 31,
    ShieldReflectImmune = 32,
    DebuffCriticalRateDown = 33,
    DebuffMobHeal = 34,
    DebuffManaBurn = 35,
    BuffDmgUpStrigoy = 36,
    BuffSpeedUpTower = 37,
    BuffCriticalRateUpTower = 38,
}

/// <summary>A bonus that a unit draws from its place on the board.</summary>
public enum UnitBuffType
{
    None = 0,
    ConnectedGroupDmgBuff = 1,
    SpeedUpByStarSum = 2,
    SameStarCountDmgBuff = 3,
    SameIdSameStarCountDmgBuff = 4,
    Bingo = 5,
    SpeedChangeBySameCardConnect = 6,
    SpeedChangeBySameCardConnectWithRune = 7,
    BoardBuff = 8,
    BoardBuffModifier = 9,
    Attack2OnStarSumOnBoardIsOdd = 10,
    Attack2OnStarIsOdd = 11,
    ConnectedGroupStarDmgBuff = 12,
    SameIdDmgBuff = 13,
    DamageUpByStarSum = 14,
    ChainBuffProvider = 15,
    ChainBuffReceiver = 16,
    UniquePropertyBingo = 17,
}

/// <summary>The neighbouring cells that an enchantment reaches.</summary>
public enum EnchantApplyType
{
    NearCell = 0,
    OddLeftHorizEvenRightHoriz = 1,
    NearDiagonalCell = 2,
}

/// <summary>What strengthens an enchantment.</summary>
public enum EnchantReinforceType
{
    None = 0,
    UnitReinforce = 1,
}

/// <summary>The units whose presence gives the whole board a buff.</summary>
public enum BoardBuffActionType
{
    None = 0,
    SameStarOnBoard = 1,
}

/// <summary>What a tower's passive board buff counts.</summary>
public enum BoardPassiveBuffType
{
    None = 0,
    MaxIdCardCountOnBoard = 1,
    CardGradeKindOnBoard = 2,
}

/// <summary>The buff that a board earns by collecting scores.</summary>
public enum BoardLogicBuffGeneratorType
{
    None = 0,
    CriticalDmgRateUp = 1,
    CriticalRateUp = 2,
    DmgUp = 3,
    CriticalDmgRateUpAossi = 4,
    SpeedUpEx = 5,
    SpeedUp = 6,
}

/// <summary>By what a road buff is multiplied, and on whose road.</summary>
[Flags]
public enum RoadBuffActionType
{
    None = 0,
    StarSum = 1,
    OpStarSum = 2,
    Sum = 4,
}

/// <summary>The board buff whose strength a card refers to.</summary>
public enum LogicReferenceType
{
    None = 0,
    BuffCriticalDmgRateUpAossiReference = 1,
}

/// <summary>How the strength of a floor buff follows from the cells that carry it.</summary>
public enum FloorBuffStateLogicType
{
    None = 0,
    ConnectedFloorBuffState = 1,
    CountFloorBuffState = 2,
}

/// <summary>How floor buffs on one cell add up.</summary>
public enum FloorBuffStackOp
{
    None = 0,
    Max = 1,
    Add = 2,
}

/// <summary>The cells around a cell.</summary>
public enum BoardAreaType
{
    None = 0,
    Near3x3IncSelf = 1,
    CrossLineIncSelf = 2,
}
