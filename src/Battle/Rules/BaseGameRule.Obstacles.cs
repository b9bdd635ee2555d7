namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Mines, walls and areas on the road. An obstacle acts on every mob whose way in this step led over it, and leaves in the step
/// after a mob set it off.
/// </summary>
public abstract partial class BaseGameRule
{
    protected void ProcessObstacle(PlayerData player, MobSelector mobSelector, int currentTick)
    {
        var road = player.World.Road;
        for (var i = 0; i < road.ObstacleCount; )
        {
            if (UpdateObstacleState(road.GetObstacleAt(i), mobSelector, currentTick))
                i++;
            else
                road.RemoveObstacle(road.GetObstacleAt(i));
        }

        for (var i = 0; i < road.ObstacleCount; i++)
        {
            var obstacle = road.GetObstacleAt(i);
            if (obstacle.State is not (ObstacleState.None or ObstacleState.Installed))
                continue;

            CrossObstacle(player, obstacle, mobSelector, currentTick);
            obstacle.DoPostUpdate(currentTick);
        }
    }

    /// <summary>Lays an obstacle on a player's road. Gives its serial.</summary>
    protected virtual int CreateObstacle(
        int currentTick,
        int idUser,
        int pos,
        int searchDistance,
        int damage,
        ConstObstacle constObstacle,
        TeamType attackerTeam,
        int hp,
        int @ref,
        int ownerIdUser
    )
    {
        var player = GetPlayer(idUser) ?? throw new HostException("플레이어를 찾을 수 없음.", -75412);
        var road = player.World.Road;
        var sn = road.GetNextSnObstacle();
        road.AddObstacle(sn, pos, searchDistance, damage, constObstacle, currentTick, attackerTeam, hp, @ref, ownerIdUser);
        return sn;
    }

    protected virtual void RemoveObstacle(int idUser, int @ref)
    {
        var player = GetPlayer(idUser) ?? throw new HostException("플레이어를 찾을 수 없음.", -75414);
        player.World.Road.RemoveObstacle(@ref);
    }

    /// <summary>Installs what is new, and ends what is over or was set off in the last step.</summary>
    /// <returns>Whether the obstacle stays.</returns>
    private static bool UpdateObstacleState(ObstacleLocalData obstacle, MobSelector mobSelector, int currentTick)
    {
        var constObstacle = obstacle.ConstObstacle;
        if (obstacle.State == ObstacleState.None)
        {
            if (constObstacle.PushType == ObstaclePushType.OnInstall)
                PushMob(obstacle, mobSelector);
            obstacle.State = ObstacleState.Installed;
        }

        var over = constObstacle.DurationTick >= 1 && obstacle.CreateTick + constObstacle.DurationTick < currentTick;
        var destroyed = constObstacle.Hp > 0 && obstacle.Hp < 1;
        if (!over && !destroyed && obstacle.State != ObstacleState.Triggered)
            return true;

        if (constObstacle.PushType == ObstaclePushType.OnExpired)
            PushMob(obstacle, mobSelector);
        if (constObstacle.ObstacleType == ObstacleType.Wall && obstacle.Damage > 0)
            ProcessObstacleAttack(obstacle, mobSelector);
        obstacle.State = ObstacleState.Expired;
        return false;
    }

    /// <summary>Finds the mobs that crossed the obstacle since the last step, the nearest to the tower first.</summary>
    private void CrossObstacle(PlayerData player, ObstacleLocalData obstacle, MobSelector mobSelector, int currentTick)
    {
        var mobs = mobSelector.GetPosSortedMobs();
        for (var i = mobs.Count - 1; i >= 0; i--)
        {
            var mob = mobs[i];
            if (mob.Hp <= 0 || !IsCrossing(mob, obstacle))
                continue;

            ProcessObstacle(obstacle, mob, mobSelector, currentTick);
            player.World.Road.OnTrigger(obstacle, mob.ConstMob.MobType);
        }
    }

    /// <summary>Whether any part of the mob has been over the obstacle since the last step.</summary>
    private static bool IsCrossing(MobData mob, ObstacleLocalData obstacle)
    {
        var reach = mob.ConstMob.BodyRadius + obstacle.SearchDistance;
        return Math.Max(mob.LastPos, mob.Pos) + reach >= obstacle.Pos && Math.Min(mob.LastPos, mob.Pos) - reach <= obstacle.Pos;
    }

    private void ProcessObstacle(ObstacleLocalData obstacle, MobData mob, MobSelector mobSelector, int currentTick)
    {
        switch (obstacle.ConstObstacle.ObstacleType)
        {
            case ObstacleType.Mine:
                ProcessObstacleAttack(obstacle, mobSelector);
                break;
            case ObstacleType.Wall:
                // It holds the mob with its body against the wall, but never draws it back.
                if (mob.Pos >= mob.LastPos && mob.LastPos < obstacle.Pos)
                    mob.SetPos(Math.Max(obstacle.Pos - mob.ConstMob.BodyRadius, mob.LastPos));
                break;
            case ObstacleType.StateArea:
                if (currentTick >= obstacle.LastUpdateTick)
                    AffectMob(obstacle, mob);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(obstacle), obstacle.ConstObstacle.ObstacleType, null);
        }
    }

    private void AffectMob(ObstacleLocalData obstacle, MobData mob)
    {
        var area = obstacle.ConstObstacle;
        if (area.DamageOnBuff)
            mob.DoDamage(obstacle.Damage, false, obstacle.AttackerTeam, area.IdCard);

        if (area.CheckRuneBuffKey == RuneBuffKey.rune_sp_weak_on_poison)
        {
            if (GetPlayer(obstacle.OwnerIdPlayer) is not { } owner)
                HostLogger.Log(LogLevel.Warning, "옵스타클에 주인이 각인되지 않음");
            else if (owner.CardRunes.GetRuneValue(owner.Deck.CardStats, area.IdCard, area.CheckRuneBuffKey, out var weak))
                mob.AddBuffState(area.IdCard, BuffType.DebuffWeak, weak, area.BuffDurationTick);
        }

        mob.AddBuffState(area.IdCard, area.BuffType, obstacle.Damage, area.BuffDurationTick);
    }

    /// <summary>
    /// Blows up, and hurts all within its area and all that touch it: the middle of a large mob may lie further off. Who laid the
    /// obstacle counts for nothing but the credit.
    /// </summary>
    private static void ProcessObstacleAttack(ObstacleLocalData obstacle, MobSelector mobSelector)
    {
        var constObstacle = obstacle.ConstObstacle;
        var constProj = constObstacle.ConstProj!;
        foreach (var mob in mobSelector.GetPosSortedMobs())
        {
            var isNear = mob.Pos >= obstacle.Pos - constObstacle.DamageArea && mob.Pos < obstacle.Pos + constObstacle.DamageArea;
            if (!isNear && !IsCrossing(mob, obstacle))
                continue;

            long damage = obstacle.Damage;
            if (constProj.DamageType != DamageType.PercentDamage)
                damage = damage * mob.Weak / 10000 * mob.Strong / 10000;
            if (constObstacle.TriggerDamageRate > 0 && obstacle.State == ObstacleState.Triggered)
                damage += damage * constObstacle.TriggerDamageRate / 10000;
            mob.Attacked(constProj, (int)Math.Min(damage, int.MaxValue), 0, false, [], obstacle.AttackerTeam, 0);
        }
    }

    private static void PushMob(ObstacleLocalData obstacle, MobSelector mobSelector)
    {
        var constObstacle = obstacle.ConstObstacle;
        if (constObstacle.PushDistance < 1)
            return;

        foreach (var mob in mobSelector.FindRange(obstacle.Pos - constObstacle.PushArea, obstacle.Pos + constObstacle.PushArea))
        {
            if (GameRuleHelper.Filter(constObstacle.PushMobFilter, mob.ConstMob.MobType))
                mob.Push(-constObstacle.PushDistance, constObstacle.PushDuration, 0, 0);
        }
    }

    private void PushMob(int idUser, int snMob, int distance, int duration)
    {
        var player = GetPlayer(idUser) ?? throw new LogicException($"플레이어 확인 불가, player_id:{idUser}", -75321);
        if (FindMob(player.World, snMob) is { } mob)
            mob.Push(distance, duration, 0, 0);
        else
            HostLogger.Log(LogLevel.Debug, "push mob 실행 실패 - 대상 몹을 찾을 수 없음");
    }

    /// <summary>Forwards, all mobs between two places end up at the farther one. Backwards, each goes back by what it was ahead.</summary>
    private void PushMobs(int idUser, int beginPos, int targetPos, int duration, int stunDuration, int snExclude, int snPusher)
    {
        var low = Math.Min(beginPos, targetPos);
        var high = Math.Max(beginPos, targetPos);
        var direction = beginPos < targetPos ? 1 : -1;
        foreach (var mob in GetMobSelector(idUser)!.GetActiveMobs())
        {
            if (mob.SnMob != snExclude && mob.Pos >= low && mob.Pos < high)
                mob.Push(direction * (high - mob.Pos), duration, stunDuration, snPusher);
        }
    }
}
