namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The road on which mobs walk to a player's tower.</summary>
public sealed partial class RoadData : IScheduleHandler
{
    private const int MobIntervalTick = 100;
    private const int CancelLimitTick = 500;

    /// <summary>How long views may show a mob that ended.</summary>
    private const int MobRemoveDelay = 10000;

    private readonly RoadSyncData data;
    private readonly SharedGameData shared;
    private readonly FastSortedList<int, MobData> mobs = new();
    private readonly List<MobData> newMobs = [];
    private readonly Stack<MobData> spentMobs = new();
    private readonly List<int> requestRemoveMobs = [];
    private int newMobMaxActiveTick;
    private int lastUpdateTick;

    public RoadData(RoadSyncData data, SharedGameData shared, WorldData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        if (shared.HostMode && data.Usn == 0)
            data.Usn = shared.GetNewUsn();
        shared.Root?.AddScheduleHandler(ScheduleType.Road, data.Usn, this);

        Random = new ManagedRandom(data.RandomSeed, data.RandomUseCnt, shared);
        LoadBuffs();
        foreach (var (sn, record) in data.Mobs)
            mobs.Add(sn, new MobData(sn, record, shared, this));
        LoadObstacles();
        IsInitialized = true;
    }

    public delegate void SyncedDelegate(RoadData road, RoadDiffData diff);

    public event SyncedDelegate? OnSynced;

    public WorldData Upper { get; }
    public bool IsInitialized { get; }

    /// <summary>All that is drawn while shots are aimed and hit.</summary>
    public ManagedRandom Random { get; }

    /// <summary>Where the tower stands.</summary>
    public int RoadDistance { get; set; }

    public PowerMeter PowerMeter { get; } = new();
    public int Usn => data.Usn;
    public int RandomSeed => data.RandomSeed;
    public SharedGameData SharedData => shared;

    public RoadSyncData GetSyncData() => data;

    public bool IsHostMode() => shared.HostMode;

    public TeamType GetTeam() => Upper.Team;

    /// <summary>
    /// Adds a mob, which joins the others after the next update. With the interval, mobs that come in one step enter at least
    /// 100 ticks apart.
    /// </summary>
    public MobData AddMob(int snMob, MobSyncData mobSyncData, bool addIntervalDelay)
    {
        if (addIntervalDelay && newMobs.Count > 0)
            mobSyncData.ActiveTick = Math.Max(mobSyncData.ActiveTick, newMobMaxActiveTick + MobIntervalTick);

        data.Mobs.Add(snMob, mobSyncData);
        var mob = TakeMob(snMob, mobSyncData);
        newMobs.Add(mob);
        newMobMaxActiveTick = Math.Max(newMobMaxActiveTick, mob.ActiveTick);
        return mob;
    }

    /// <summary>None for a mob that was only just added.</summary>
    public MobData? GetMobs(int key) => mobs.GetValueOrDefault(key);

    /// <summary>All mobs by serial, also those that have not entered or have ended lately.</summary>
    public ReadOnlySpan<MobData> GetMobDataEnumerable() => mobs.Values;

    /// <summary>Whether somebody still comes. Those who stand don't: players whose units don't reach them would wait for ever.</summary>
    /// <param name="excludeCondition">Mobs that don't count, either.</param>
    public bool HasAliveMob(Func<MobData, bool>? excludeCondition = null)
    {
        foreach (var mob in mobs.Values)
        {
            if (
                mob is { Hp: >= 1, MobState: MobState.Normal or MobState.TowerAttackCasting }
                && (excludeCondition == null || !excludeCondition(mob))
                && !mob.IsStanding()
            )
                return true;
        }

        return false;
    }

    /// <summary>Calls off mobs that enter too late for anybody to have seen them coming.</summary>
    public void RemoveMobsNotActivated(MobCreateType mobCreateType)
    {
        foreach (var (sn, record) in data.Mobs)
        {
            if (record.ActiveTick >= shared.Tick + CancelLimitTick && record.CreateType == (int)mobCreateType)
                RequestRemove(sn);
        }
    }

    public void RemoveMobsNotActivated(int tick)
    {
        tick = Math.Max(shared.Tick + CancelLimitTick, tick);
        foreach (var (sn, record) in data.Mobs)
        {
            if (record.ActiveTick >= tick)
                RequestRemove(sn);
        }
    }

    public IEnumerable<MobSyncData> GetMobsNotActivated(int tick)
    {
        foreach (var record in data.Mobs.Values)
        {
            if (record.ActiveTick >= tick)
                yield return record;
        }
    }

    /// <summary>Follows the record after a rule wrote mobs straight into it.</summary>
    public void OnChangeMobsSyncData()
    {
        foreach (var (sn, record) in data.Mobs)
        {
            if (mobs.TryGetValue(sn, out var mob))
                mob.OnChangeSyncData();
            else if (FindNewMob(sn) == null)
                mobs.Add(sn, new MobData(sn, record, shared, this));
        }

        foreach (var mob in mobs.Values)
        {
            if (!data.Mobs.ContainsKey(mob.SnMob))
                Drop(mob);
        }
    }

    /// <summary>How well the side keeps up, and how far the first mob has come.</summary>
    public (float Balance, float Progress) GetBalance()
    {
        var first = 0;
        foreach (var mob in mobs.Values)
        {
            if (mob.IsValidFireTarget())
                first = Math.Max(first, mob.Pos);
        }

        var progress = (float)first / shared.MaxPos;
        return (PowerMeter.GetFusionBalance(progress, shared.Tick, PowerMeter.DefaultCheckScope), progress);
    }

    public void Update()
    {
        if (lastUpdateTick >= shared.Tick)
            return;

        foreach (var mob in mobs.Values)
            mob.Update();
        // The rules are done with what they read in the last step.
        mobs.ForgetReaders();
        localObstacles.ForgetReaders();
        if (shared.HostMode)
            RemoveMobs();

        foreach (var mob in newMobs)
            mobs.Add(mob.SnMob, mob);
        newMobs.Clear();
        newMobMaxActiveTick = 0;
        lastUpdateTick = shared.Tick;
    }

    public void OnDataMerged(RoadDiffData diff)
    {
        foreach (var sn in diff.MobsInsert.Keys)
        {
            if (mobs.TryGetValue(sn, out var replaced))
                Drop(replaced);
            mobs.Add(sn, new MobData(sn, data.Mobs[sn], shared, this));
        }

        foreach (var (sn, mobDiff) in diff.MobsUpdate)
            mobs[sn].OnDataMerged(mobDiff);
        foreach (var sn in diff.MobsDelete)
        {
            if (mobs.TryGetValue(sn, out var mob))
                Drop(mob);
        }

        if (diff.RandomUseCnt != 0)
            Random.Sync(data.RandomSeed, data.RandomUseCnt, Upper.Upper.Upper.Tick);
        OnSynced?.Invoke(this, diff);
    }

    public void SaveLocalDataToSyncData(RoadSyncData syncData)
    {
        foreach (var mob in mobs.Values)
            mob.SaveLocalDataToSyncData(syncData.Mobs[mob.SnMob]);
        foreach (var mob in newMobs)
            mob.SaveLocalDataToSyncData(syncData.Mobs[mob.SnMob]);
        syncData.RandomUseCnt = Random.UseCount;
        SaveObstacles(syncData);
        SaveBuffs(syncData);
    }

    private MobData? FindNewMob(int sn)
    {
        foreach (var mob in newMobs)
        {
            if (mob.SnMob == sn)
                return mob;
        }

        return null;
    }

    private void RequestRemove(int sn)
    {
        if (!requestRemoveMobs.Contains(sn))
            requestRemoveMobs.Add(sn);
    }

    private void RemoveMobs()
    {
        foreach (var sn in requestRemoveMobs)
        {
            data.Mobs.Remove(sn);
            if (mobs.TryGetValue(sn, out var mob))
                Drop(mob);
            else if (FindNewMob(sn) is { } added)
            {
                added.Dispose();
                newMobs.Remove(added);
            }
        }

        requestRemoveMobs.Clear();
        for (var i = mobs.Count - 1; i >= 0; i--)
        {
            var mob = mobs.ValueAt(i);
            if (mob.ExpireTick < 1 || mob.ExpireTick + MobRemoveDelay > shared.Tick)
                continue;

            data.Mobs.Remove(mob.SnMob);
            Drop(mob);
            ReturnMob(mob);
        }
    }

    private MobData TakeMob(int sn, MobSyncData record)
    {
        if (!spentMobs.TryPop(out var mob))
            return new MobData(sn, record, shared, this);

        mob.Begin(sn, record);
        return mob;
    }

    /// <summary>Takes back a mob of the host, where no view shows it any longer. What a boss set up stays with its object.</summary>
    private void ReturnMob(MobData mob)
    {
        if (mob.GetSpecialLogic() == null)
            spentMobs.Push(mob);
    }

    private void Drop(MobData mob)
    {
        mob.Dispose();
        mobs.Remove(mob.SnMob);
    }
}
