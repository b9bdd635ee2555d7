namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What happens when a projectile arrives, by what it aims at and what it covers.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>The target of a projectile that hits a whole board.</summary>
    protected const int AllUnits = -3;

    private const UnitAttackResult StoppedByShield = UnitAttackResult.Failed | UnitAttackResult.Shield;

    private readonly List<int> chainMobs = [];

    /// <summary>Resolves all that arrives by now: first what the host threw at units, then the shots of units.</summary>
    protected void ProcessProjectile(PlayerData player, MobSelector mobSelector, int currentTick)
    {
        while (player.World.PopHostProj(currentTick) is { } thrown)
        {
            ProcessProjectile(player, thrown, mobSelector, currentTick, true);
            player.World.ReturnHostProjectile(thrown);
        }

        while (player.World.PopProjectile(currentTick) is { } shot)
        {
            ProcessProjectile(player, shot, mobSelector, currentTick, false);
            player.World.ReturnProjectile(shot);
        }
    }

    /// <summary>Throws what shields stopped on to other units. It bounces once.</summary>
    protected void ProcessRicochetHostProj(PlayerData player)
    {
        var ricochets = player.World.RicochetHostProjs;
        if (ricochets.Count == 0)
            return;
        if (!HostMode)
            throw new LogicException("호스트 프로젝타일을 호스트가 아닌 곳에서 생성하려고 함", -75065);

        foreach (var stopped in ricochets)
            ThrowOn(player, stopped, ConstCommon.host_op_proj_default_duration, true);
        ricochets.Clear();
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
        {
            InstallObstacle(player, projectile, currentTick);
            return;
        }

        var atkUsn = GetAtkUnitUsn(player, projectile);
        switch (constProj.TargetType)
        {
            case TargetType.Cell when projectile.Target == AllUnits:
                foreach (var unit in player.World.Board.GetUnitEnumerable())
                    UnitAttacked(player, unit, projectile, hostProj);
                break;
            case TargetType.Cell:
                if (player.World.Board.GetCells(projectile.Target) is { } target)
                    UnitAttacked(player, target, projectile, hostProj);
                break;
            case TargetType.Pos:
                ProcessHitOnRoad(player, projectile, mobSelector, atkUsn);
                break;
            case TargetType.Mob:
                var mob = FindMob(player.World, projectile.Target);
                // What is thrown at all mobs reaches the others also if the first one has fallen meanwhile.
                if (mob != null || hostProj && constProj.DamageAreaType is DamageAreaType.MobAll or DamageAreaType.MobAllInRange)
                    ProcessHitOnMob(player, projectile, mobSelector, mob!, atkUsn);
                break;
            default:
                HostLogger.Log(LogLevel.Error, $"미구현 TargetType:DamageAreaType ({constProj.TargetType}:{constProj.DamageAreaType})");
                break;
        }
    }

    private void ProcessHitOnRoad(PlayerData player, ProjectileLocalData projectile, MobSelector mobSelector, int atkUsn)
    {
        switch (projectile.ConstProj.DamageAreaType)
        {
            case DamageAreaType.MobAll:
                HitActiveMobs(player, projectile, mobSelector, atkUsn);
                break;
            case DamageAreaType.PosArea:
                var area = projectile.ConstProj.DamageArea;
                HitRange(player, projectile, mobSelector, projectile.Target - area, projectile.Target + area, atkUsn);
                break;
            default:
                LogInvalidPair(projectile);
                break;
        }
    }

    private void ProcessHitOnMob(PlayerData player, ProjectileLocalData projectile, MobSelector mobSelector, MobData mob, int atkUsn)
    {
        var constProj = projectile.ConstProj;
        switch (constProj.DamageAreaType)
        {
            case DamageAreaType.MobSingle:
                MobAttacked(player, mob, projectile, mobSelector, atkUsn, 0);
                break;
            case DamageAreaType.MobArea:
                // The mob itself may have got out of the list of those around it.
                if (!HitRange(player, projectile, mobSelector, mob.Pos - constProj.DamageArea, mob.Pos + constProj.DamageArea, atkUsn))
                    MobAttacked(player, mob, projectile, mobSelector, atkUsn, 0);
                break;
            case DamageAreaType.MobChain:
                mobSelector.FindTargetMobsBehind(mob.SnMob, mob.Pos, projectile.Param, chainMobs);
                for (var i = 0; i < chainMobs.Count; i++)
                {
                    if (FindMob(player.World, chainMobs[i]) is { } link)
                        MobAttacked(player, link, projectile, mobSelector, atkUsn, i);
                }

                player.World.Road.MobChainAttacked(projectile.CellIndex, constProj.IdCard, chainMobs);
                break;
            case DamageAreaType.MobAll:
                HitActiveMobs(player, projectile, mobSelector, atkUsn);
                break;
            case DamageAreaType.MobAllInRange:
                var shooter = projectile.FromOpponent ? GetOpPlayer(player.IdUser) : player;
                var rangeType = constProj.GetConstCard().AttackRangeType;
                var (beginPos, endPos) = GetAttackRange(shooter?.IdUser ?? 0, projectile.CellIndex, rangeType);
                HitRange(player, projectile, mobSelector, beginPos, endPos, atkUsn);
                break;
            default:
                LogInvalidPair(projectile);
                break;
        }
    }

    private void HitActiveMobs(PlayerData player, ProjectileLocalData projectile, MobSelector mobSelector, int atkUsn)
    {
        foreach (var mob in mobSelector.GetActiveMobs())
            MobAttacked(player, mob, projectile, mobSelector, atkUsn, 0);
    }

    /// <returns>Whether the mob that the projectile was aimed at was among them.</returns>
    private bool HitRange(PlayerData player, ProjectileLocalData projectile, MobSelector mobSelector, int beginPos, int endPos, int atkUsn)
    {
        var hitTarget = false;
        foreach (var mob in mobSelector.FindRange(beginPos, endPos))
        {
            hitTarget |= mob.SnMob == projectile.Target;
            MobAttacked(player, mob, projectile, mobSelector, atkUsn, 0);
        }

        return hitTarget;
    }

    private void InstallObstacle(PlayerData player, ProjectileLocalData projectile, int currentTick)
    {
        var obstacle = projectile.ConstProj.ConstObstacle!;
        var pos = projectile.ConstProj.TargetType switch
        {
            TargetType.Pos => projectile.Target,
            TargetType.Mob => FindMob(player.World, projectile.Target) is { } mob ? mob.Pos + mob.ConstMob.BodyRadius : 0,
            var targetType => throw new ArgumentOutOfRangeException(nameof(projectile), targetType, null),
        };
        pos = Math.Min(RoadDistance - obstacle.InstallMaxOffset, pos + obstacle.InstallOffset);
        pos = Math.Max(obstacle.ObstacleType == ObstacleType.Wall ? ConstCommon.obstacle_wall_min_pos : 0, pos);
        var owner = projectile.FromOpponent ? GetOpPlayer(player.IdUser) ?? player : player;
        CreateObstacle(
            currentTick,
            player.IdUser,
            pos,
            obstacle.SearchDistance,
            projectile.Damage,
            obstacle,
            projectile.AttackerTeam,
            0,
            0,
            owner.IdUser
        );
    }

    private void UnitAttacked(PlayerData player, UnitData unit, ProjectileLocalData projectile, bool hostProj)
    {
        // Before the hit, which may change the answer.
        var misses =
            HostMode
            && hostProj
            && !projectile.AtPlace
            && !GameRuleHelper.IsHarmful(projectile.ConstProj)
            && !GameRuleHelper.CanTake(unit, projectile.ConstProj, CurrentTick);
        if (misses)
            ThrowOn(player, projectile, ConstCommon.host_proj_default_duration, projectile.Ricochet);

        var result = unit.Attacked(projectile.ConstProj, projectile.Damage, projectile.AttackerTeam != player.Team, projectile.Param);
        if (hostProj && !misses)
            OnUnitAttacked(player, projectile, result);
    }

    /// <summary>A rune of the attacker gives what a shield stopped a second chance.</summary>
    private void OnUnitAttacked(PlayerData player, ProjectileLocalData projectile, UnitAttackResult result)
    {
        if (!HostMode || projectile.Ricochet || (result & StoppedByShield) != StoppedByShield)
            return;

        var idCard = projectile.ConstProj.IdCard;
        if (
            GetAttackPlayer(player, projectile) is { } attacker
            && attacker.CardRunes.GetRuneValue(attacker.Deck.CardStats, idCard, RuneBuffKey.rune_sp_ricochet_shield, out var rate)
            && HostRandom.Next(0, 10000) < rate
        )
            player.World.RicochetHostProjs.Add(projectile);
    }

    private static void LogInvalidPair(ProjectileLocalData projectile) =>
        HostLogger.Log(
            LogLevel.Error,
            $"Invalid Projectile TargetType:DamageAreaType ({projectile.ConstProj.TargetType}:{projectile.ConstProj.DamageAreaType})"
        );
}
