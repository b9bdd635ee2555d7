namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Steps the projectiles of both sides, also after the battle's end.</summary>
public class ProjectileSystem : IHRSystem, IDisposable
{
    private readonly List<ProjectileEntity> projectiles = [];
    private readonly HashSet<(int Sn, FactionType Faction)> reserved = [];
    private readonly Subject<ProjectileEntity> onProjectileCreated = new();

    /// <summary>Projectiles with a number, as they are made.</summary>
    public Observable<ProjectileEntity> OnProjectileCreated => onProjectileCreated;

    public void Add(ProjectileEntity projEntity)
    {
        projectiles.Add(projEntity);
        if (projEntity.Sn != 0)
            onProjectileCreated.OnNext(projEntity);
    }

    /// <summary>Its object is still being made.</summary>
    public void Reserve(int sn, FactionType faction) => reserved.Add((sn, faction));

    public bool IsReserved(int sn, FactionType faction) => reserved.Contains((sn, faction));

    public ProjectileEntity? FindProjectile(int sn, FactionType faction)
    {
        if (sn != 0)
            for (int i = 0; i < projectiles.Count; i++)
                if (projectiles[i].Sn == sn && projectiles[i].Faction == faction)
                    return projectiles[i];

        return null;
    }

    public void Remove(ProjectileEntity projEntity)
    {
        reserved.Remove((projEntity.Sn, projEntity.Faction));
        if (projectiles.Remove(projEntity))
            projEntity.End();
    }

    /// <summary>Takes back one that was made ahead of a shot that won't come.</summary>
    public void Remove(int projSn, FactionType faction)
    {
        if (FindProjectile(projSn, faction) is { } projectile)
            Remove(projectile);
    }

    public void OnTick(int tick)
    {
        for (int i = projectiles.Count - 1; i >= 0; i--)
        {
            var projectile = projectiles[i];
            if (projectile.NewTick == 0)
                projectile.NewTick = tick;
            projectile.Tick(tick);
            if (projectile.State == ProjectileEntity.ProjState.Reached)
                projectile.Finish();
            if (
                projectile.State == ProjectileEntity.ProjState.Finished
                || tick - Math.Max(projectile.NewTick, projectile.HitTick) > HostRenderConst.ProjectileExpireTick
            )
                Remove(projectile);
        }
    }

    public void OnDisconnect()
    {
        while (projectiles.Count > 0)
            Remove(projectiles[^1]);
        reserved.Clear();
    }

    public void Dispose() => onProjectileCreated.OnCompleted();
}
