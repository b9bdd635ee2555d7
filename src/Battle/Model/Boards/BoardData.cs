namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Google.Protobuf.Collections;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// One player's board of 5 × 3 cells. Every cell holds a unit object, an empty one a unit without a card. All that happens
/// on the board is reported through its events.
/// </summary>
public sealed partial class BoardData : IScheduleHandler
{
    private readonly BoardSyncData data;
    private readonly SharedGameData shared;
    private readonly FastSortedList<int, UnitData> cells = new();
    private readonly Dictionary<int, UnitData> cellsUsn = [];
    private readonly FastSortedList<int, CardEnhancementData> cardEnhancements = new();
    private readonly Dictionary<ConstCard, UnitConstCard> unitConstCards = [];
    private readonly ManagedRandom passiveBuffRandom;
    private int lastUpdateTick;

    public BoardData(BoardSyncData data, SharedGameData shared, WorldData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        CardStats = upper.Upper.Deck.CardStats;
        if (shared.HostMode && data.Usn == 0)
            data.Usn = shared.GetNewUsn();
        shared.Root?.AddScheduleHandler(ScheduleType.Board, data.Usn, this);

        Random = new ManagedRandom(data.RandomSeed, data.RandomUseCnt, shared);
        passiveBuffRandom = new ManagedRandom(data.PassiveBuffRandomSeed, data.PassiveBuffRandomUseCnt, shared);
        DecisiveDebuff = data.DecisiveDebuff;
        BelialBuffType = (BuffType)data.BelialBuffType;
        BelialBuffValue = data.BelialBuffValue;
        ReinforceCellIndexes.AddRange(data.ReinforceCellIndexes);

        Scores = new BoardScores(data);
        foreach (var (index, unit) in data.Cells)
            AddCell(index, unit);
        foreach (var (idCard, enhancement) in data.CardEnhancements)
            cardEnhancements.Add(idCard, new CardEnhancementData(idCard, enhancement, shared, this));
        RefreshUnitBuff();
        SetUpEnhancements();
        IsInitialized = true;
    }

    public delegate void SyncedDelegate(BoardData board, BoardDiffData diff);

    /// <summary>After every merge. Units that came, changed or left by it are seen nowhere else.</summary>
    public event SyncedDelegate? OnSynced;

    public WorldData Upper { get; }
    public BoardScores Scores { get; }

    /// <summary>Until then, units report nothing.</summary>
    public bool IsInitialized { get; }

    /// <summary>Chooses the cells of new units.</summary>
    public ManagedRandom Random { get; }

    public List<int> ReinforceCellIndexes { get; } = [];

    /// <summary>Basis points that all units lose once the battle is to be decided.</summary>
    public int DecisiveDebuff { get; private set; }

    public BuffType BelialBuffType { get; set; }
    public int BelialBuffValue { get; set; }
    public SpecialLogicType SpecialLogicType { get; set; }
    public CardStats CardStats { get; private set; }

    public int Usn => data.Usn;
    public int RandomSeed => data.RandomSeed;
    public int PassiveBuffRandomSeed => data.PassiveBuffRandomSeed;

    /// <summary>Chance that the tower stops a debuff.</summary>
    public int PassiveShieldBp => data.PassiveShieldBp;
    public TeamType Team => Upper.Team;
    public MapField<int, RuneSyncData> CardRunes => Upper.CardRunes;
    public Dictionary<MasteryBuffKey, int> Mastery => Upper.Upper.MasterySummary;
    public ReadOnlySpan<CardEnhancementData> CardEnhancementDataEnumerable => cardEnhancements.Values;

    public BoardSyncData GetSyncData() => data;

    /// <summary>The card after runes. Units share it, except for one that an action lets grow in another way.</summary>
    internal UnitConstCard GetUnitConstCard(ConstCard card, UnitData unit)
    {
        var shares = unit.ReplaceActionType == ReplaceActionType.None;
        if (shares && unitConstCards.TryGetValue(card, out var known))
            return known;

        CardRunes.TryGetValue(CardStats.GetOriginIdCard(card.IdCard), out var runes);
        var created = new UnitConstCard(card, unit, runes, unit.RuleType);
        if (shares)
            unitConstCards.Add(card, created);
        return created;
    }

    public bool IsHostMode() => shared.HostMode;

    public CardEnhancementData? GetCardEnhancements(int key) => cardEnhancements.GetValueOrDefault(key);

    /// <summary>Comes once, after all players exist; a bot's test board gets the statistics of the bot.</summary>
    public void SetDeckInfo(CardStats cardStats)
    {
        CardStats = cardStats;
        SetUpEnhancements();
    }

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        Scores.DoLogicBuffSummary();
        foreach (var unit in cells.Values)
            unit.Update();
        foreach (var enhancement in cardEnhancements.Values)
            enhancement.Update();
        lastUpdateTick = shared.Tick;
    }

    /// <summary>Reads the cells again after the host or a rule put unit records into the board's record.</summary>
    public void OnChangeSyncData()
    {
        foreach (var (index, unit) in data.Cells)
        {
            if (cells.TryGetValue(index, out var existing))
                existing.OnChangeSyncData();
            else
                AddCell(index, unit);
        }

        foreach (var index in cells.Keys)
        {
            if (!data.Cells.ContainsKey(index))
                RemoveCell(index);
        }
    }

    /// <summary>Clients count scores themselves. The host's are older: going back to them would lose what came since.</summary>
    public void OnDataMerged(BoardDiffData diff)
    {
        foreach (var index in diff.CellsInsert.Keys)
        {
            if (cells.ContainsKey(index))
                RemoveCell(index);
            AddCell(index, data.Cells[index]);
        }

        foreach (var (index, unitDiff) in diff.CellsUpdate)
            cells[index].OnDataMerged(unitDiff);
        foreach (var index in diff.CellsDelete)
            RemoveCell(index);

        foreach (var idCard in diff.CardEnhancementsInsert.Keys)
            cardEnhancements[idCard] = new CardEnhancementData(idCard, data.CardEnhancements[idCard], shared, this);
        foreach (var idCard in diff.CardEnhancementsDelete)
            cardEnhancements.Remove(idCard);

        if (diff.RandomUseCnt != 0)
            Random.Sync(data.RandomSeed, data.RandomUseCnt, Upper.Upper.Upper.Tick);
        if (diff.PassiveBuffRandomUseCnt != 0)
            passiveBuffRandom.Sync(data.PassiveBuffRandomSeed, data.PassiveBuffRandomUseCnt, Upper.Upper.Upper.Tick);
        if (diff.ReinforceCellIndexesDirtyFlag != 0)
        {
            ReinforceCellIndexes.Clear();
            ReinforceCellIndexes.AddRange(data.ReinforceCellIndexes);
        }

        SetUpEnhancements();
        OnSynced?.Invoke(this, diff);
    }

    /// <summary>Only the host writes its own record: on a client the next difference would be added on top.</summary>
    public void SaveLocalDataToSyncData()
    {
        if (shared.HostMode)
            SaveLocalDataToSyncData(data);
    }

    public void SaveLocalDataToSyncData(BoardSyncData syncData)
    {
        foreach (var unit in cells.Values)
            unit.SaveLocalDataToSyncData(syncData.Cells[unit.CellIndex]);
        syncData.RandomUseCnt = Random.UseCount;
        syncData.PassiveBuffRandomUseCnt = passiveBuffRandom.UseCount;
        syncData.ReinforceCellIndexes.Clear();
        syncData.ReinforceCellIndexes.AddRange(ReinforceCellIndexes);
        Scores.Save(syncData);
        syncData.DecisiveDebuff = DecisiveDebuff;
        syncData.BelialBuffType = (int)BelialBuffType;
        syncData.BelialBuffValue = BelialBuffValue;
    }

    private void AddCell(int index, UnitSyncData record)
    {
        var unit = new UnitData(index, record, shared, this);
        cells.Add(index, unit);
        cellsUsn[unit.Usn] = unit;
    }

    private void RemoveCell(int index)
    {
        var unit = cells[index];
        unit.Dispose();
        cells.Remove(index);
        cellsUsn.Remove(unit.Usn);
    }

    private void SetUpEnhancements()
    {
        foreach (var enhancement in cardEnhancements.Values)
        {
            if (CardStats.GetConstCard(enhancement.IdCard, ConstCard.DefaultStar) is { } card)
                enhancement.Setup(card);
        }
    }
}
