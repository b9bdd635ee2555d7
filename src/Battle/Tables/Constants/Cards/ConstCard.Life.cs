namespace Vorn.Tiel.Host.ConstTable;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>A unit from its summoning to its end: growing up, working, leaving.</summary>
public sealed partial class ConstCard
{
    public SummonActionType SummonActionType { get; set; }
    public SummonExtraActionType SummonExtraActionType { get; set; }

    /// <summary>Two transforms: the chance, the card it turns into, and how many of that card the board may hold.</summary>
    public int SummonActionArg1 { get; set; }
    public int SummonActionArg2 { get; set; }
    public int SummonActionArg3 { get; set; }
    public int SummonActionArg4 { get; set; }
    public int SummonActionArg5 { get; set; }
    public int SummonActionArg6 { get; set; }

    /// <summary>The card that a transform takes when the owner's rune decides so.</summary>
    public int SummonTransformRuneBpCardId { get; set; }

    /// <summary>Summoned by a tower, whose buffs for such units it takes.</summary>
    public bool Summonee { get; set; }

    /// <summary>Ticks until the unit grows up.</summary>
    public int PrepareTime { get; set; }
    public GrowUpType GrowUpType { get; set; }
    public int GrowUpArg { get; set; }
    public BuffType GrowUpBuffType { get; set; }
    public int GrowUpBuffValue { get; set; }

    /// <summary>What a guaranteed growth does besides.</summary>
    public GrowUpGuaranteeActionType GrowUpGuaranteeActionType { get; set; }
    public int GrowUpGuaranteeActionArg { get; set; }
    public BuffType GrowUpGuaranteeBuffType { get; set; }
    public int GrowUpGuaranteeBuffValue { get; set; }

    /// <summary>Work that the unit repeats.</summary>
    public JobType JobType { get; set; }
    public int JobArg1 { get; set; }
    public int JobArg2 { get; set; }
    public int JobArg3 { get; set; }
    public int JobInterval { get; set; }

    /// <summary>Ticks to the first job when above 0; otherwise that takes an interval too.</summary>
    public int JobInitTick { get; set; }

    /// <summary>No limit when 0.</summary>
    public int JobMaxCount { get; set; }

    /// <summary>The projectile that announces a summoning job to the board.</summary>
    public int NotifyProjId { get; set; }

    /// <summary>
    /// Runs on host and clients when a unit of the card comes to its cell, but not when one only changes its stars or its place. Its keyword
    /// makes it once.
    /// </summary>
    public Action<UnitData>? OnArrived { get; set; }

    /// <summary>The same for what lies on the road until the unit leaves.</summary>
    public required ActivateActionMeta ActivateAction { get; init; }
    public DeactivateActionType DeactivateActionType { get; set; }
    public required ShieldOnceBrokenExMeta ShieldOnceBrokenEx { get; init; }

    /// <summary>Lies on the road for as long as the unit stands on its cell.</summary>
    public required ConstObstacle PassiveObstacle { get; init; }
    public AttackRangeType PassiveObstacleAttackRange { get; set; }
    public int PassiveObstacleDamage { get; set; }

    /// <summary>Runs when the unit is merged away, transformed or loses a star.</summary>
    public ExpireActionType ExpireActionType { get; set; }
    public int ExpireActionArg { get; set; }

    /// <summary>Not 0: mana burns on the opponent's side.</summary>
    public int ExpireActionArg2 { get; set; }
}
