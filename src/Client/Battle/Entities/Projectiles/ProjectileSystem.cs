namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Steps the projectiles of both sides, also after the battle's end, and finds them by the numbers of the battle's model.</summary>
public class ProjectileSystem(ProjectileFactory factory) : IHRSystem, IDisposable
{
    /// <summary>By number; none where one is still being made.</summary>
    private readonly FactionCollection<Dictionary<int, ProjectileEntity?>> dicProjectile = new();
    private readonly List<ProjectileEntity> projEntities = [];
    private readonly List<ProjectileEntity> removeList = [];
    private readonly Subject<ProjectileEntity> onProjectileCreated = new();

    /// <summary>Projectiles with a number, as they are made.</summary>
    public Observable<ProjectileEntity> OnProjectileCreated => onProjectileCreated;

    public void Add(ProjectileEntity projEntity)
    {
        projEntities.Add(projEntity);
        if (projEntity.Sn <= 0)
            return;

        dicProjectile.Get(projEntity.Faction)[projEntity.Sn] = projEntity;
        onProjectileCreated.OnNext(projEntity);
    }

    /// <summary>Its object is still being made.</summary>
    public void Reserve(int sn, FactionType faction) => dicProjectile.Get(faction).TryAdd(sn, null);

    /// <summary>Whether it is there or being made.</summary>
    public bool IsReserved(int sn, FactionType faction) => dicProjectile.Get(faction).ContainsKey(sn);

    public ProjectileEntity? FindProjectile(int sn, FactionType faction) => dicProjectile.Get(faction).GetValueOrDefault(sn);

    /// <summary>It has ended, and leaves with the next tick.</summary>
    public void Remove(ProjectileEntity projEntity)
    {
        if (!removeList.Contains(projEntity))
            removeList.Add(projEntity);
    }

    /// <summary>Takes back one that was made ahead of a shot that won't come.</summary>
    public void Remove(int projSn, FactionType faction)
    {
        if (FindProjectile(projSn, faction) is not { } projectile)
            return;

        projectile.End();
        removeList.Remove(projectile);
        Forget(projectile);
    }

    public void OnTick(int tick)
    {
        for (var i = 0; i < projEntities.Count; i++)
        {
            var projectile = projEntities[i];
            Step(projectile, tick);
            if (projectile.UseTick && HasLostItsWay(projectile, tick))
                projectile.End();
        }

        foreach (var projectile in removeList)
            Forget(projectile);
        removeList.Clear();
    }

    public void OnDisconnect()
    {
        foreach (var projectile in projEntities)
            projectile.End();
        projEntities.Clear();
        foreach (var side in dicProjectile)
            side.Clear();
    }

    public void Dispose()
    {
        projEntities.Clear();
        foreach (var side in dicProjectile)
            side.Clear();
        factory.Dispose();
        onProjectileCreated.Dispose();
    }

    private static void Step(ProjectileEntity projectile, int tick)
    {
        switch (projectile.State)
        {
            case ProjectileEntity.ProjState.Active when projectile.UseTick:
                projectile.Tick(tick);
                break;
            case ProjectileEntity.ProjState.Active:
                projectile.DoUpdate(Stage.Current.Time.Delta);
                break;
            case ProjectileEntity.ProjState.Reached:
                projectile.Finish();
                break;
            case ProjectileEntity.ProjState.FinishSequence:
                projectile.SettleHit();
                break;
            case ProjectileEntity.ProjState.Finished:
                projectile.End();
                break;
        }
    }

    private static bool HasLostItsWay(ProjectileEntity projectile, int tick) =>
        (projectile.NewTick >= 1 && tick - projectile.NewTick > HostRenderConst.ProjectileExpireTick)
        || (projectile.HitTick >= 1 && tick - projectile.HitTick > HostRenderConst.ProjectileExpireTick);

    private void Forget(ProjectileEntity projectile)
    {
        projEntities.Remove(projectile);
        var side = dicProjectile.Get(projectile.Faction);
        if (projectile.Sn > 0 && side.GetValueOrDefault(projectile.Sn) == projectile)
            side.Remove(projectile.Sn);
        factory.SetCache(projectile);
    }
}
