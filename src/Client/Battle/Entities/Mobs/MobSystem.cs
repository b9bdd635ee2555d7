namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Places the mobs of both roads, frame by frame, and shows what bosses do.</summary>
public class MobSystem : IHRSystem
{
    private readonly List<MobEntity> mobEntities = [];
    private readonly Dictionary<int, MobEntity> mobsBySn = [];
    private readonly Subject<MobEntity> onRemove = new();

    public IReadOnlyList<MobEntity> GetMobEntities => mobEntities;

    public Observable<MobEntity> OnRemoveObservable => onRemove;

    public void OnTick(int tick)
    {
        for (int i = mobEntities.Count - 1; i >= 0; i--)
        {
            var mob = mobEntities[i];
            mob.Tick(tick);
            if (!mob.Valid())
                Remove(mob);
        }
    }

    public void OnDisconnect()
    {
        while (mobEntities.Count > 0)
            Remove(mobEntities[^1]);
    }

    public void Add(MobEntity mobEntity)
    {
        mobEntities.Add(mobEntity);
        mobsBySn[mobEntity.MobSn] = mobEntity;
    }

    public void Remove(MobEntity mobEntity)
    {
        if (!mobEntities.Remove(mobEntity))
            return;

        mobsBySn.Remove(mobEntity.MobSn);
        onRemove.OnNext(mobEntity);
        mobEntity.Leave();
    }

    /// <summary>The mob is gone before its view was there.</summary>
    public void AddSkipMobSn(int mobSn) => throw new NotImplementedException();

    public MobEntity? Find(int mobSn) => mobsBySn.GetValueOrDefault(mobSn);

    public MobEntity? Find(MobType mobType) => mobEntities.Find(mob => mob.MobData?.ConstMob.MobType == mobType);

    public MobEntity? FindByUsn(int usn)
    {
        foreach (var mob in mobEntities)
            if (mob.Usn == usn)
                return mob;

        return null;
    }

    public MobEntity? GetBossMobEntity(FactionType faction)
    {
        foreach (var mob in mobEntities)
            if (mob.IsBoss && mob.Faction == faction)
                return mob;

        return null;
    }

    public void OnConsumed(MobEntity boss, FactionType faction) => throw new NotImplementedException();

    public void OnRedStarSpawnMob(MobEntity redStar, int index, int shotTick, int spawnActiveTick, FactionType faction) =>
        throw new NotImplementedException();

    public void BossSkillEnd(FactionType faction) => throw new NotImplementedException();

    public void OnBossDied(MobEntity boss) => throw new NotImplementedException();
}
