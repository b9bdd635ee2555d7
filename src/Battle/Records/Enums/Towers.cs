namespace Vorn.Tiel.Host.Enum;

using System;

/// <summary>What a tower's skill does.</summary>
public enum TowerSkillType
{
    None = 0,
    CreateMob = 1,
    BoardBuff = 2,
    TransformUnit = 3,
    SummonUnit = 4,
    Dispell = 5,
    BuffReinforceCellUnit = 6,
    Silence = 7,
    DamageAllyMob = 8,
    HealEnemyMob = 9,
    SummonTowerSummoneeIncTowerSummoneeBuffLevel = 10,
    OpBoardBuff = 11,
    FloorBuffOnEachBoard = 12,
    KillUnit = 13,
    KillUnitBelial = 14,
}

/// <summary>How the price of a tower skill grows.</summary>
public enum TowerSkillCostIncType
{
    Rate = 0,
    Add = 1,
}

/// <summary>What a full tower gauge gives.</summary>
public enum TowerGaugeType
{
    None = 0,
    FreeSkillWithRune = 1,
}

/// <summary>Mechanics that a tower adds to its board.</summary>
[Flags]
public enum SpecialLogicType
{
    None = 0,
    KeikaMask = 1,
}

/// <summary>Why a mask moved to another cell.</summary>
public enum KeikaMaskChangeIndexReason
{
    None = 0,
    KeikaCombine = 1,
    Summon = 2,
    Redistributed = 3,
    Expire = 4,
    Self = 5,
}
