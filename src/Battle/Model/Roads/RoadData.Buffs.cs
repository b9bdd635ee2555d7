namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Effects on every mob of the road: fire, slow, weakness and strength, shared with the partner's road where the two join.</summary>
public sealed partial class RoadData
{
    private readonly Dictionary<int, int> buffDic = [];
    private readonly Dictionary<int, int> buffMaxDic = [];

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

    /// <summary>Factors in basis points on the damage that a mob takes.</summary>
    public int GetWeak(MobData mob) => buffDic.Count == 0 && Partner == null ? 10000 : throw new NotImplementedException();

    public int GetStrong(MobData mob) => buffDic.Count == 0 && Partner == null ? 10000 : throw new NotImplementedException();

    /// <summary>Factor in basis points on a mob's speed.</summary>
    public int GetSlow(MobData mob) => Partner == null ? 10000 - Slow : throw new NotImplementedException();

    /// <summary>Burns, hurts and heals all mobs once a second. The rules call it after the units' attacks.</summary>
    public void ProcessRoadBuff(PlayerData player, MobSelector mobSelector, int currentTick)
    {
        if (DebuffFire >= 1 || FixPercentDamage >= 1 || FixPercentHeal >= 1)
            throw new NotImplementedException();
    }

    public void ClearBuff()
    {
        buffDic.Clear();
        buffMaxDic.Clear();
        FixPercentHeal = 0;
        FixPercentDamage = 0;
    }

    public void DoBuffSummary()
    {
        if (buffDic.Count > 0 || DebuffFire > 0)
            throw new NotImplementedException();

        Slow = 0;
        OnDoBuffSummary?.Invoke(buffDic, buffMaxDic);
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
