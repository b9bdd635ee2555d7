namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>What reaches the opponent's units without a shot of its own: frost.</summary>
public abstract partial class MultiGameRule
{
    /// <summary>With a rune, an attack may freeze any of the opponent's units. Host and clients draw once for each of them.</summary>
    protected void FreezeOpBoardWispOnAttackAim(PlayerData player, UnitData unit, AttackTimeInfo attackTimeInfo)
    {
        if (!unit.ConstCard!.RequireCheckRuneFreezeWisp || unit.GetRuneValue(RuneBuffKey.rune_sp_freeze_wisp) is not (> 0 and var rate))
            return;

        var world = GetOpPlayer(player.IdUser)!.World;
        var freezes = false;
        foreach (var target in world.Board.GetUnitEnumerable())
        {
            if (target.IdCard == 0 || world.Road.Random.Next(0, 10000) >= rate)
                continue;

            freezes = true;
            if (HostMode)
                world.PushHostProjectile(
                    unit.CellIndex,
                    true,
                    target.CellIndex,
                    attackTimeInfo.AttackTick,
                    Math.Max(attackTimeInfo.AttackCastingTime, MinShotDelay),
                    0,
                    player.Team,
                    unit.ConstProj2!
                );
        }

        if (freezes)
            unit.AimCell(attackTimeInfo.AttackTick);
    }
}
