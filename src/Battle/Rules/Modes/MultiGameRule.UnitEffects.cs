namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>What units do to the opponent's units by themselves: reflections, transformations and frost.</summary>
public abstract partial class MultiGameRule
{
    private const int ReflectionFlightTick = 2000;
    private const int ReflectedTransformTick = 100;

    /// <summary>The projectile of a reflection is the same at every level.</summary>
    private const int ReflectionCardLv = 9;

    /// <summary>There was no unit that a unit could have its eye on.</summary>
    private const int NoTargetUnit = -1;

    /// <summary>Throws an effect back at a random unit of an opponent, not of a partner; with a rune perhaps at two.</summary>
    protected override void OnUnitReflectionAttack(
        int idUser,
        UnitData unit,
        ReflectionType reflectionType,
        int srcIdCard,
        int param1,
        int param2,
        int param3
    )
    {
        if (RuleType.IsCoopType())
            return;

        var player = GetPlayer(idUser)!;
        var board = GetOpPlayer(idUser)!.World.Board;
        var isDual =
            player.CardRunes.GetRuneValue(player.Deck.CardStats, srcIdCard, RuneBuffKey.rune_sp_reflection_dual, out var rate)
            && HostRandom.Next(0, 10000) <= rate;
        GameRuleHelper.GetRandomUnit(board, isDual ? 2 : 1, HostRandom, selectUnitList);

        var shotTick = CurrentTick + unit.ConstCard!.ReflectAttack.ReflectionDelay;
        var idProj = ConstLookup.Card(GameData.SharedData.RuleType, srcIdCard, ReflectionCardLv)?.ReflectAttack.ReflectionIdProj ?? 0;
        foreach (var cell in selectUnitList)
            GameData.PushSchedule(
                shotTick + ReflectionFlightTick,
                board.Usn,
                ScheduleType.Board,
                new ScheduleReflectionAttack
                {
                    SrcUnitUsn = unit.Usn,
                    TgtUnitUsn = board.GetCells(cell)!.Usn,
                    ReflectionType = (int)reflectionType,
                    Param1 = param1,
                    Param2 = param2,
                    Param3 = param3,
                    ShotTick = shotTick,
                    ProjId = idProj,
                }
            );
    }

    /// <summary>The board itself applies debuffs that come back.</summary>
    protected override void OnUnitReflectionAttacked(
        int idUser,
        UnitData unit,
        ReflectionType reflectionType,
        int param1,
        int param2,
        int param3
    )
    {
        var board = GetPlayer(idUser)!.World.Board;
        switch (reflectionType)
        {
            case ReflectionType.None:
            case ReflectionType.DeBuff:
                break;
            case ReflectionType.Transform:
                board.DoTransform(unit, param1, ReflectedTransformTick, UnitStateReasonTransformArg.Reflection, 0, 0, param2);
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

    /// <summary>Some units choose one of the opponent's when they come, to spoil it when they go.</summary>
    protected override void ProcessSummonExtraAction(int idUser, UnitData unit)
    {
        if (unit.UnitConstCard!.SummonExtraActionType != SummonExtraActionType.RitaTargetOpUnitInstance || unit.TargetUnitInstanceId != 0)
            return;

        var opponent = GetOpPlayer(idUser)!;
        unit.TargetUnitInstanceId =
            GameRuleHelper.GetTargetUnit(opponent, TargetSelectType.RandomUnit, 1, HostRandom, selectUnitList, IsWorthSpoiling) > 0
                ? opponent.World.Board.GetCells(selectUnitList[0])!.InstanceId
                : NoTargetUnit;
        unit.SaveLocalDataToSyncData();
    }

    protected override void ProcessGrowUpGuaranteeAction(int currentTick, int growUpTime, int idUser, UnitData unit)
    {
        base.ProcessGrowUpGuaranteeAction(currentTick, growUpTime, idUser, unit);
        var board = GetOpPlayer(idUser)!.World.Board;
        if (
            unit.UnitConstCard is not { GrowUpGuaranteeActionType: GrowUpGuaranteeActionType.RitaTransform } card
            || FindUnit(board, unit.TargetUnitInstanceId) is not { } target
        )
            return;

        GameData.PushSchedule(
            currentTick + Math.Max(growUpTime - MinShotDelay, MinShotDelay),
            board.Usn,
            ScheduleType.Board,
            new ScheduleUnitTransform
            {
                Source = unit.Usn,
                CellIndex = target.CellIndex,
                IdCard = ConstCommon.janus_cube_summon_unit,
                TransformDuration = ReflectedTransformTick,
                TransformArg = (int)UnitStateReasonTransformArg.RitaTransform,
                TransformArg2 = unit.TargetUnitInstanceId,
                TransformArg3 = (long)Math.Max(0, target.Star - unit.Star) * card.GrowUpGuaranteeActionArg,
            }
        );
    }

    /// <summary>A stronger unit may resist, and a shield halves what chance is left.</summary>
    protected override void OnTransform(
        int idUser,
        UnitData unit,
        int duration,
        int idCard,
        UnitStateReasonTransformArg transformType,
        long transformArg2,
        long transformArg3,
        int source
    )
    {
        if (transformType == UnitStateReasonTransformArg.RitaTransform)
        {
            var failBp = (int)transformArg3;
            if (HasShield(unit))
                failBp = 10000 - (10000 - failBp) / 2;
            if (failBp > 0 && HostRandom.Next(0, 10000) < failBp)
            {
                unit.TransformFailed(transformType);
                return;
            }
        }

        base.OnTransform(idUser, unit, duration, idCard, transformType, transformArg2, transformArg3, source);
    }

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

    private static bool IsWorthSpoiling(UnitData unit) =>
        unit.InstanceId > 0 && unit.IdCard != ConstCommon.janus_cube_summon_unit && unit.IdCard != ConstCommon.loki_summon_unit;

    private static bool HasShield(UnitData unit) =>
        unit.HasBuffType(BuffType.ShieldOnce)
        || unit.HasBuffType(BuffType.ShieldOnceEx)
        || unit.HasBuffType(BuffType.ShieldImmune)
        || unit.HasBuffType(BuffType.ShieldReflectImmune);

    private static UnitData? FindUnit(BoardData board, long instanceId)
    {
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (instanceId > 0 && unit.InstanceId == instanceId)
                return unit;
        }

        return null;
    }
}
