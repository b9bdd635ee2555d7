namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Somebody has paid for what flies at a unit and does good. If that one has gone or changed meanwhile, it flies on to another that can take
/// it. Only the host decides so.
/// </summary>
public abstract partial class BaseGameRule
{
    private readonly List<int> otherCells = [];

    private void ThrowOn(PlayerData player, ProjectileLocalData projectile, int duration, bool ricochet)
    {
        // Several stars part, as few units have room for all of them.
        var stars = projectile.ConstProj.DamageType == DamageType.AddUnitStar ? projectile.Param : 0;
        for (var i = 0; i < Math.Max(1, stars); i++)
        {
            var cell = GameRuleHelper.FindTaker(
                player.World.Board,
                projectile.ConstProj,
                projectile.Target,
                CurrentTick,
                CurrentTick + duration,
                HostRandom,
                otherCells
            );
            if (cell == BoardData.NoCell)
                return;

            player.World.PushHostProjectile(
                projectile.Target,
                false,
                cell,
                CurrentTick,
                duration,
                projectile.ForeNoticeTick,
                projectile.AttackerTeam,
                projectile.ConstProj,
                stars > 1 ? 1 : projectile.Param,
                ricochet
            );
        }
    }

    /// <summary>The same for stars that run along a line.</summary>
    private void OnUnitMissed(BoardData board, ScheduleStarChangeTargetInstance stars)
    {
        if (
            GameRuleHelper.GetRandomUnit(
                board,
                1,
                HostRandom,
                otherCells,
                unit => GameRuleHelper.CanAddOrRemoveStar(unit, CurrentTick) && GameRuleHelper.CanGainStar(unit)
            ) == 0
        )
            return;

        var other = board.GetCells(otherCells[0])!;
        stars.TgtUsn = other.Usn;
        SetSchedule(CurrentTick + ConstCommon.host_proj_default_duration, other.Usn, ScheduleType.Unit, stars);
    }
}
