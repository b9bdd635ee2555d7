namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Runs the mobs of both roads, frame by frame: all are ticked, then bosses are moved apart, then all are placed.</summary>
public partial class MobSystem(IWorldObserver worldObserver, VFXSystem? vfxSystem = null) : IHRSystem
{
    private readonly List<MobEntity> mobEntities = [];
    private readonly Dictionary<int, MobEntity> mobEntityMap = [];
    private readonly List<(MobEntity Mob, int Sn)> removeList = [];
    private readonly List<int> skipMobSnList = [];
    private readonly FactionInstance<RoadViewData> roadViewData = new();
    private readonly Subject<MobEntity> onRemove = new();

    public IReadOnlyList<MobEntity> GetMobEntities => mobEntities;

    public Observable<MobEntity> OnRemoveObservable => onRemove;

    public void OnTick(int tick)
    {
        RemoveEnded();
        for (var i = 0; i < mobEntities.Count; i++)
            Tick(mobEntities[i], tick);

        if (worldObserver.RuleType != RuleType.Push)
            HrLogger.Guard(-76514, this, static system => system.SpaceBosses());

        var delta = Stage.Current.Time.Delta;
        for (var i = 0; i < mobEntities.Count; i++)
            Place(mobEntities[i], tick, delta);
    }

    public void OnDisconnect()
    {
        foreach (var mob in mobEntities.ToArray())
            mob.End();
        mobEntities.Clear();
        mobEntityMap.Clear();
        removeList.Clear();
        bosses.Clear();
        skipMobSnList.Clear();
    }

    /// <summary>One whose mob was gone before it was made ends at once.</summary>
    public void Add(MobEntity mobEntity)
    {
        var sn = mobEntity.MobSn;
        if (skipMobSnList.Remove(sn))
        {
            HrLogger.d($"이미 지워진 몹을 생성하려 함... {sn}, Boss:{mobEntity.IsBoss}");
            mobEntity.End();
            return;
        }

        mobEntities.Add(mobEntity);
        mobEntityMap.Add(sn, mobEntity);
        AddToBosses(mobEntity);
    }

    /// <summary>It has ended. It keeps its place until the next tick, so that lists that are being walked stay as they are.</summary>
    public void Remove(MobEntity mobEntity)
    {
        bosses.Remove(mobEntity); // a new boss may take its object over at once
        foreach (var (sn, mob) in mobEntityMap)
            if (mob == mobEntity)
            {
                removeList.Add((mob, sn));
                bossSpawnMobSn.Get(mob.Faction).Remove(sn);
                break;
            }

        onRemove.OnNext(mobEntity);
    }

    /// <summary>The mob is gone before its view was there.</summary>
    public void AddSkipMobSn(int mobSn) => skipMobSnList.Add(mobSn);

    public MobEntity? Find(int mobSn) => mobEntityMap.GetValueOrDefault(mobSn);

    public MobEntity? Find(MobType mobType)
    {
        foreach (var mob in mobEntities)
            if (mob.MobData?.ConstMob.MobType == mobType)
                return mob;

        return null;
    }

    public MobEntity? FindLivingBoss()
    {
        foreach (var mob in mobEntities)
            if (mob is { IsBoss: true, Hp: > 0 })
                return mob;

        return null;
    }

    /// <summary>Whether a boss that walked by this tick is still to be seen. The dead stay in the model for a while.</summary>
    public bool HasBossOf(int tick)
    {
        foreach (var mob in mobEntities)
            if (mob is { IsBoss: true, Object.IsActive: true } && mob.ActiveTick <= tick)
                return true;

        return false;
    }

    public MobEntity? FindByUsn(int usn)
    {
        foreach (var mob in mobEntities)
            if (mob.Usn == usn)
                return mob;

        return null;
    }

    private void RemoveEnded()
    {
        foreach (var (mob, sn) in removeList)
        {
            mobEntityMap.Remove(sn);
            mobEntities.Remove(mob);
        }

        removeList.Clear();
    }

    private static void Tick(MobEntity mob, int tick)
    {
        try
        {
            mob.Tick(tick);
        }
        catch (Exception e)
        {
            HrLogger.e($"-76513|Failed to Update Mob - mob_sn:{mob.MobSn}, {e}");
        }
    }

    private void Place(MobEntity mob, int tick, float delta)
    {
        try
        {
            var road = roadViewData.Get(mob.Faction);
            if (road is null)
                roadViewData.Set(mob.Faction, road = worldObserver.GetRoadViewData(mob.Faction));
            if (road is null)
                return;

            mob.PositionController!.SetPosition(tick, mob, delta, road);
            mob.Rotate();
        }
        catch (Exception e)
        {
            HrLogger.e($"-76515|Failed to set position to mob - mob_sn:{mob.MobSn}, {e}");
        }
    }
}
