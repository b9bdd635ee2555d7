namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>One card of the deck: its power, which rises for mana during the battle, and its skill.</summary>
public sealed class SlotData : IAccessConstCard
{
    public const int MaxPower = 5;

    private readonly SlotSyncData data;
    private readonly SharedGameData shared;
    private int lastUpdateTick;

    public SlotData(int key, SlotSyncData data, SharedGameData shared, DeckData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        SlotIndex = key;
        OnChangeSyncData();
    }

    public DeckData Upper { get; }
    public int SlotIndex { get; }

    /// <summary>Ahead of the record from the tick on which a power-up takes effect until the next save.</summary>
    public int Power { get; private set; }

    /// <summary>When the pending power-up takes effect; 0 for none.</summary>
    public int PowerUpTick { get; private set; }

    public long CardDamageTotal { get; private set; }

    public int IdCard => data.IdCard;
    public int Lv => data.Lv;
    public int CardSkillActiveTick => data.CardSkillActiveTick;
    public int CardSkillManaCost => data.CardSkillManaCost;
    public int CardSkillCoolTimeReduceBp => data.CardSkillCoolTimeReduceBp;
    public int CardSkillManaCostReduceBp => data.CardSkillManaCostReduceBp;
    public RuleType RuleType => shared.RuleType;

    public int CardSkillCoolTime
    {
        get
        {
            var coolTime = GetConstCard()?.CardSkill.CoolTime ?? 0;
            return Math.Max(0, coolTime - (int)((long)coolTime * data.CardSkillCoolTimeReduceBp / 10000));
        }
    }

    public SlotSyncData GetSyncData() => data;

    /// <summary>A power-up is paid and not yet in effect.</summary>
    public bool HasNext() => shared.Tick < PowerUpTick;

    /// <summary>Starts the cool-down; every use makes the next one dearer.</summary>
    public void OnUseCardSkill(int currentTick)
    {
        data.CardSkillActiveTick = currentTick + CardSkillCoolTime;
        var rate = GetConstCard()?.CardSkill.ManaIncreaseRate ?? 0;
        rate = Math.Max(0, rate - (int)((long)rate * data.CardSkillManaCostReduceBp / 10000));
        data.CardSkillManaCost += (int)((long)data.CardSkillManaCost * rate / 10000);
    }

    /// <summary>Reads the record again after the host changed it.</summary>
    public void OnChangeSyncData()
    {
        Power = data.Power;
        PowerUpTick = data.PowerUpTick;
        CardDamageTotal = Math.Max(CardDamageTotal, data.DamageTotal);
        CheckPowerUp();
    }

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        CheckPowerUp();
        lastUpdateTick = shared.Tick;
    }

    /// <summary>Only the host writes its own record: on a client the next difference would be added on top.</summary>
    public void SaveLocalDataToSyncData()
    {
        if (shared.HostMode)
            SaveLocalDataToSyncData(data);
    }

    public void SaveLocalDataToSyncData(SlotSyncData syncData)
    {
        syncData.Power = Power;
        syncData.PowerUpTick = PowerUpTick;
        syncData.DamageTotal = CardDamageTotal;
    }

    private void CheckPowerUp()
    {
        if (PowerUpTick < 1 || shared.Tick < PowerUpTick || Power == data.Power + 1)
            return;

        Power = data.Power + 1;
        PowerUpTick = 0;
        shared.DirtyPower = true;
    }

    private ConstCard? GetConstCard() => this.GetConstCard(IdCard, Lv, ConstCard.DefaultStar, ConstCard.DefaultPower);
}
