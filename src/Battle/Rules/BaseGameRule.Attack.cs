namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Drives the attack cycle of the units: several aims and shots may fall into one step.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Slower shots are not booked on the mob they are aimed at: too much may happen until they hit.</summary>
    private const int MaxPreAttackCastingTick = 1499;

    private const int MultipleShotDelay = 50;
    private const int BehindShotDelay = 100;

    private readonly List<int> behindMobs = [];

    /// <summary>Catches the unit's attacks up with the current tick.</summary>
    /// <param name="player">Whose unit it is.</param>
    /// <param name="world">Whose mobs it shoots at.</param>
    /// <param name="mobSelector">Those mobs.</param>
    /// <param name="unit">The unit.</param>
    /// <param name="prevTick">Up to when it is done.</param>
    /// <param name="currentTick">Up to when to go.</param>
    protected void ProcessAttack(PlayerData player, WorldData world, MobSelector mobSelector, UnitData unit, int prevTick, int currentTick)
    {
        while (true)
        {
            var info = unit.GetNextAttackTick(prevTick);
            if (!info.IsValid(currentTick))
                return;

            switch (unit.AttackState)
            {
                case UnitAttackState.Cooling:
                    var target = CanUnitKeepTarget(unit, world) ? unit.Target : FindTarget(player, unit, mobSelector);
                    AttackAim(player, world, unit, target, info);
                    if (target == 0)
                        return;
                    break;
                case UnitAttackState.Casting when unit.CurConstProj!.TargetType == TargetType.Cell:
                    unit.Fire(0, currentTick);
                    break;
                case UnitAttackState.Casting when HasValidFireTarget(unit, world):
                    AttackFire(player, world, mobSelector, unit, info.AttackTick);
                    break;
                case UnitAttackState.Casting:
                    var newTarget = FindTarget(player, unit, mobSelector);
                    AttackAim(player, world, unit, newTarget, info);
                    if (newTarget == 0)
                        return;
                    break;
                default:
                    unit.CardSkillEnd();
                    break;
            }

            prevTick = info.AttackTick;
        }
    }

    /// <summary>The player who fired a projectile, as far as the mode knows one.</summary>
    protected virtual PlayerData? GetAttackPlayer(PlayerData player, ProjectileLocalData projectile) =>
        player.Team == projectile.AttackerTeam ? player : null;

    protected virtual MobData? FindMob(WorldData world, int snMob) => world.Road.GetMobs(snMob);

    /// <summary>The aimed target can still be shot at.</summary>
    protected virtual bool HasValidFireTarget(UnitData unit, WorldData world) =>
        unit.Target != 0
        && unit.ConstCard!.TargetType switch
        {
            TargetType.Pos or TargetType.Cell => true,
            TargetType.Mob => FindMob(world, unit.Target) is { } mob
                && (unit.ConstCard.Projectile.TargetType != TargetType.Mob || mob.IsValidFireTarget()),
            _ => false,
        };

    protected virtual void AttackAim(PlayerData player, WorldData world, UnitData unit, int target, AttackTimeInfo info)
    {
        var mob = target != 0 && unit.ConstProj!.TargetType == TargetType.Mob ? FindMob(world, target) : null;
        unit.Aim(target, info.AttackTick, world.GetNewSnProj(), world.Road.Random, mob);
        if (mob == null || info.AttackCastingTime > MaxPreAttackCastingTick || !unit.EnablePreAttack())
            return;

        mob.PreAttacked(unit.NextDamage);
        if (unit.CurConstProj!.BuffType != BuffType.None)
            mob.PreAddBuffState(unit.ConstProj!);
    }

    /// <summary>Pushes one projectile of a unit.</summary>
    /// <returns>When it hits.</returns>
    protected int PushShot(WorldData world, UnitData unit, in Shot shot)
    {
        var unitCard = unit.UnitConstCard!;
        var runeBuffType = unitCard.RuneBuffType;
        if (runeBuffType != BuffType.None && unitCard.RuneBuffRate != 0 && world.Road.Random.Next(0, 10000) >= unitCard.RuneBuffRate)
            runeBuffType = BuffType.None;

        var constProj = shot.ConstProj;
        var mob = shot.TargetType switch
        {
            TargetType.Mob => FindMob(world, shot.Target),
            TargetType.Pos => null,
            TargetType.Cell => throw new HostException("Not Implemented Yet", -75030),
            _ => throw new HostException($"invalid target type. {constProj.TargetType}", -75046),
        };
        var (pos, speed) = mob == null ? (shot.Target, 0) : (mob.Pos, mob.Speed);
        var duration =
            constProj.FixedDuration >= 1
                ? constProj.FixedDuration
                : GetProjectileDurationTick(unit.CellIndex, pos, speed, constProj.ProjectileSpeed, constProj.SpeedRateBpByDistance)
                    + shot.ExtraDuration;
        if (mob != null && constProj.TargetType is not (TargetType.Mob or TargetType.Pos))
        {
            HostLogger.Log(LogLevel.Error, $"Invalid Unit.TargetType:Proj.TargetType ({shot.TargetType}:{constProj.TargetType})");
            return shot.Tick + duration;
        }

        var card = unit.ConstCard!;
        var projectile = world.TakeProjectile(constProj);
        projectile.Sn = shot.SnProj;
        projectile.CellIndex = unit.CellIndex;
        projectile.Target = mob != null && constProj.TargetType == TargetType.Mob ? mob.SnMob : pos;
        projectile.ShotTick = shot.Tick;
        projectile.HitTick = shot.Tick + duration;
        projectile.Damage = shot.Damage;
        projectile.DamageResultType = unit.NextDamageResultType;
        projectile.DamageRaw = shot.DamageRaw;
        projectile.CriticalRate = unit.CriticalRate;
        projectile.CriticalDmg = shot.CriticalDmg;
        projectile.BuffValue = unit.ProjBuffValue;
        projectile.AddDmg = unit.AddDamage;
        projectile.AttackerTeam = unit.Team;
        projectile.SnRef = shot.SnRef;
        projectile.RuneBuffType = runeBuffType;
        projectile.RuneBuffDamageRate = unitCard.RuneBuffDamageRate;
        projectile.RuneBuffDuration = unitCard.RuneBuffDuration;
        projectile.RuneDamageUpOver50 = card.RequireCheckRuneDmgUpMobHpOver50
            ? unit.GetRuneValue(RuneBuffKey.rune_sp_dmg_up_mob_hp_over_50)
            : 0;
        projectile.RuneSpBossDmgUp = card.RequireCheckRuneBossDmgUp ? unit.GetRuneValue(RuneBuffKey.rune_sp_boss_dmg_up) : 0;
        projectile.Param =
            unit.ProjectileParam != 0 ? unit.ProjectileParam
            : constProj.DamageAreaType == DamageAreaType.MobChain ? constProj.ChainCount
            : 0;
        projectile.DebuffMobHeal = unit.GetBuffValue(BuffType.DebuffMobHeal);
        projectile.EnchantList.AddRange(unit.ProjEnchants);
        world.PushProjectile(projectile);
        return projectile.HitTick;
    }

    /// <summary>A burning unit stays on its mob.</summary>
    private bool CanUnitKeepTarget(UnitData unit, WorldData world) =>
        unit.Target != 0
        && unit.ConstCard is { AttackType: AttackType.Inferno, TargetType: TargetType.Mob, Projectile.TargetType: TargetType.Mob }
        && FindMob(world, unit.Target) is { } mob
        && mob.IsValidKeepTarget();

    private int FindTarget(PlayerData player, UnitData unit, MobSelector mobSelector)
    {
        var (beginPos, endPos) = GetAttackRange(player.IdUser, unit.CellIndex, unit.ConstCard!.AttackRangeType);
        return GameRuleHelper.GetTarget(unit.ConstCard, mobSelector, beginPos, endPos);
    }

    private void AttackFire(PlayerData player, WorldData world, MobSelector mobSelector, UnitData unit, int tick)
    {
        var card = unit.ConstCard!;
        if (unit.IsAwaken(tick))
        {
            if (card.AwakenAction.AttackType == AwakenAttackType.AwakenMultipleAttack)
            {
                AwakenMultipleAttack(player, world, mobSelector, unit, tick);
                return;
            }
        }
        else if (card.AttackBehindMobs)
        {
            var count = card.AttackBehindMobsCount + unit.GetRuneValue(RuneBuffKey.rune_sp_atk_multi_target) / 10000;
            if (count > 0)
            {
                AttackBehindMobs(world, mobSelector, unit, tick, count);
                return;
            }
        }

        PushShot(world, unit, PreparedShot(unit, tick, unit.CurConstProj!));
        unit.Fire(unit.Target, tick);
    }

    private static Shot PreparedShot(UnitData unit, int tick, ConstProjectile constProj) =>
        new()
        {
            TargetType = unit.ConstCard!.TargetType,
            Target = unit.Target,
            ConstProj = constProj,
            SnProj = unit.NextSnProj,
            Tick = tick,
            Damage = unit.NextDamage,
            DamageRaw = unit.NextDamageRaw,
            CriticalDmg = unit.GetCriticalDamage(unit.NextDamageRaw, constProj, 0),
        };

    /// <summary>An awakened unit shoots at several mobs at random.</summary>
    private void AwakenMultipleAttack(PlayerData player, WorldData world, MobSelector mobSelector, UnitData unit, int tick)
    {
        var mobs = mobSelector.GetActiveMobs();
        if (mobs.Count == 0)
        {
            unit.Fire(0, tick);
            return;
        }

        var projCount = unit.ConstCard!.AwakenAction.ProjCount;
        world.CardRunes.GetRuneValue(player.Deck.CardStats, unit.IdCard, RuneBuffKey.rune_sp_proj_add, out var extraCount);
        var shot = PreparedShot(unit, tick, unit.CurConstProj!) with { TargetType = TargetType.Mob, SnRef = unit.NextSnProj };
        for (var i = 0; i < projCount + extraCount; i++)
        {
            var snProj = world.GetNewSnProj();
            var target = mobs[world.Road.Random.Next(0, mobs.Count)].SnMob;
            PushShot(world, unit, shot with { SnProj = snProj, Target = target, ExtraDuration = i * MultipleShotDelay });
        }

        unit.Fire(projCount, tick);
    }

    /// <summary>One shot after the other, at the target and at the mobs behind it in turn.</summary>
    private void AttackBehindMobs(WorldData world, MobSelector mobSelector, UnitData unit, int tick, int count)
    {
        var constProj = unit.ConstProj!;
        var rawDamage = unit.NextDamageRaw;
        var shot = PreparedShot(unit, tick, constProj) with
        {
            TargetType = TargetType.Mob,
            SnRef = unit.NextSnProj,
            CriticalDmg = unit.GetCriticalDamage(rawDamage, constProj, rawDamage),
        };
        mobSelector.FindTargetMobsBehind(unit.Target, FindMob(world, unit.Target)?.Pos ?? 0, count, behindMobs);
        for (var i = 0; i < count; i++)
        {
            if (i > 0)
            {
                unit.NextDamageResultType = DamageResultType.Normal;
                shot = shot with
                {
                    Target = behindMobs[i % behindMobs.Count],
                    SnProj = world.GetNewSnProj(),
                    Tick = tick + i * BehindShotDelay,
                    Damage = rawDamage,
                    DamageRaw = rawDamage,
                };
            }

            var hitTick = PushShot(world, unit, shot);
            unit.ExtraFire(shot.Target, shot.Tick, hitTick, shot.SnProj, shot.SnRef);
        }

        unit.Fire(unit.Target, tick);
    }

    private void OnUnitCastingCancel(int idUser, UnitData unit)
    {
        if (
            unit.Target != 0
            && unit.ConstProj is { TargetType: TargetType.Mob }
            && GetPlayer(idUser) is { } player
            && FindMob(player.World, unit.Target) is { } mob
        )
            mob.CancelPreAttacked(unit.NextDamage);
    }

    /// <summary>One projectile about to leave a unit.</summary>
    protected readonly record struct Shot
    {
        public required TargetType TargetType { get; init; }
        public required int Target { get; init; }
        public required ConstProjectile ConstProj { get; init; }
        public required int SnProj { get; init; }

        /// <summary>Serial of the shot that this one belongs to.</summary>
        public int SnRef { get; init; }
        public required int Tick { get; init; }
        public required int Damage { get; init; }

        /// <summary>Before the aimed mob changed it.</summary>
        public required int DamageRaw { get; init; }
        public required int CriticalDmg { get; init; }
        public int ExtraDuration { get; init; }
    }
}
