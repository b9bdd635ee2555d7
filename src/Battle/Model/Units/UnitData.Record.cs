namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// All that a unit's record tells, and what becomes of each value when cards come and go. A new one is declared here alone;
/// then run tools/generate-differences.cs.
/// </summary>
public sealed partial class UnitData
{
    [Carried(UnitTraits.Identity, FollowsRecord = true)]
    private long instanceId;

    [Kept]
    private int attackTotalTimeRate;

    private long strigoyCardKey;

    /// <summary>Card on the cell; 0 for an empty one.</summary>
    [Reset]
    public int IdCard { get; private set; }

    [Kept]
    public int Lv { get; private set; }

    [Reset]
    public int Star { get; private set; }

    [Kept]
    public int Power { get; private set; }

    /// <summary>The aimed mob's serial, or a position or cell; 0 for none.</summary>
    [Reset]
    public int Target { get; set; }

    /// <summary>The prepared shot.</summary>
    [Reset]
    public int NextSnProj { get; private set; }

    [Reset(Record = nameof(UnitSyncData.NextAtkNum))]
    public ProjAttackNum NextAttackNum { get; set; }

    [Reset]
    public int NextDamage { get; private set; }

    [Reset]
    public DamageResultType NextDamageResultType { get; internal set; }

    /// <summary>Before the mob changed it.</summary>
    [Reset]
    public int NextDamageRaw { get; private set; }

    [Reset]
    public int LastAttackTick { get; private set; }

    [Reset]
    public UnitAttackState AttackState { get; private set; }

    [Reset]
    public int InfernoAttackDamage { get; private set; }

    /// <summary>Shots fired.</summary>
    [Carried(UnitTraits.AttackCount)]
    public int SnAttack { get; private set; }

    [Reset]
    public int ActiveTick { get; private set; }

    [Reset(FollowsRecord = true)]
    public int InactiveTick { get; private set; }

    [Reset(FollowsRecord = true)]
    public int ExpireTick { get; private set; }

    [Reset]
    public int CreateTick { get; private set; }

    /// <summary>Ticks left until the unit grows up or decays.</summary>
    [Reset]
    public int GrowUpTime { get; private set; }

    [Reset]
    public int LastGrowUpTick { get; private set; }

    /// <summary>When the pending card takes the cell.</summary>
    [Planned]
    public int NextActiveTick { get; private set; }

    [Planned]
    public int NextIdCard { get; private set; }

    [Planned]
    public int NextStar { get; private set; }

    [Planned]
    public int NextCreateTick { get; private set; }

    [Planned]
    public int NextGrowUpSkipTime { get; private set; }

    [Planned]
    public BuffType NextBuffType { get; private set; }

    [Planned]
    public int NextBuffValue { get; private set; }

    [Reset]
    public int LastJobTick { get; private set; }

    [Carried(UnitTraits.JobCount, FollowsRecord = true)]
    public int SuccessJobCount { get; private set; }

    /// <summary>Card whose projectile gave the one-time shield.</summary>
    [Kept]
    public long ShieldOnceBrokenCardKey { get; internal set; }

    [Carried(UnitTraits.Awakening, FollowsRecord = true)]
    public int AwakeStartTick { get; private set; }

    [Carried(UnitTraits.Awakening, FollowsRecord = true)]
    public int AwakeActiveTick { get; private set; }

    [Carried(UnitTraits.Awakening, FollowsRecord = true)]
    public int AwakeEndTick { get; private set; }

    [Carried(UnitTraits.TimeBlocks)]
    public int TimeBlock { get; internal set; }

    [Carried(UnitTraits.TimeBlocks)]
    public int LastTimeBlockTick { get; internal set; }

    [Reset]
    public int StarDownOverTimeTick { get; private set; }

    [Carried(UnitTraits.DeathOverTime)]
    public int DeathOverTimeTick { get; private set; }

    [Carried(UnitTraits.Token)]
    public int Token { get; private set; }

    [Reset]
    public int LastUpdateTokenTick { get; internal set; }

    [Carried]
    public ReplaceActionType ReplaceActionType { get; internal set; }

    [Carried]
    public int ReplaceActionArg { get; internal set; }

    [Planned]
    public ReplaceActionType NextReplaceActionType { get; internal set; }

    [Planned]
    public int NextReplaceActionArg { get; internal set; }

    /// <summary>A direction, or whatever the card's own logic keeps here.</summary>
    [Carried]
    public int UniqueProperty { get; internal set; }

    [Planned]
    public int NextUniqueProperty { get; internal set; }

    [Kept]
    public int KeikaMaskId { get; internal set; }

    public bool IsMasked => KeikaMaskId != 0;

    [Carried(UnitTraits.TargetUnit, FollowsRecord = true)]
    public long TargetUnitInstanceId { get; internal set; }

    [Carried(UnitTraits.StrigoyStars, FollowsRecord = true)]
    public int StrigoyStarCnt { get; internal set; }

    /// <summary>The Strigoy card whose stars the unit holds, or is itself.</summary>
    [Kept(FollowsRecord = true)]
    public long StrigoyCardKey
    {
        get => strigoyCardKey != 0 ? strigoyCardKey : data.StrigoyCardKey;
        internal set => strigoyCardKey = value;
    }

    /// <summary>Card that owns the cell's floor buff; 0 for none.</summary>
    [Kept(Record = nameof(UnitSyncData.FloorBuffOwnerIdCard))]
    public int FloorBuffStateOwnerIdCard { get; internal set; }

    [Kept(Record = nameof(UnitSyncData.FloorBuffOwnerLv))]
    public int FloorBuffStateOwnerLv { get; internal set; }

    [Kept(Record = nameof(UnitSyncData.FloorBuffOwnerPower))]
    public int FloorBuffStateOwnerPower { get; internal set; }

    [Kept(Record = nameof(UnitSyncData.FloorBuffOwnerStar))]
    public int FloorBuffStateOwnerStar { get; internal set; }

    [Kept]
    public int FloorBuffIndex { get; internal set; }
}
