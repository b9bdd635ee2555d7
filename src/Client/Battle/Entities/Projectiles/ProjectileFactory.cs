namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using global::System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>Makes projectiles and keeps those that have ended, within the limit of the quality settings.</summary>
public class ProjectileFactory(
    TableFacade tableFacade,
    ProjectileSystem projectileSystem,
    EntityRoot entityRoot,
    IWorldObserver worldObserver
) : AssetFactoryBase
{
    private readonly TableProj table = tableFacade.GetTableMap().GetTable<TableProj>();
    private readonly Dictionary<string, Queue<ProjectileEntity>> caches = [];

    /// <summary>Projectiles that fly.</summary>
    public int ProjCount => entityRoot.ProjectileRoot.Transform.ChildCount - CacheCount;

    /// <summary>Projectiles that wait.</summary>
    public int CacheCount { get; private set; }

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
    ) => Create(projId, projSn, refSn, hitTick, createTick, target, faction).FireAndForget();

    /// <summary>A projectile that the rules fire outside of a unit's attack.</summary>
    public void CreateHostProj(ProjectileLocalData projLocalData, int sn, int shotTick, int target, FactionType faction) =>
        ShootHostProj(projLocalData, sn, shotTick, target, faction).FireAndForget();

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
    public async Task<ProjectileEntity?> CreateProjectileWithTick(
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
    )
    {
        if (await Create(projId, 0, 0, hitTick, 0, 0, faction) is not { } projectile)
            return null;

        int start = Math.Max(shotTick, worldObserver.TickValue.CurrentValue);
        projectile.Shoot(startPosition, endPosition, start, hitTick, foreNoticeTick, followTarget, target, 0);
        return projectile;
    }

    public Task<bool> PreLoad(int projId, int count) => throw new NotImplementedException();

    public void SetCache(ProjectileEntity proj)
    {
        if (!caches.TryGetValue(proj.AssetName, out var queue))
            caches.Add(proj.AssetName, queue = []);
        queue.Enqueue(proj);
        CacheCount++;
    }

    protected override void OnInstantiate(SceneObject made) =>
        made.GetComponent<ProjectileEntity>()?.OnEndEvent.Subscribe(e => SetCache((ProjectileEntity)e.Behaviour));

    private async Task<ProjectileEntity?> Create(
        int projId,
        int projSn,
        int refSn,
        int hitTick,
        int createTick,
        int target,
        FactionType faction
    )
    {
        if (table.GetValue(projId, false) is not { } row)
            return null;

        if (projSn != 0)
            projectileSystem.Reserve(projSn, faction);
        ProjectileEntity? projectile = null;
        if (caches.TryGetValue(row.rid_prefab, out var queue) && queue.TryDequeue(out projectile))
            CacheCount--;
        projectile ??= await CreateInternal<ProjectileEntity>(row.rid_prefab, entityRoot.ProjectileRoot.Transform);
        if (projectile == null)
            return null;

        projectile.Object.SetActive(false);
        projectile.AssetName = row.rid_prefab;
        projectile.Setup(projId, projSn, refSn, hitTick, createTick, target, faction);
        projectileSystem.Add(projectile);
        return projectile;
    }

    private async Task ShootHostProj(ProjectileLocalData data, int sn, int shotTick, int target, FactionType faction)
    {
        var source = worldObserver.FindCell(data.CellIndex, faction);
        if (source == null || await Create(data.ConstProj.IdProj, sn, 0, data.HitTick, 0, target, faction) is not { } projectile)
            return;

        var start = source.UnitEntity?.GetAnchorNode(AnchorType.Shoot, 0).Transform.Position ?? source.Position;
        var constProj = data.ConstProj;
        projectile.Shoot(
            start,
            constProj.TargetType,
            constProj.TargetType,
            data.FromOpponent,
            target,
            shotTick,
            data.HitTick,
            constProj.ProjectileSpeed,
            data.ForeNoticeTick,
            worldObserver,
            0
        );
        source.UnitEntity?.OnShootHostProjectile(constProj, target, data.FromOpponent);
    }
}
