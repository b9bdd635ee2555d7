namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Effects on every mob of the road: fire, slow, weakness and strength, shared with the partner's road where the two join.</summary>
public sealed partial class RoadData
{
    private const int ActionInterval = 1000;

    /// <summary>The cards that such damage counts for.</summary>
    private const int FireIdCard = 14018;
    private const int FixActionIdCard = 14009;
    private const int FireKey = (int)BuffType.DebuffFire << 16;

    private readonly Dictionary<int, int> buffDic = [];
    private readonly Dictionary<int, int> buffMaxDic = [];
    private readonly Dictionary<BuffType, int> buffSummary = [];
    private int weak;
    private int strong;

    public delegate void OnDoBuffDelegate(Dictionary<int, int> values, Dictionary<int, int> maxima);

    public event OnDoBuffDelegate? OnDoBuffSummary;

    /// <summary>Damage to every mob, once a second.</summary>
    public int DebuffFire { get; set; }
    public int NextDebuffFireTick { get; set; }

    /// <summary>Basis points of each mob's maximum, once a second.</summary>
    public int FixPercentHeal { get; set; }
    public int FixPercentDamage { get; set; }
    public int NextFixActionTick { get; set; }
    public int Slow { get; set; }

    /// <summary>Where the road joins the partner's; 0 for none.</summary>
    public int JointDistance { get; set; }

    /// <summary>The roads share the part before the joint, not the one after it.</summary>
    public bool PrevJoint { get; set; }

    /// <summary>The other player's road, whose stronger effects count on the shared part.</summary>
    public RoadData? Partner { get; set; }

    /// <summary>Adds a buff to a refresh; the caller has capped its value.</summary>
    public void SetBuff(int buffKey, int buffValue, int buffMaxValue)
    {
        buffDic.Add(buffKey, buffValue);
        buffMaxDic.Add(buffKey, buffMaxValue);
    }

    /// <summary>The road's sum of a kind of buff in basis points, as of the last refresh.</summary>
    public int GetBuffSummary(BuffType buffType) => buffSummary.GetValueOrDefault(buffType);

    /// <summary>Factors in basis points on the damage that a mob takes.</summary>
    public int GetWeak(MobData mob) => 10000 + Math.Max(weak, GetJointRoad(mob.Pos)?.weak ?? 0);

    public int GetStrong(MobData mob) => 10000 - Math.Max(strong, GetJointRoad(mob.Pos)?.strong ?? 0);

    /// <summary>Factor in basis points on a mob's speed.</summary>
    public int GetSlow(MobData mob) => 10000 - Math.Max(Slow, GetJointRoad(mob.Pos)?.Slow ?? 0);

    /// <summary>Whether a place lies on the part that the partner's road shares.</summary>
    public bool IsJointPos(int pos) => JointDistance != 0 && (PrevJoint ? pos <= JointDistance : pos >= JointDistance);

    /// <summary>Burns, hurts and heals all mobs once a second. The rules call it after the units' attacks.</summary>
    public void ProcessRoadBuff(PlayerData player, MobSelector mobSelector, int currentTick)
    {
        ProcessDebuffFire(player, mobSelector, currentTick);
        ProcessFixAction(mobSelector, currentTick);
    }

    public void ClearBuff()
    {
        buffDic.Clear();
        buffMaxDic.Clear();
        FixPercentHeal = 0;
        FixPercentDamage = 0;
    }

    /// <summary>Combines the buffs of a refresh: of one kind, each further one raises the sum by its own rate.</summary>
    public void DoBuffSummary()
    {
        buffDic[FireKey] = DebuffFire;
        buffMaxDic[FireKey] = 0;
        buffSummary.Clear();
        foreach (var (key, value) in buffDic)
        {
            var buffType = (BuffType)(key >> 16);
            buffSummary[buffType] = buffSummary.TryGetValue(buffType, out var sum) ? sum + (int)((long)sum * value / 10000) : value;
        }

        if (DebuffFire == 0)
            NextDebuffFireTick = 0;
        if (FixPercentDamage == 0 && FixPercentHeal == 0)
            NextFixActionTick = 0;
        weak = GetBuffSummary(BuffType.DebuffWeak);
        strong = GetBuffSummary(BuffType.BuffStrong);
        Slow = GetBuffSummary(BuffType.DebuffSlow);
        OnDoBuffSummary?.Invoke(buffDic, buffMaxDic);
    }

    private RoadData? GetJointRoad(int pos) => IsJointPos(pos) ? Partner : null;

    private void ProcessDebuffFire(PlayerData player, MobSelector mobSelector, int currentTick)
    {
        if (currentTick < NextDebuffFireTick || DebuffFire < 1)
            return;

        var fire = (long)DebuffFire * (GetBuffSummary(BuffType.RoadFireUp) + 10000) / 10000;
        foreach (var mob in mobSelector.GetActiveMobs())
        {
            var bonus = mob.ConstMob.MobType is MobType.Big or MobType.Boss or MobType.RaidBoss ? player.BossOrBigDmgUpOnFire : 0;
            mob.DoDamage(fire + fire * bonus / 10000, false, TeamType.None, FireIdCard);
        }

        // Late steps don't shift the rhythm.
        NextDebuffFireTick = (NextDebuffFireTick != 0 ? NextDebuffFireTick : currentTick) + ActionInterval;
    }

    private void ProcessFixAction(MobSelector mobSelector, int currentTick)
    {
        if (currentTick < NextFixActionTick || FixPercentDamage < 1 && FixPercentHeal < 1)
            return;

        foreach (var mob in mobSelector.GetActiveMobs())
        {
            if (FixPercentDamage >= 1)
                mob.DoDamage(mob.GetMaxHp() * FixPercentDamage / 10000, false, TeamType.None, FixActionIdCard);
            if (FixPercentHeal >= 1)
                mob.DoHeal(mob.GetMaxHp() * FixPercentHeal / 10000, false);
        }

        NextFixActionTick = (NextFixActionTick != 0 ? NextFixActionTick : currentTick) + ActionInterval;
    }

    private void LoadBuffs()
    {
        DebuffFire = data.DebuffFire;
        NextDebuffFireTick = data.DebuffFireTick;
        FixPercentDamage = data.FixPercentDamage;
        FixPercentHeal = data.FixPercentHeal;
        NextFixActionTick = data.NextFixActionTick;
        Slow = data.Slow;
    }

    private void SaveBuffs(RoadSyncData syncData)
    {
        syncData.DebuffFire = DebuffFire;
        syncData.DebuffFireTick = NextDebuffFireTick;
        syncData.FixPercentDamage = FixPercentDamage;
        syncData.FixPercentHeal = FixPercentHeal;
        syncData.NextFixActionTick = NextFixActionTick;
        syncData.Slow = Slow;
    }
}
