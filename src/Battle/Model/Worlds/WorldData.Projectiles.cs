namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What is in flight: shots of units at mobs, which host and clients fire alike, and projectiles that the host throws at
/// units, which clients learn from the record.
/// </summary>
public sealed partial class WorldData
{
    private readonly FastSortedList<long, ProjectileLocalData> localProjs = new();
    private readonly FastSortedList<long, ProjectileLocalData> hostLocalProjs = new();
    private readonly Stack<ProjectileLocalData> spentProjs = new();
    private readonly Stack<ProjectileLocalData> spentHostProjs = new();
    private int lastSnProj;
    private int lastHostSnProj;

    public delegate void ProjNewDelegate(ProjectileLocalData projectile);

    public event ProjNewDelegate? OnProjNew;
    public event ProjNewDelegate? OnHostProjNew;

    /// <summary>Projectiles that a shield sent on to another unit; thrown and cleared within the step.</summary>
    public List<ProjectileLocalData> RicochetHostProjs { get; } = [];

    public int GetNewSnProj() => ++lastSnProj;

    /// <summary>A shot for the caller to fill in completely. It may have been another one before.</summary>
    public ProjectileLocalData TakeProjectile(ConstProjectile constProj)
    {
        if (!spentProjs.TryPop(out var projectile))
            return new ProjectileLocalData { ConstProj = constProj };

        projectile.ConstProj = constProj;
        projectile.EnchantList.Clear();
        return projectile;
    }

    /// <summary>Takes a shot back after its hit. Where views were told of it, they may keep it.</summary>
    public void ReturnProjectile(ProjectileLocalData projectile)
    {
        if (OnProjNew == null)
            spentProjs.Push(projectile);
    }

    /// <summary>Sends a shot on its way.</summary>
    public void PushProjectile(ProjectileLocalData projectile)
    {
        localProjs.Add(projectile.GetSortKey(), projectile);
        OnProjNew?.Invoke(projectile);
    }

    /// <summary>The next shot that hit before this tick; one that hits at this very tick waits for the next step.</summary>
    public ProjectileLocalData? PopProjectile(int currentTick) => Pop(localProjs, ProjectileLocalData.TimeToSortKey(currentTick) + 1);

    /// <summary>Throws a projectile at a unit or a cell. Only the host does so.</summary>
    public void PushHostProjectile(HostProjSyncData projectile)
    {
        var sn = ++lastHostSnProj;
        data.HostProjs.Add(sn, projectile);
        EnqueueHostProj(sn, projectile);
    }

    public void PushHostProjectile(
        int cellIndex,
        bool fromOpponent,
        int target,
        int shotTick,
        int durationTick,
        int foreNoticeTick,
        TeamType attackerTeam,
        ConstProjectile constProjectile,
        int param = 0,
        bool ricochet = false,
        int debuffMobHeal = 0,
        bool atPlace = false
    ) =>
        PushHostProjectile(
            new HostProjSyncData
            {
                CellIndex = cellIndex,
                FromOpponent = fromOpponent ? 1 : 0,
                Target = target,
                ShotTick = shotTick,
                HitTick = shotTick + durationTick,
                ForeNoticeTick = foreNoticeTick,
                AttackerTeam = (int)attackerTeam,
                ConstProjKey = constProjectile.Key(),
                Param = param,
                Ricochet = ricochet ? 1 : 0,
                DebuffMobHeal = debuffMobHeal,
                AtPlace = atPlace ? 1 : 0,
            }
        );

    /// <summary>The next thrown projectile that hits by this tick.</summary>
    public ProjectileLocalData? PopHostProj(int currentTick)
    {
        var projectile = Pop(hostLocalProjs, ProjectileLocalData.TimeToSortKey(currentTick + 1));
        if (projectile != null && shared.HostMode)
            data.HostProjs.Remove(projectile.Sn);

        return projectile;
    }

    /// <summary>Takes a thrown projectile back after its hit, unless a shield sends it on or views were told of it.</summary>
    public void ReturnHostProjectile(ProjectileLocalData projectile)
    {
        if (OnHostProjNew == null && !RicochetHostProjs.Contains(projectile))
            spentHostProjs.Push(projectile);
    }

    /// <summary>Around the attacks of a step: their many shots are sorted once.</summary>
    public void PreProcessAttack() => localProjs.LockSort = true;

    public void PostProcessAttack() => localProjs.LockSort = false;

    private static ProjectileLocalData? Pop(FastSortedList<long, ProjectileLocalData> queue, long keyLimit)
    {
        if (queue.Count == 0 || queue.KeyAt(0) >= keyLimit)
            return null;

        var projectile = queue.ValueAt(0);
        queue.RemoveAt(0);
        return projectile;
    }

    private void EnqueueHostProj(int sn, HostProjSyncData record)
    {
        spentHostProjs.TryPop(out var old);
        var projectile = ProjectileLocalData.Create(sn, record, old);
        hostLocalProjs.Add(projectile.GetSortKey(), projectile);
        OnHostProjNew?.Invoke(projectile);
    }

    private void LoadProjectiles()
    {
        foreach (var (sn, projectile) in data.HostProjs)
        {
            EnqueueHostProj(sn, projectile);
            lastHostSnProj = Math.Max(lastHostSnProj, sn);
        }

        lastSnProj = data.LastSnProj;
        foreach (var (sn, projectile) in data.Projectiles)
        {
            var local = ProjectileLocalData.Create(sn, projectile);
            localProjs.Add(local.GetSortKey(), local);
        }
    }

    /// <summary>Clients fire the units' shots themselves; only what the host throws comes from outside.</summary>
    private void MergeProjectiles(WorldDiffData diff)
    {
        foreach (var (sn, projectile) in diff.HostProjsInsert)
            EnqueueHostProj(sn, projectile);
    }

    private void SaveProjectiles(WorldSyncData syncData)
    {
        syncData.LastSnProj = lastSnProj;
        syncData.Projectiles.Clear();
        for (var i = 0; i < localProjs.Count; i++)
            syncData.Projectiles.Add(localProjs.ValueAt(i).Sn, localProjs.ValueAt(i).ToSyncData());
    }
}
