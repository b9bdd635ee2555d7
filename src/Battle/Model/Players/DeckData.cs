namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The five cards that a player brought, and the damage that each card has dealt.</summary>
public sealed class DeckData : IAccessConstCard
{
    public const int SlotIndexMin = 0;
    public const int SlotIndexMax = 4;

    /// <summary>Draws in vain before a random choice takes any slot that will do.</summary>
    private const int MaxDraws = 1000;

    private readonly DeckSyncData data;
    private readonly SharedGameData shared;
    private readonly FastSortedList<int, SlotData> slots = new();
    private readonly Dictionary<int, SlotData> slotsByCard = [];
    private readonly FastSortedList<int, long> damageTotalPerCard = new();
    private int lastUpdateTick;

    public DeckData(DeckSyncData data, SharedGameData shared, PlayerData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        foreach (var (index, slot) in data.Slots)
            slots.Add(index, new SlotData(index, slot, shared, this));

        Random = new ManagedRandom(data.RandomSeed, data.RandomUseCnt, shared);
        foreach (var slot in slots.Values)
            slotsByCard.Add(slot.IdCard, slot);
        foreach (var (idCard, damage) in data.DamageTotalPerCard)
            damageTotalPerCard.Add(idCard, damage);
        CardStats = new CardStats(this);
        IsInitialized = true;
    }

    public PlayerData Upper { get; }
    public CardStats CardStats { get; }
    public ManagedRandom Random { get; }
    public bool IsInitialized { get; }

    /// <summary>Damage by card, also of cards that are in no slot.</summary>
    public FastSortedList<int, long> DamageTotalPerCard => damageTotalPerCard;

    public int RandomSeed => data.RandomSeed;

    public RuleType RuleType => shared.RuleType;

    public SlotData? GetSlots(int key) => slots.GetValueOrDefault(key);

    public SlotData? GetSlotByIndex(int index) => slots.GetValueOrDefault(index);

    /// <summary>Only for the deck's own cards; see <see cref="CardStats.GetOriginIdCard"/> for those that come of them.</summary>
    public SlotData? GetSlotByCard(int idCard) => slotsByCard.GetValueOrDefault(idCard);

    public CardStats GetCardStats() => CardStats;

    public bool IsValidCard(int idCard) => CardStats.GetOriginIdCard(idCard) != 0;

    public SlotData SelectRandomSlot(ManagedRandom random) => SelectRandomSlot(random, 0);

    /// <summary>Draws until a slot comes up that is neither blank nor holds the excluded card.</summary>
    public SlotData SelectRandomSlot(ManagedRandom random, int excludeCardId)
    {
        var slot = slots[random.Next(SlotIndexMin, SlotIndexMax + 1)];
        for (var draw = 1; draw < MaxDraws && !IsWanted(slot, excludeCardId); draw++)
            slot = slots[random.Next(SlotIndexMin, SlotIndexMax + 1)];

        return slot;
    }

    public int SelectRandomCard(ManagedRandom random) => SelectRandomSlot(random).IdCard;

    public void RecordDamagePerCard(long damage, int idCard) =>
        damageTotalPerCard[idCard] = damageTotalPerCard.GetValueOrDefault(idCard) + damage;

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        foreach (var slot in slots.Values)
            slot.Update();
        lastUpdateTick = shared.Tick;
    }

    public void OnDataMerged(DeckDiffData diff)
    {
        foreach (var index in diff.SlotsInsert.Keys)
            slots[index] = new SlotData(index, data.Slots[index], shared, this);
        foreach (var index in diff.SlotsUpdate.Keys)
            slots[index].OnChangeSyncData();
        foreach (var index in diff.SlotsDelete)
            slots.Remove(index);
        if (diff.RandomUseCnt != 0)
            Random.Sync(data.RandomSeed, data.RandomUseCnt, Upper.Upper.Tick);
    }

    public void SaveLocalDataToSyncData(DeckSyncData syncData)
    {
        foreach (var slot in slots.Values)
            slot.SaveLocalDataToSyncData(syncData.Slots[slot.SlotIndex]);
        syncData.RandomUseCnt = Random.UseCount;
        for (var i = 0; i < damageTotalPerCard.Count; i++)
            syncData.DamageTotalPerCard[damageTotalPerCard.KeyAt(i)] = damageTotalPerCard.ValueAt(i);
    }

    private static bool IsWanted(SlotData slot, int excludeCardId) =>
        slot.IdCard != ConstCommon.blank_id_card && (excludeCardId == 0 || slot.IdCard != excludeCardId);
}
