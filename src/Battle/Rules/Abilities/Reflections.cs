namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Some shields throw back what they stop, whatever it was, at a random unit of the opponent; with a rune perhaps at two. Partners throw
/// nothing at each other.
/// </summary>
public sealed class Reflections(BaseGameRule rule)
{
    private const int FlightTick = 2000;
    private const int TransformTick = 100;

    /// <summary>The projectile of a reflection is the same at every level.</summary>
    private const int ProjectileCardLv = 9;

    private readonly List<int> cells = [];

    /// <summary>At the start of a battle, for every player.</summary>
    public void Prepare(PlayerData player)
    {
        var board = player.World.Board;
        board.OnUnitReflectionAttacked += (unit, effect, param1, param2, param3) =>
            OnUnitReflectionAttacked(board, unit, effect, param1, param2, param3);
        if (rule.HostMode)
            board.OnUnitReflectionAttack += (unit, effect, idCard, param1, param2, param3) =>
                OnUnitReflectionAttack(player, unit, effect, idCard, param1, param2, param3);
    }

    /// <summary>A shield stopped an effect. The parameters are the effect's own.</summary>
    private void OnUnitReflectionAttack(
        PlayerData player,
        UnitData unit,
        ReflectionType effect,
        int srcIdCard,
        int param1,
        int param2,
        int param3
    )
    {
        if (rule.RuleType.IsCoopType() || rule.GetOpPlayer(player.IdUser)?.World.Board is not { } board)
            return;

        var random = rule.GetHostRandom();
        var isDual =
            player.CardRunes.GetRuneValue(player.Deck.CardStats, srcIdCard, RuneBuffKey.rune_sp_reflection_dual, out var rate)
            && random.Next(0, 10000) <= rate;
        GameRuleHelper.GetRandomUnit(
            board,
            isDual ? 2 : 1,
            random,
            cells,
            target => effect == ReflectionType.DeBuff ? target.IsActive() : GameRuleHelper.CanAddOrRemoveStar(target, rule.CurrentTick)
        );

        var shotTick = rule.CurrentTick + unit.ConstCard!.ReflectAttack.ReflectionDelay;
        var shield = ConstLookup.Card(rule.GameData.SharedData.RuleType, srcIdCard, ProjectileCardLv);
        foreach (var cell in cells)
            rule.SetSchedule(
                shotTick + FlightTick,
                board.Usn,
                ScheduleType.Board,
                new ScheduleReflectionAttack
                {
                    SrcUnitUsn = unit.Usn,
                    TgtUnitUsn = board.GetCells(cell)!.Usn,
                    ReflectionType = (int)effect,
                    Param1 = param1,
                    Param2 = param2,
                    Param3 = param3,
                    ShotTick = shotTick,
                    ProjId = shield?.ReflectAttack.ReflectionIdProj ?? 0,
                }
            );
    }

    /// <summary>The board itself applies debuffs that come back.</summary>
    private static void OnUnitReflectionAttacked(BoardData board, UnitData unit, ReflectionType effect, int param1, int param2, int param3)
    {
        switch (effect)
        {
            case ReflectionType.None:
            case ReflectionType.DeBuff:
                break;
            case ReflectionType.Transform:
                board.DoTransform(unit, param1, TransformTick, UnitStateReasonTransformArg.Reflection, 0, 0, param2);
                break;
            case ReflectionType.RemoveStar:
                board.DoRemoveStar(unit, param1, param2, param3);
                break;
            case ReflectionType.KillUnit:
                board.DoKillUnit(unit);
                break;
            case ReflectionType.AriaChangeStar:
                board.DoAriaChangeStar(unit, param1);
                break;
            default:
                throw new HostException("Not Implemented Yet", -75030);
        }
    }
}
