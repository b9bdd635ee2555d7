namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Makes projectiles and keeps those that have ended, within the limit of the quality settings.</summary>
public partial class ProjectileFactory(
    TableFacade tableFacade,
    IWorldObserver worldObserver,
    ITickObserver tickObserver,
    EntityRoot entityRoot,
    PerformanceSetting performanceSetting
) : AssetFactoryBase
{
    private readonly TableProj table = tableFacade.GetTableMap().GetTable<TableProj>();
    private readonly Dictionary<string, Queue<ProjectileEntity>> caches = [];

    /// <summary>Projectiles that fly.</summary>
    public int ProjCount => entityRoot.ProjectileRoot.Transform.ChildCount - CacheCount;

    /// <summary>Projectiles that wait.</summary>
    public int CacheCount { get; private set; }

    public int MaxProjCount => performanceSetting.MaxProjCount;

    /// <summary>Whether units may have more.</summary>
    public bool CanCreateProjectile => ProjCount < MaxProjCount;

    /// <summary>Lets so many of a kind wait before the battle needs them.</summary>
    public async Task<bool> PreLoad(int projId, int count)
    {
        if (table.GetValue(projId, false) is not { } row)
        {
            HrLogger.e($"-76038|TableProj 검색 실패 (id :{projId})");
            return false;
        }

        if (row.rid_prefab.Length == 0)
        {
            HrLogger.w($"TableProj rid_prefab 이 null string (id :{projId})");
            return false;
        }

        try
        {
            for (; count > 0; count--)
            {
                if (await Make(row.rid_prefab) is not { } projectile)
                {
                    HrLogger.e($"-76039|Projectile Prefab 로딩 실패 (assetName:{row.rid_prefab})");
                    return false;
                }

                SetCache(projectile);
            }

            return true;
        }
        catch (Exception e)
        {
            HrLogger.e($"-76040|프로젝타일 로딩 실패 : {e}");
            return false;
        }
    }

    public void SetCache(ProjectileEntity proj)
    {
        if (!caches.TryGetValue(proj.AssetName, out var queue))
            caches.Add(proj.AssetName, queue = []);
        queue.Enqueue(proj);
        CacheCount++;
    }

    /// <summary>The one that has waited longest, or none.</summary>
    public ProjectileEntity? GetCache(string assetName)
    {
        if (!FXSetting.UseProjPooling || !caches.TryGetValue(assetName, out var queue) || !queue.TryDequeue(out var projectile))
            return null;

        CacheCount--;
        projectile.ForgetNumbers();
        return projectile;
    }

    public Task<ProjectileEntity?> GetProjectileFromTable(int projId, bool ignoreMaxProj)
    {
        if (table.GetValue(projId, false) is { } row)
            return row.rid_prefab.Length == 0
                ? Task.FromResult<ProjectileEntity?>(null)
                : GetProjectileFromAssetName(row.rid_prefab, ignoreMaxProj);

        HrLogger.e($"-76041|TableProj 검색 실패 (id :{projId})");
        return Task.FromResult<ProjectileEntity?>(null);
    }

    /// <summary>None when too many fly already, unless that doesn't matter.</summary>
    public async Task<ProjectileEntity?> GetProjectileFromAssetName(string assetName, bool ignoreMaxProj)
    {
        if (!ignoreMaxProj && MaxProjCount < ProjCount)
            return null;

        if (GetCache(assetName) is { } waiting)
            return waiting;

        var made = await Make(assetName);
        if (made == null)
            HrLogger.e($"-76042|Projectile Prefab 로딩 실패 (assetName:{assetName})");
        return made;
    }

    public void AddProjectileToSystem(ProjectileEntity proj)
    {
        worldObserver.ProjectileSystem.Add(proj);
        proj.NewTick = tickObserver.Tick;
    }

    protected override void OnInstantiate(SceneObject made)
    {
        base.OnInstantiate(made);
        if (made.GetComponent<ProjectileEntity>() is { } projectile)
            projectile
                .OnEndEvent.Subscribe(e => worldObserver.ProjectileSystem.Remove((ProjectileEntity)e.Behaviour))
                .DisposeOnDestroy(projectile);
    }

    protected override void OnDisposed()
    {
        base.OnDisposed();
        caches.Clear();
        CacheCount = 0;
    }

    private async Task<ProjectileEntity?> Make(string assetName)
    {
        var made = await CreateInternal<ProjectileEntity>(assetName, entityRoot.ProjectileRoot.Transform);
        if (made == null)
            return null;

        made.AssetName = assetName;
        made.Object.SetActive(false);
        return made;
    }
}
