namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// The unit on one cell. The object stays for the whole battle; cards come and go in it. Host and clients step it alike, so
/// a client knows what it does before the host says so.
/// </summary>
public sealed partial class UnitData : IAccessConstCard, IDisposable, IScheduleHandler
{
    public const int MaxStar = 7;

    private readonly UnitSyncData data;
    private readonly SharedGameData shared;
    private int lastUpdateTick;

    public UnitData(int key, UnitSyncData data, SharedGameData shared, BoardData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        CellIndex = key;
        if (shared.HostMode && data.Usn == 0)
            data.Usn = shared.GetNewUsn();
        shared.Root?.AddScheduleHandler(ScheduleType.Unit, data.Usn, this);

        LoadRecord();
        LoadStates();
        Floor = new Floor(this);
        Floor.Load(data);
        OnRefresh();
        OnChangeSyncData();
        ReportNew();
    }

    public delegate void SyncedDelegate(UnitData unit, UnitDiffData diff);

    public event SyncedDelegate? OnSynced;

    public BoardData Upper { get; }
    public int CellIndex { get; }
    public Floor Floor { get; }

    /// <summary>Constants of the card at its level, star and power; none for an empty cell.</summary>
    public ConstCard? ConstCard { get; private set; }

    /// <summary>The same after runes; none for an empty cell.</summary>
    public UnitConstCard? UnitConstCard { get; private set; }

    /// <summary>Projectile of the first attack, and of the second.</summary>
    public ConstProjectile? ConstProj { get; private set; }
    public ConstProjectile? ConstProj2 { get; private set; }

    public int Usn => data.Usn;
    public RuleType RuleType => shared.RuleType;
    public TeamType Team => Upper.Team;
    public CardStats CardStats => Upper.CardStats;

    /// <summary>Names this appearance of the card, through moves to other cells.</summary>
    public long InstanceId =>
        IdCard == 0 ? 0
        : instanceId != 0 ? instanceId
        : ((long)CreateTick << 32) + data.Usn;

    public UnitStateReason StateReason => (UnitStateReason)data.StateReason;
    public int StateReasonArg => data.StateReasonArg;
    public int StateReasonArg2 => data.StateReasonArg2;
    public int NextLastFireTick => data.NextLastFireTick;
    public int NextDeathOverTimeTick => data.NextDeathOverTimeTick;
    public int UnitProcessTick => shared.Tick;

    /// <summary>Ticks after which units of this battle lose a star, and after which they die; 0 for never.</summary>
    public int StarDownOverTime => shared.StarDownOverTime;

    /// <inheritdoc cref="StarDownOverTime"/>
    public int DeathOverTime => shared.DeathOverTime;

    public UnitSyncData GetSyncData() => data;

    public bool IsHostMode() => shared.HostMode;

    /// <summary>
    /// Starts a change from outside: brings the record up to date and hands it out. Write the pending fields, then call
    /// <see cref="OnChangeSyncData"/>. Without the save, the unit would read back old ticks.
    /// </summary>
    public UnitSyncData BeginChange()
    {
        SaveLocalDataToSyncData();
        return data;
    }

    /// <summary>
    /// Reads the pending change after it was written into the record, and applies it if it is already due. Buffs wait for the unit's next
    /// update, as on clients, which hear of the change later.
    /// </summary>
    public void OnChangeSyncData()
    {
        ReadNext();
        UpdateLifecycle(shared.Tick, true);
    }

    public void OnDataMerged(UnitDiffData diff)
    {
        var awakening = (InactiveTick, AwakeStartTick, AwakeActiveTick, AwakeEndTick);
        ReadNext();
        // The client is ahead: it may have woken the unit since, and is past what began or ended by now.
        if (wokenTick > shared.Root!.Tick && data.AwakeStartTick <= shared.Tick)
            (InactiveTick, AwakeStartTick, AwakeActiveTick, AwakeEndTick) = awakening;
        else
            DropPassedAwakening(lastUpdateTick);
        if (awakening.AwakeEndTick > lastUpdateTick && awakening.AwakeEndTick < AwakeStartTick)
            earlierAwakeEndTick = awakening.AwakeEndTick;
        UpdateLifecycle(shared.Tick, true);
        OnSynced?.Invoke(this, diff);
    }

    public void Update()
    {
        var tick = shared.Tick;
        if (lastUpdateTick >= tick)
            return;

        // Tokens come faster for a faster unit, so its speed must be known first.
        if (ConstCard is { UseSpeedUpAsUpdateTokenSpeed: true })
            ApplyBuffState(tick);
        Tokens.Update(this, tick);
        UpdateGrowUp(tick);
        TimeBlocks.Update(this, tick);
        ApplyBuffState(tick);
        UpdateLifecycle(tick, false);
        CheckOverTime(tick);
        lastUpdateTick = tick;
    }

    /// <summary>Level and power from the deck.</summary>
    public void SetStat(int lv, int power)
    {
        Lv = lv;
        Power = power;
        SelectConstCard();
    }

    /// <summary>Takes over the card's constants and all that depends on them.</summary>
    public void OnRefresh()
    {
        SelectConstCard();
        ConstProj = ConstCard?.Projectile;
        ConstProj2 = ConstCard?.Projectile02;
        // First of all: the floor of a tower that fell silent must not count any more, also for who joins just then.
        if (Floor.IsLaid)
            Floor.CheckFloorBuffStateSummary();
        if (ConstCard == null)
        {
            ClearStats();
        }
        else
        {
            ApplyBuffState(shared.Tick);
            if (ConstCard.RoadBuffActionType != RoadBuffActionType.None)
                shared.DirtyRoadBuff = true;
            if (ConstCard.BoardBuffActionType != BoardBuffActionType.None)
                shared.DirtyBoardBuff = true;
            if (Token == 0)
                Token = ConstCard.Token;
        }
    }

    /// <summary>Only the host writes its own record: on a client the next difference would be added on top.</summary>
    public void SaveLocalDataToSyncData()
    {
        if (shared.HostMode)
            SaveLocalDataToSyncData(data);
    }

    public void SaveLocalDataToSyncData(UnitSyncData syncData)
    {
        SaveRecord(syncData);
        syncData.NextLastFireTick = data.NextLastFireTick;
        syncData.StateReason = data.StateReason;
        syncData.StateReasonArg = data.StateReasonArg;
        SaveStates(syncData);
        Floor.Save(syncData);
    }

    public void Dispose() => shared.Root?.RemoveScheduleHandler(ScheduleType.Unit, data.Usn, this);

    private void SelectConstCard()
    {
        var card = ConstLookup.Card(RuleType, IdCard, Lv, Star, Power);
        if (card == ConstCard)
            return;

        UnitConstCard = null;
        if (card != null)
        {
            UnitConstCard = Upper.GetUnitConstCard(card, this);
            if (card.ActionType == CardActionType.CombineStrigoy)
                strigoyCardKey = ConstCard.ToKey(card.IdCard, card.Lv, 1, 1, RuleType);
        }

        ConstCard = card;
    }
}
