namespace Vorn.Tiel.HostRender.System;

using global::System;
using R3;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Steps the projectiles of both sides, also after the battle's end.</summary>
public class ProjectileSystem : IHRSystem, IDisposable
{
    /// <summary>Projectiles with a number, as they are made.</summary>
    public Observable<ProjectileEntity> OnProjectileCreated => throw new NotImplementedException();

    public void Add(ProjectileEntity projEntity) => throw new NotImplementedException();

    /// <summary>Its object is still being made.</summary>
    public void Reserve(int sn, FactionType faction) => throw new NotImplementedException();

    public bool IsReserved(int sn, FactionType faction) => throw new NotImplementedException();

    public ProjectileEntity? FindProjectile(int sn, FactionType faction) => throw new NotImplementedException();

    public void Remove(ProjectileEntity projEntity) => throw new NotImplementedException();

    /// <summary>Takes back one that was made ahead of a shot that won't come.</summary>
    public void Remove(int projSn, FactionType faction) => throw new NotImplementedException();

    public void OnTick(int tick) => throw new NotImplementedException();

    public void OnDisconnect() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
