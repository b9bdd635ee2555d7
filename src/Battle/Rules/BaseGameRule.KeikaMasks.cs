namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// The masks of the Keika tower wander from unit to unit. The rule says where they go; the board moves them at the planned
/// tick, on host and clients alike. Until then a mask is busy, and nothing else moves it.
/// </summary>
public abstract partial class BaseGameRule
{
    /// <summary>Ticks that a mask takes to a new unit, back to its own, and from one unit to the next.</summary>
    private const int MaskMoveDelay = 300;
    private const int MaskReturnDelay = 600;
    private const int MaskThrowDelay = 1000;

    private const int NewMaskDelay = 800;

    private readonly List<int> maskCells = [];

    /// <summary>A new unit picks up a free mask.</summary>
    public void ProcessKeikaMaskOnSummonCard(int currentTick, int playerId, UnitData unitData)
    {
        var world = GetPlayer(playerId)!.World;
        if (!UsesKeikaMasks(world) || world.Tower.GetFreeKeikaMask(currentTick) is not { } mask)
            return;

        var tick = Math.Max(currentTick + MaskMoveDelay, unitData.NextActiveTick + GameData.StepTick);
        MoveMask(world, mask, KeikaMaskData.NoCell, unitData.CellIndex, false, KeikaMaskChangeIndexReason.Summon, tick);
    }

    /// <summary>Dragging a masked unit onto another hands the mask on instead.</summary>
    /// <returns>Whether that is all; a drag that could not hand it on does nothing at all.</returns>
    public bool TryInterceptCardAction(PlayerData playerData, UnitData srcUnit, UnitData tgtUnit) =>
        UsesKeikaMasks(playerData.World) && TryKeikaCombine(playerData.World, srcUnit, tgtUnit);

    private static bool UsesKeikaMasks(WorldData world) => (world.Board.SpecialLogicType & SpecialLogicType.KeikaMask) != 0;

    private static KeikaMaskData GetMask(WorldData world, int id, int errorCode) =>
        world.Tower.GetKeikaMask(id) ?? throw new LogicException($"keika marble data를 찾을 수 없음 - id:{id}", errorCode);

    /// <summary>A mask that is handed on rises by a level, up to the tower's highest.</summary>
    private bool TryKeikaCombine(WorldData world, UnitData srcUnit, UnitData tgtUnit)
    {
        if (srcUnit.KeikaMaskId == 0)
            return false;

        var mask = GetMask(world, srcUnit.KeikaMaskId, -75435);
        var canRise = mask.Level < world.Tower.ConstCard!.KeikaMaskMaxLevel;
        if (mask.Tick >= CurrentTick || !canRise && ConstCommon.keika_can_move_max_level == 0)
            return false;

        if (
            !tgtUnit.IsEmpty()
            && srcUnit.Star == tgtUnit.Star
            && GameRuleHelper.IsNeighbourhoodEx(srcUnit.CellIndex, tgtUnit.CellIndex)
            && BoardData.CanAcceptKeikaMask(CurrentTick, tgtUnit, world.Tower)
        )
            MoveMask(
                world,
                mask,
                srcUnit.CellIndex,
                tgtUnit.CellIndex,
                canRise,
                KeikaMaskChangeIndexReason.KeikaCombine,
                CurrentTick + MaskMoveDelay
            );
        return true;
    }

    /// <summary>The unit under the mask is combined away or transformed; the mask waits for the one that follows.</summary>
    private void ThrowKeikaMaskToSelf(PlayerData playerData, UnitData unitData)
    {
        if (GetIdleMask(playerData.World, unitData) is not { } mask)
            return;

        var tick = CurrentTick + MaskReturnDelay;
        if (unitData.NextActiveTick > 0)
            tick = Math.Max(tick, unitData.NextActiveTick + GameData.StepTick);
        MoveMask(playerData.World, mask, unitData.CellIndex, unitData.CellIndex, false, KeikaMaskChangeIndexReason.Self, tick);
    }

    private void ThrowKeikaMaskToRandomUnit(PlayerData playerData, UnitData unitData)
    {
        if (GetIdleMask(playerData.World, unitData) is { } mask)
            ThrowMask(playerData.World, mask, unitData.CellIndex, KeikaMaskChangeIndexReason.Expire);
    }

    private KeikaMaskData? GetIdleMask(WorldData world, UnitData unit)
    {
        if (!UsesKeikaMasks(world) || unit.KeikaMaskId == 0)
            return null;

        var mask = GetMask(world, unit.KeikaMaskId, -75437);
        return mask.Tick < CurrentTick ? mask : null;
    }

    /// <summary>To any unit that can take it; to no cell if there is none.</summary>
    private void ThrowMask(WorldData world, KeikaMaskData mask, int cellIndex, KeikaMaskChangeIndexReason reason)
    {
        maskCells.Clear();
        foreach (var unit in world.Board.GetUnitEnumerable())
        {
            if (BoardData.CanAcceptKeikaMask(CurrentTick, unit, world.Tower))
                maskCells.Add(unit.CellIndex);
        }

        var nextCell = GameRuleHelper.DrawCell(maskCells, HostRandom);
        MoveMask(world, mask, cellIndex, nextCell, false, reason, CurrentTick + MaskThrowDelay);
    }

    private void MoveMask(
        WorldData world,
        KeikaMaskData mask,
        int prevCellIndex,
        int nextCellIndex,
        bool levelUp,
        KeikaMaskChangeIndexReason reason,
        int tick
    )
    {
        mask.Tick = tick;
        GameData.PushSchedule(
            tick,
            world.Board.Usn,
            ScheduleType.Board,
            new ScheduleKeikaMaskChangeIndex
            {
                KeikaMaskId = mask.Id,
                PrevCellIndex = prevCellIndex,
                NextCellIndex = nextCellIndex,
                LevelUp = levelUp ? 1 : 0,
                Reason = (int)reason,
            }
        );
    }

    private void OnKeikaMaskUnitExpired(int idUser, UnitData unit, UnitStateReason stateReason)
    {
        var player = GetPlayer(idUser)!;
        if (player.World.Tower.GetKeikaMask(unit.KeikaMaskId) != null && !KeepsMask(unit, stateReason))
            ThrowKeikaMaskToRandomUnit(player, unit);
    }

    /// <summary>Whether the mask stays on the cell, for the unit that follows.</summary>
    private static bool KeepsMask(UnitData unit, UnitStateReason reason)
    {
        switch (reason)
        {
            case UnitStateReason.None:
            case UnitStateReason.CopySrc:
            case UnitStateReason.SuperCopySrc:
            case UnitStateReason.IncreaseStarTgt:
            case UnitStateReason.IncreaseStarX2Tgt:
            case UnitStateReason.SwitchSrc:
            case UnitStateReason.SwitchTgt:
            case UnitStateReason.GrowUp:
            case UnitStateReason.SummonByCard:
            case UnitStateReason.AddStar:
            case UnitStateReason.AddStarX2:
            case UnitStateReason.FullStarAction:
            case UnitStateReason.SwitchTgtSemele:
            case UnitStateReason.StarUpOnCell:
            case >= UnitStateReason.IncreaseStarTeddyTgtX1 and <= UnitStateReason.IncreaseStarAria:
                return true;
            case UnitStateReason.RemoveStar:
            case UnitStateReason.RemoveStarX2:
            case UnitStateReason.Decay:
            case UnitStateReason.KillUnit:
            case UnitStateReason.ReplaceGrowUpTo2XUp:
            case UnitStateReason.ReplaceGrowUp:
            case UnitStateReason.KeikaKillUnit:
            case UnitStateReason.CombineStrigoySrc:
            case UnitStateReason.DecreaseStarAria:
                return unit.HasNext();
            default:
                return false;
        }
    }

    /// <summary>The unit that a mask moved to could not take it any more.</summary>
    private void OnKeikaMaskChangeIndexFailed(int playerId, int keikaMaskId, int cellIndex)
    {
        var world = GetPlayer(playerId)!.World;
        if (UsesKeikaMasks(world))
            ThrowMask(world, GetMask(world, keikaMaskId, -75436), cellIndex, KeikaMaskChangeIndexReason.Redistributed);
    }

    /// <summary>A mask at its highest level earns the tower another one.</summary>
    private void OnKeikaMaskLevelUp(int playerId, int keikaMaskId, KeikaMaskData maskData)
    {
        var tower = GetPlayer(playerId)!.World.Tower;
        if (maskData.Level >= tower.ConstCard!.KeikaMaskMaxLevel && tower.KeikaMaskCount < tower.ConstCard.KeikaMaskMaxCount)
            GameData.PushSchedule(
                CurrentTick + MaskMoveDelay,
                tower.Usn,
                ScheduleType.Tower,
                new ScheduleAddKeikaMask { ActiveTick = CurrentTick + NewMaskDelay }
            );
    }
}
