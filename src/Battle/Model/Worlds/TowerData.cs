namespace Vorn.Tiel.Host.GameData;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>A player's tower: the lives that the mobs take, and the skill that costs mana and time.</summary>
public sealed partial class TowerData : IAccessConstCard, IScheduleHandler
{
    private readonly TowerSyncData data;
    private readonly SharedGameData shared;
    private int lastUpdateTick;
    private bool lastSilenceState;

    public TowerData(TowerSyncData data, SharedGameData shared, WorldData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        if (shared.HostMode && data.Usn == 0)
            data.Usn = shared.GetNewUsn();
        shared.Root?.AddScheduleHandler(ScheduleType.Tower, data.Usn, this);

        ConstCard = ConstLookup.Card(RuleType, data.IdTower, data.Lv);
        if (ConstCard != null)
            SetSkillStats(ConstCard.TowerSkill);
        SummoneeBuffLevel = data.SummoneeBuffLevel;
        if (IsSilence(shared.Tick))
            shared.DirtyUnit = true;
        LoadKeikaMasks();
        LoadBelialBuff();
    }

    public delegate void ReportSchedule(HostMsgType type, IMessage message);

    public delegate void ReportResurrection(TowerData tower);

    public delegate void SyncedDelegate(TowerData tower, TowerDiffData diff);

    /// <summary>After the tower did its own part of a scheduled event.</summary>
    public event ReportSchedule? OnSchedule;

    /// <summary>On the host, every step from the tick on which a fallen tower may return.</summary>
    public event ReportResurrection? OnResurrection;

    public event SyncedDelegate? OnSynced;

    public WorldData Upper { get; }

    /// <summary>None if the tables don't know the tower.</summary>
    public ConstCard? ConstCard { get; }

    /// <summary>Basis points off the skill's price.</summary>
    public int DiscountSkillCost { get; private set; }

    /// <summary>Ticks between two skills.</summary>
    public int CoolTime { get; private set; }

    /// <summary>Level of the buff on units that the tower summoned.</summary>
    public int SummoneeBuffLevel { get; private set; }

    public RuleType RuleType => shared.RuleType;
    public int Usn => data.Usn;
    public int IdTower => data.IdTower;
    public int Lv => data.Lv;
    public int Hp => data.Hp;
    public int SkillActiveTick => data.SkillActiveTick;
    public int ResurrectionTick => data.ResurrectionTick;
    public int ImmuneTick => data.ImmuneTick;
    public int TowerGauge => data.TowerGauge;

    public TowerSyncData GetSyncData() => data;

    public bool IsHostMode() => shared.HostMode;

    /// <summary>The opponent muted the tower. Always asked for the current tick.</summary>
    public bool IsSilence(int tick) => data.InactiveSkillTickBegin <= tick && tick < data.InactiveSkillTickEnd;

    public void Update()
    {
        var tick = shared.Tick;
        if (lastUpdateTick >= tick)
            return;

        if (shared.HostMode && data.Hp <= 0 && tick >= data.ResurrectionTick)
            OnResurrection?.Invoke(this);

        var silence = IsSilence(tick);
        if (silence != lastSilenceState)
        {
            lastSilenceState = silence;
            shared.DirtyUnit = true;
        }

        lastUpdateTick = tick;
    }

    public void OnDataMerged(TowerDiffData diff) => OnSynced?.Invoke(this, diff);

    public void SaveLocalDataToSyncData(TowerSyncData syncData)
    {
        syncData.SummoneeBuffLevel = SummoneeBuffLevel;
        SaveKeikaMasks(syncData);
        SaveBelialBuff(syncData);
    }

    private void SetSkillStats(ConstCard.TowerSkillMeta skill)
    {
        var player = Upper.Upper;
        DiscountSkillCost = skill.DiscountSkillCost + Math.Max(0, player.GetMasteryPoint(MasteryBuffKey.reduce_skill_mana));
        if (player.CardRunes.GetRuneValue(null, IdTower, RuneBuffKey.rune_skill_mana_down, out var discount))
            DiscountSkillCost += discount;
        DiscountSkillCost = Math.Min(DiscountSkillCost, ConstCommon.reduce_skill_mana_max);

        CoolTime = skill.CoolTime;
        if (player.CardRunes.GetRuneValue(null, IdTower, RuneBuffKey.rune_cooltime_down, out var faster))
            CoolTime = (int)((10000L - faster) * CoolTime / 10000);
        if (player.GetMasteryPoint(MasteryBuffKey.reduce_skill_cooltime) is > 0 and var mastery)
            CoolTime = (int)((long)CoolTime * (10000 - mastery) / 10000);
    }

    void IScheduleHandler.HandleSchedule(ScheduleLocalData schedule)
    {
        switch (schedule.EventObj)
        {
            case ScheduleAddKeikaMask add:
                AddKeikaMask(add.ActiveTick);
                break;
            case ScheduleTowerSummoneeBuffLevel level:
                SummoneeBuffLevel = level.BuffLv;
                break;
            case ScheduleBelialBuff buff:
                SetBelialBuff(buff);
                break;
            case { } message when shared.HostMode:
                HandleHostSchedule(schedule.ScheduleTick, message);
                break;
        }

        OnSchedule?.Invoke(schedule.EventType, schedule.EventObj);
    }

    private void HandleHostSchedule(int scheduleTick, IMessage message)
    {
        switch (message)
        {
            case ScheduleDiscountTowerSkillCost discount:
                data.NextTowerSkillCostDiscount += discount.Discount;
                break;
            case ScheduleHeartRecovery recovery:
                data.Hp += recovery.Heart;
                if (data.MaxHp >= 1)
                    data.Hp = Math.Min(data.Hp, data.MaxHp);
                break;
            case ScheduleIncreaseTowerSkillCost increase:
                data.NextTowerSkillCostRate = increase.IncreaseSkillCost;
                break;
            case ScheduleReduceTowerSkillCoolTime reduce when scheduleTick < data.SkillActiveTick:
                data.SkillActiveTick -= reduce.ReduceTick;
                break;
        }
    }
}
