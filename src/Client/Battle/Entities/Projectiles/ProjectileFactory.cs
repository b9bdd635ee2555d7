namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Platform;

/// <summary>Makes projectiles and keeps those that have ended, within the limit of the quality settings.</summary>
public class ProjectileFactory : AssetFactoryBase
{
    /// <summary>Projectiles that fly.</summary>
    public int ProjCount => throw new NotImplementedException();

    /// <summary>Projectiles that wait.</summary>
    public int CacheCount => throw new NotImplementedException();

    /// <summary>A unit's projectile, made ahead of its shot.</summary>
    public void CreateProj(
        int projId,
        int projSn,
        int refSn,
        int hitTick,
        int createTick,
        int damageArea,
        int target,
        FactionType faction
    ) => throw new NotImplementedException();

    /// <summary>A projectile that the rules fire outside of a unit's attack.</summary>
    public void CreateHostProj(ProjectileLocalData projLocalData, int sn, int shotTick, int target, FactionType faction) =>
        throw new NotImplementedException();

    /// <param name="speed">In metres a second.</param>
    public void CreateProjectileWithSpeed(
        int projId,
        string assetName,
        Vector3 startPosition,
        Vector3 endPosition,
        float speed,
        SceneObject? followTarget,
        SceneObject? target,
        FactionType faction
    ) => throw new NotImplementedException();

    public void CreateProjectileWithTick(
        int projId,
        string assetName,
        Vector3 startPosition,
        Vector3 endPosition,
        int shotTick,
        int hitTick,
        SceneObject? followTarget,
        SceneObject? target,
        FactionType faction
    ) => throw new NotImplementedException();

    /// <summary>The way of skills and of all that isn't a plain attack.</summary>
    public Task<ProjectileEntity?> CreateProjectileWithTick(
        int projId,
        Vector3 startPosition,
        Vector3 endPosition,
        int shotTick,
        int hitTick,
        int foreNoticeTick,
        SceneObject? followTarget,
        SceneObject? target,
        FactionType faction,
        bool ignoreMaxProj
    ) => throw new NotImplementedException();

    public Task<bool> PreLoad(int projId, int count) => throw new NotImplementedException();

    public void SetCache(ProjectileEntity proj) => throw new NotImplementedException();
}
