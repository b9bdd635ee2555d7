namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Rita's stone has its eye on one of the opponent's units from when it comes. Each time that it is born again it turns one to a card of no
/// worth, unless that one resists; at last it becomes such a card itself. Only the host decides any of it.
/// </summary>
internal sealed class Stones(BaseGameRule rule)
{
    /// <summary>There was no unit to have its eye on.</summary>
    private const int NoTarget = -1;

    private const int MinDelay = 300;
    private const int TransformTick = 100;

    private readonly List<int> cells = [];

    /// <summary>A unit came.</summary>
    public void ProcessSummonExtraAction(PlayerData player, UnitData unit)
    {
        if (
            unit.UnitConstCard!.SummonExtraActionType != SummonExtraActionType.RitaTargetOpUnitInstance
            || unit.TargetUnitInstanceId != 0
            || rule.GetOpPlayer(player.IdUser) is not { } opponent
        )
            return;

        unit.TargetUnitInstanceId = NoTarget;
        if (GameRuleHelper.GetTargetUnit(opponent, TargetSelectType.RandomUnit, 1, rule.GetHostRandom(), cells, IsWorthSpoiling) > 0)
        {
            HostLogger.Log(
                LogLevel.Info,
                $"[SummonExtraActionType.TargetOpUnitInstance] id_user:{player.IdUser}, unit_id:{unit.InstanceId}, target_unit_id:{cells[0]}"
            );
            unit.TargetUnitInstanceId = opponent.World.Board.GetCells(cells[0])!.InstanceId;
        }

        unit.SaveLocalDataToSyncData();
    }

    /// <summary>It is about to change, and strikes. The fewer stars it has than the unit, the likelier that one resists.</summary>
    public void Strike(PlayerData player, UnitData unit, int growUpTime)
    {
        if (
            unit.UnitConstCard is not { GrowUpGuaranteeActionType: GrowUpGuaranteeActionType.RitaTransform } card
            || rule.GetOpPlayer(player.IdUser)?.World.Board is not { } board
            || FindUnit(board, unit.TargetUnitInstanceId) is not { } target
        )
            return;

        rule.SetSchedule(
            rule.CurrentTick + Math.Max(growUpTime - MinDelay, MinDelay),
            board.Usn,
            ScheduleType.Board,
            new ScheduleUnitTransform
            {
                Source = unit.Usn,
                CellIndex = target.CellIndex,
                IdCard = ConstCommon.janus_cube_summon_unit,
                TransformDuration = TransformTick,
                TransformArg = (int)UnitStateReasonTransformArg.RitaTransform,
                TransformArg2 = unit.TargetUnitInstanceId,
                TransformArg3 = (long)Math.Max(0, target.Star - unit.Star) * card.GrowUpGuaranteeActionArg,
            }
        );
    }

    /// <summary>Whether a unit withstands the strike. A shield halves what chance the stone has left.</summary>
    public bool IsResisted(UnitData unit, int failBp)
    {
        if (HasShield(unit))
            failBp = 10000 - (10000 - failBp) / 2;
        if (failBp <= 0 || rule.GetHostRandom().Next(0, 10000) >= failBp)
            return false;

        unit.TransformFailed(UnitStateReasonTransformArg.RitaTransform);
        return true;
    }

    /// <summary>The card that the stone becomes: itself a few times, and then one of no worth.</summary>
    public static int BearAgain(UnitData unit)
    {
        var record = unit.GetSyncData();
        if (record.SameStarStoneRebirthCnt >= unit.ConstCard!.GrowUpArg)
            return ConstCommon.janus_cube_summon_unit;

        record.SameStarStoneRebirthCnt++;
        return unit.IdCard;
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
