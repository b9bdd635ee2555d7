namespace Vorn.Tiel.Host.GameRule;

using System;

/// <summary>What a unit gathers while it stands. A planned change hands some of it on to the card that takes the cell next.</summary>
[Flags]
public enum UnitTraits
{
    None = 0,
    Awakening = 1 << 0,
    TimeBlocks = 1 << 1,
    JobCount = 1 << 2,

    /// <summary>The bomb that kills the unit after a time.</summary>
    DeathOverTime = 1 << 3,
    Token = 1 << 4,
    AttackCount = 1 << 5,

    /// <summary>A growth that an action gave the unit in place of its card's own.</summary>
    Replacement = 1 << 6,
    UniqueProperty = 1 << 7,

    /// <summary>The opponent's unit that it has its eye on.</summary>
    TargetUnit = 1 << 8,

    /// <summary>Effects that follow the unit itself still find it.</summary>
    Identity = 1 << 9,
    StrigoyStars = 1 << 10,
    CreateTick = 1 << 11,

    /// <summary>Growth goes on from where it was.</summary>
    Growth = 1 << 12,

    /// <summary>The rhythm of its attacks.</summary>
    LastShot = 1 << 13,

    /// <summary>What a unit keeps that only wins or loses stars.</summary>
    Same = LastShot - 1,
}
