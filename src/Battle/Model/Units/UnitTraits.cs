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

    /// <summary>The opponent's unit that it has its eye on.</summary>
    TargetUnit = 1 << 6,

    /// <summary>Effects that follow the unit itself still find it.</summary>
    Identity = 1 << 7,
    StrigoyStars = 1 << 8,
    CreateTick = 1 << 9,

    /// <summary>Growth goes on from where it was.</summary>
    Growth = 1 << 10,

    /// <summary>What is only handed on together with all the rest.</summary>
    Others = 1 << 11,

    /// <summary>The rhythm of its attacks.</summary>
    LastShot = 1 << 12,

    /// <summary>What a unit keeps that only wins or loses stars.</summary>
    Same = LastShot - 1,
}
