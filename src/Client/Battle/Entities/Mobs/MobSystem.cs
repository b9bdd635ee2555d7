namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Places the mobs of both roads, frame by frame, and shows what bosses do.</summary>
public class MobSystem : IHRSystem
{
    public IReadOnlyList<MobEntity> GetMobEntities => throw new NotImplementedException();

    public Observable<MobEntity> OnRemoveObservable => throw new NotImplementedException();

    public void OnTick(int tick) => throw new NotImplementedException();

    public void OnDisconnect() => throw new NotImplementedException();

    public void Add(MobEntity mobEntity) => throw new NotImplementedException();

    public void Remove(MobEntity mobEntity) => throw new NotImplementedException();

    /// <summary>The mob is gone before its view was there.</summary>
    public void AddSkipMobSn(int mobSn) => throw new NotImplementedException();

    public MobEntity? Find(int mobSn) => throw new NotImplementedException();

    public MobEntity? Find(MobType mobType) => throw new NotImplementedException();

    public MobEntity? FindByUsn(int usn) => throw new NotImplementedException();

    public MobEntity? GetBossMobEntity(FactionType faction) => throw new NotImplementedException();

    public void OnConsumed(MobEntity boss, FactionType faction) => throw new NotImplementedException();

    public void OnRedStarSpawnMob(MobEntity redStar, int index, int shotTick, int spawnActiveTick, FactionType faction) =>
        throw new NotImplementedException();

    public void BossSkillEnd(FactionType faction) => throw new NotImplementedException();

    public void OnBossDied(MobEntity boss) => throw new NotImplementedException();
}
