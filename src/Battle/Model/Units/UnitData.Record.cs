namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// What the unit keeps of its record. The fields named Next are the pending change of the cell: rules and host write them,
/// every model applies them itself when their tick comes. The others belong to the simulation; a host's difference changes
/// them only in the record.
/// </summary>
public sealed partial class UnitData
{
    private long instanceId;
    private long strigoyCardKey;
    private int attackTotalTimeRate;

    /// <summary>Card on the cell; 0 for an empty one.</summary>
    public int IdCard { get; private set; }
    public int Lv { get; private set; }
    public int Star { get; private set; }
    public int Power { get; private set; }

    /// <summary>The aimed mob's serial, or a position or cell; 0 for none.</summary>
    public int Target { get; set; }

    /// <summary>The prepared shot.</summary>
    public int NextSnProj { get; private set; }
    public ProjAttackNum NextAttackNum { get; set; }
    public int NextDamage { get; private set; }
    public DamageResultType NextDamageResultType { get; internal set; }

    /// <summary>Before the mob changed it.</summary>
    public int NextDamageRaw { get; private set; }
    public int LastAttackTick { get; private set; }
    public UnitAttackState AttackState { get; private set; }
    public int InfernoAttackDamage { get; private set; }

    /// <summary>Shots fired.</summary>
    public int SnAttack { get; private set; }

    public int ActiveTick { get; private set; }
    public int InactiveTick { get; private set; }
    public int ExpireTick { get; private set; }
    public int CreateTick { get; private set; }

    /// <summary>Ticks left until the unit grows up or decays.</summary>
    public int GrowUpTime { get; private set; }
    public int LastGrowUpTick { get; private set; }

    /// <summary>When the pending card takes the cell.</summary>
    public int NextActiveTick { get; private set; }
    public int NextIdCard { get; private set; }
    public int NextStar { get; private set; }
    public int NextCreateTick { get; private set; }
    public int NextGrowUpSkipTime { get; private set; }
    public BuffType NextBuffType { get; private set; }
    public int NextBuffValue { get; private set; }

    public int LastJobTick { get; private set; }
    public int SuccessJobCount { get; private set; }

    /// <summary>Card whose projectile gave the one-time shield.</summary>
    public long ShieldOnceBrokenCardKey { get; internal set; }

    public int AwakeStartTick { get; private set; }
    public int AwakeActiveTick { get; private set; }
    public int AwakeEndTick { get; private set; }

    public int TimeBlock { get; private set; }
    public int LastTimeBlockTick { get; private set; }
    public int StarDownOverTimeTick { get; private set; }

    /// <summary>Ticks after which units of this battle lose a star, and after which they die; 0 for never.</summary>
    public int StarDownOverTime => shared.StarDownOverTime;

    /// <inheritdoc cref="StarDownOverTime"/>
    public int DeathOverTime => shared.DeathOverTime;
    public int DeathOverTimeTick { get; private set; }
    public int Token { get; private set; }
    public int LastUpdateTokenTick { get; private set; }

    public ReplaceActionType ReplaceActionType { get; internal set; }
    public int ReplaceActionArg { get; internal set; }
    public ReplaceActionType NextReplaceActionType { get; internal set; }
    public int NextReplaceActionArg { get; internal set; }

    /// <summary>A direction, or whatever the card's own logic keeps here.</summary>
    public int UniqueProperty { get; internal set; }
    public int NextUniqueProperty { get; internal set; }
    public int KeikaMaskId { get; internal set; }
    public long TargetUnitInstanceId { get; internal set; }
    public int StrigoyStarCnt { get; internal set; }

    /// <summary>Card that owns the cell's floor buff; 0 for none.</summary>
    public int FloorBuffStateOwnerIdCard { get; private set; }
    public int FloorBuffStateOwnerLv { get; private set; }
    public int FloorBuffStateOwnerPower { get; private set; }
    public int FloorBuffStateOwnerStar { get; private set; }
    public int FloorBuffIndex { get; private set; }

    private void LoadRecord()
    {
        IdCard = data.IdCard;
        Lv = data.Lv;
        Star = data.Star;
        Power = data.Power;
        Target = data.Target;
        NextSnProj = data.NextSnProj;
        NextAttackNum = (ProjAttackNum)data.NextAtkNum;
        NextDamage = data.NextDamage;
        NextDamageResultType = (DamageResultType)data.NextDamageResultType;
        NextDamageRaw = data.NextDamageRaw;
        LastAttackTick = data.LastAttackTick;
        AttackState = (UnitAttackState)data.AttackState;
        InfernoAttackDamage = data.InfernoAttackDamage;
        SnAttack = data.SnAttack;
        ActiveTick = data.ActiveTick;
        CreateTick = data.CreateTick;
        GrowUpTime = data.GrowUpTime;
        LastGrowUpTick = data.LastGrowUpTick;
        LastJobTick = data.LastJobTick;
        ShieldOnceBrokenCardKey = data.ShieldOnceBrokenCardKey;
        TimeBlock = data.TimeBlock;
        LastTimeBlockTick = data.LastTimeBlockTick;
        StarDownOverTimeTick = data.StarDownOverTimeTick;
        DeathOverTimeTick = data.DeathOverTimeTick;
        Token = data.Token;
        LastUpdateTokenTick = data.LastUpdateTokenTick;
        ReplaceActionType = (ReplaceActionType)data.ReplaceActionType;
        ReplaceActionArg = data.ReplaceActionArg;
        UniqueProperty = data.UniqueProperty;
        KeikaMaskId = data.KeikaMaskId;
        FloorBuffStateOwnerIdCard = data.FloorBuffOwnerIdCard;
        FloorBuffStateOwnerLv = data.FloorBuffOwnerLv;
        FloorBuffStateOwnerPower = data.FloorBuffOwnerPower;
        FloorBuffStateOwnerStar = data.FloorBuffOwnerStar;
        FloorBuffIndex = data.FloorBuffIndex;
        attackTotalTimeRate = data.AttackTotalTimeRate;
        ReadNext();
    }

    /// <summary>What follows the record whenever it changes.</summary>
    private void ReadNext()
    {
        InactiveTick = data.InactiveTick;
        ExpireTick = data.ExpireTick;
        NextActiveTick = data.NextActiveTick;
        NextIdCard = data.NextIdCard;
        NextStar = data.NextStar;
        NextCreateTick = data.NextCreateTick;
        NextGrowUpSkipTime = data.NextGrowUpSkipTime;
        NextBuffType = (BuffType)data.NextBuffType;
        NextBuffValue = data.NextBuffValue;
        NextReplaceActionType = (ReplaceActionType)data.NextReplaceActionType;
        NextReplaceActionArg = data.NextReplaceActionArg;
        NextUniqueProperty = data.NextUniqueProperty;

        // A client ahead of the host may have left the card behind of which the record still tells.
        var applied = data.NextActiveTick >= 1 && data.NextActiveTick == ActiveTick;
        if (applied || IdCard == 0 && IsDue(data.ExpireTick, shared.Tick))
            return;

        SuccessJobCount = data.SuccessJobCount;
        AwakeStartTick = data.AwakeStartTick;
        AwakeActiveTick = data.AwakeActiveTick;
        AwakeEndTick = data.AwakeEndTick;
        TargetUnitInstanceId = data.TargetUnitInstanceId;
        StrigoyStarCnt = data.StrigoyStarCnt;
        instanceId = data.InstanceId;
        strigoyCardKey = data.StrigoyCardKey;
    }

    private void SaveRecord(UnitSyncData syncData)
    {
        syncData.IdCard = IdCard;
        syncData.Lv = Lv;
        syncData.Star = Star;
        syncData.Power = Power;
        syncData.Target = Target;
        syncData.NextSnProj = NextSnProj;
        syncData.NextAtkNum = (int)NextAttackNum;
        syncData.NextDamage = NextDamage;
        syncData.NextDamageResultType = (int)NextDamageResultType;
        syncData.NextDamageRaw = NextDamageRaw;
        syncData.LastAttackTick = LastAttackTick;
        syncData.AttackState = (int)AttackState;
        syncData.InfernoAttackDamage = InfernoAttackDamage;
        syncData.SnAttack = SnAttack;
        syncData.ActiveTick = ActiveTick;
        syncData.InactiveTick = InactiveTick;
        syncData.ExpireTick = ExpireTick;
        syncData.CreateTick = CreateTick;
        syncData.GrowUpTime = GrowUpTime;
        syncData.LastGrowUpTick = LastGrowUpTick;
        syncData.NextActiveTick = NextActiveTick;
        syncData.NextIdCard = NextIdCard;
        syncData.NextStar = NextStar;
        syncData.NextCreateTick = NextCreateTick;
        syncData.NextGrowUpSkipTime = NextGrowUpSkipTime;
        syncData.NextBuffType = (int)NextBuffType;
        syncData.NextBuffValue = NextBuffValue;
        syncData.LastJobTick = LastJobTick;
        syncData.SuccessJobCount = SuccessJobCount;
        syncData.ShieldOnceBrokenCardKey = ShieldOnceBrokenCardKey;
        syncData.AwakeStartTick = AwakeStartTick;
        syncData.AwakeActiveTick = AwakeActiveTick;
        syncData.AwakeEndTick = AwakeEndTick;
        syncData.TimeBlock = TimeBlock;
        syncData.LastTimeBlockTick = LastTimeBlockTick;
        syncData.StarDownOverTimeTick = StarDownOverTimeTick;
        syncData.DeathOverTimeTick = DeathOverTimeTick;
        syncData.Token = Token;
        syncData.LastUpdateTokenTick = LastUpdateTokenTick;
        syncData.ReplaceActionType = (int)ReplaceActionType;
        syncData.ReplaceActionArg = ReplaceActionArg;
        syncData.NextReplaceActionType = (int)NextReplaceActionType;
        syncData.NextReplaceActionArg = NextReplaceActionArg;
        syncData.UniqueProperty = UniqueProperty;
        syncData.NextUniqueProperty = NextUniqueProperty;
        syncData.KeikaMaskId = KeikaMaskId;
        syncData.TargetUnitInstanceId = TargetUnitInstanceId;
        syncData.StrigoyStarCnt = StrigoyStarCnt;
        syncData.FloorBuffOwnerIdCard = FloorBuffStateOwnerIdCard;
        syncData.FloorBuffOwnerLv = FloorBuffStateOwnerLv;
        syncData.FloorBuffOwnerPower = FloorBuffStateOwnerPower;
        syncData.FloorBuffOwnerStar = FloorBuffStateOwnerStar;
        syncData.FloorBuffIndex = FloorBuffIndex;
        syncData.InstanceId = instanceId;
        syncData.StrigoyCardKey = StrigoyCardKey;
        syncData.AttackTotalTimeRate = attackTotalTimeRate;
        syncData.NextLastFireTick = data.NextLastFireTick;
        syncData.StateReason = data.StateReason;
        syncData.StateReasonArg = data.StateReasonArg;
    }
}
