namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What reaches the opponent's units without a shot of its own: a boss, and frost.</summary>
public abstract partial class MultiGameRule
{
    /// <summary>A failure here must not end the battle: the boss comes again.</summary>
    protected override void OnPurpleHeartKingCombine(int idUser, UnitData unit, int srcIdCard, int srcStar, bool retry)
    {
        var before = (unit.IdCard, unit.Star, IsActive: unit.IsActive());
        try
        {
            base.OnPurpleHeartKingCombine(idUser, unit, srcIdCard, srcStar, retry);
        }
        catch (Exception e)
        {
            HostLogger.Log(
                LogLevel.Error,
                $"[{CurrentTick}] OnPurpleHearKingCombineError - battleId : {GameData.IdBattle}\n"
                    + $"player Info:({idUser}, {GetOpPlayer(idUser)?.IdUser})\n"
                    + $"card Change Info : {before} => ({unit.IdCard}, {unit.Star}), Retry : {retry}\n{e}"
            );
        }
    }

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
