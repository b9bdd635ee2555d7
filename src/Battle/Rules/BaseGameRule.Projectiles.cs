namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What happens when a projectile arrives, by what it aims at and what it covers.</summary>
public abstract partial class BaseGameRule
{
    private readonly List<int> hitMobs = [];

    /// <summary>Resolves all that arrives by now: first what the host threw at units, then the shots of units.</summary>
    protected void ProcessProjectile(PlayerData player, MobSelector mobSelector, int currentTick)
    {
        while (player.World.PopHostProj(currentTick) is { } thrown)
            ProcessProjectile(player, thrown, mobSelector, currentTick, true);
        while (player.World.PopProjectile(currentTick) is { } shot)
            ProcessProjectile(player, shot, mobSelector, currentTick, false);
    }

    /// <summary>Throws on what shields sent back.</summary>
    protected void ProcessRicochetHostProj(PlayerData player)
    {
        if (player.World.RicochetHostProjs.Count > 0)
            throw new NotImplementedException();
    }

    /// <summary>Serial of the unit that now stands where a projectile was fired; 0 for none.</summary>
    protected virtual int GetAtkUnitUsn(PlayerData player, ProjectileLocalData projectile) =>
        player.World.Board.GetCells(projectile.CellIndex)?.Usn ?? 0;

    /// <param name="player">Whose board and road are hit.</param>
    /// <param name="projectile">The projectile.</param>
    /// <param name="mobSelector">The mobs in reach.</param>
    /// <param name="currentTick">The current tick.</param>
    /// <param name="hostProj">The host threw it, so a shield may send it on.</param>
    private void ProcessProjectile(
        PlayerData player,
        ProjectileLocalData projectile,
        MobSelector mobSelector,
        int currentTick,
        bool hostProj
    )
    {
        var constProj = projectile.ConstProj;
        if (constProj.DamageAreaType == DamageAreaType.InstallObstacle)
            throw new NotImplementedException();

        var atkUsn = GetAtkUnitUsn(player, projectile);
        switch (constProj.TargetType)
        {
            case TargetType.Cell:
                throw new NotImplementedException();
            case TargetType.Pos when constProj.DamageAreaType is DamageAreaType.MobAll or DamageAreaType.PosArea:
                throw new NotImplementedException();
            case TargetType.Mob:
                if (FindMob(player.World, projectile.Target) is { } mob)
                    HitMobs(player, projectile, mobSelector, mob, atkUsn);
                break;
            case TargetType.Pos:
                LogInvalidPair(projectile);
                break;
            default:
                HostLogger.Log(LogLevel.Error, $"미구현 TargetType:DamageAreaType ({constProj.TargetType}:{constProj.DamageAreaType})");
                break;
        }
    }

    private void HitMobs(PlayerData player, ProjectileLocalData projectile, MobSelector mobSelector, MobData mob, int atkUsn)
    {
        switch (projectile.ConstProj.DamageAreaType)
        {
            case DamageAreaType.MobSingle:
                MobAttacked(player, mob, projectile, mobSelector, atkUsn, 0);
                break;
            case DamageAreaType.MobArea:
            case DamageAreaType.MobChain:
            case DamageAreaType.MobAll:
            case DamageAreaType.MobAllInRange:
                throw new NotImplementedException();
            default:
                LogInvalidPair(projectile);
                break;
        }
    }

    private static void LogInvalidPair(ProjectileLocalData projectile) =>
        HostLogger.Log(
            LogLevel.Error,
            $"Invalid Projectile TargetType:DamageAreaType ({projectile.ConstProj.TargetType}:{projectile.ConstProj.DamageAreaType})"
        );
}
