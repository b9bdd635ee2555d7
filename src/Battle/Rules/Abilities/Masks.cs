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
/// The masks of the Keika tower wander from unit to unit. A new unit picks up a free one. Dragged onto a neighbour with as many stars it
/// rises by a level, strengthens that one and weakens the one that handed it on; at its highest level it earns the tower another mask.
/// Whoever wears one takes part in no other card action.
/// </summary>
/// <remarks>
/// The host says where a mask goes, and everybody moves it at the planned tick. Until then it is busy, and nothing else moves it.
/// </remarks>
public sealed class Masks(BaseGameRule rule)
{
    /// <summary>Ticks that a mask takes to a new unit, back to its own, and from one unit to the next.</summary>
    private const int MoveDelay = 300;
    private const int ReturnDelay = 600;
    private const int ThrowDelay = 1000;

    private const int NewMaskDelay = 800;

    internal static readonly Dictionary<string, CardKeyword> Keywords = new()
    {
        ["passive_buff_host"] = (card, a) =>
        {
            card.UseKeikaMaskSpecialLogic = true;
            card.KeikaMaskMaxCount = a.ValueAgainstPower() / 10000;
            card.KeikaMaskMaxLevel = a.X3;
            (card.KeikaBuffType01, card.KeikaBuffValue01) = a.BuffOf(a.X1);
            (card.KeikaBuffType02, card.KeikaBuffValue02) = a.BuffOf(a.X2);
        },
        ["passive_debuff_host"] = (card, a) =>
        {
            (card.KeikaDebuffType01, card.KeikaDebuffValue01) = a.BuffOf(a.X1);
            (card.KeikaDebuffType02, card.KeikaDebuffValue02) = a.BuffOf(a.X2);
            card.KeikaDebuffMax01 = a.X3;
            card.KeikaDebuffMax02 = a.X4;
        },
    };

    private readonly List<int> cells = [];

    private int CurrentTick => rule.CurrentTick;

    /// <summary>At the start of a battle, for every player.</summary>
    public void Prepare(PlayerData player)
    {
        var (board, tower) = (player.World.Board, player.World.Tower);
        if (tower.ConstCard is not { UseKeikaMaskSpecialLogic: true } card)
            return;

        board.SpecialLogicType |= SpecialLogicType.KeikaMask;
        if (!rule.HostMode)
            return;

        board.OnKeikaMaskUnitExpired += (unit, reason) => OnKeikaMaskUnitExpired(player, unit, reason);
        board.OnKeikaMaskChangeIndexFailed += (id, cell) => OnKeikaMaskChangeIndexFailed(player.World, id, cell);
        tower.OnKeikaMaskLevelChanged += (_, mask) => OnKeikaMaskLevelUp(tower, card, mask);
    }

    /// <summary>A new unit picks up a free mask.</summary>
    public void ProcessKeikaMaskOnSummonCard(PlayerData player, UnitData unit)
    {
        if (!UsesMasks(player) || player.World.Tower.GetFreeKeikaMask(CurrentTick) is not { } mask)
            return;

        var tick = Math.Max(CurrentTick + MoveDelay, unit.NextActiveTick + GameData.StepTick);
        Plan(player.World, mask, KeikaMaskData.NoCell, unit.CellIndex, KeikaMaskChangeIndexReason.Summon, tick);
    }

    /// <summary>Dragging a masked unit onto another hands the mask on instead.</summary>
    /// <returns>Whether that is all; a drag that could not hand it on does nothing at all.</returns>
    public bool TryInterceptCardAction(PlayerData player, UnitData source, UnitData target) =>
        UsesMasks(player) && source.IsMasked && TryKeikaCombine(player.World, source, target);

    /// <summary>The unit under the mask is combined away or transformed; the mask waits for the one that follows.</summary>
    public void ThrowKeikaMaskToSelf(PlayerData player, UnitData unit)
    {
        if (GetIdleMask(player, unit) is not { } mask)
            return;

        var tick = CurrentTick + ReturnDelay;
        if (unit.NextActiveTick > 0)
            tick = Math.Max(tick, unit.NextActiveTick + GameData.StepTick);
        Plan(player.World, mask, unit.CellIndex, unit.CellIndex, KeikaMaskChangeIndexReason.Self, tick);
    }

    public void ThrowKeikaMaskToRandomUnit(PlayerData player, UnitData unit)
    {
        if (GetIdleMask(player, unit) is { } mask)
            Throw(player.World, mask, unit.CellIndex, KeikaMaskChangeIndexReason.Expire);
    }

    /// <summary>On host and clients alike, at the tick that was planned.</summary>
    /// <returns>False if the unit can't take the mask; it has left its old cell nevertheless.</returns>
    public static bool HandleKeikaMaskChangeIndex(BoardData board, int tick, ScheduleKeikaMaskChangeIndex move)
    {
        var tower = board.Upper.Tower;
        if (tower.ConstCard is not { } card || tower.GetKeikaMask(move.KeikaMaskId) is not { } mask)
            throw new LogicException("keika schedule이 발생했는데, keika tower가 없습니다.", -75433);

        if (board.GetCells(move.PrevCellIndex) is { } previous)
        {
            if (previous.KeikaMaskId == mask.Id)
                previous.KeikaMaskId = 0;
            if (move.Reason != (int)KeikaMaskChangeIndexReason.Redistributed)
                previous.ClearBuff(tower.IdTower);
            if (move.Reason == (int)KeikaMaskChangeIndexReason.KeikaCombine && previous.IdCard != 0)
            {
                Weaken(previous, card.KeikaDebuffType01, card.KeikaDebuffValue01, card.KeikaDebuffMax01);
                Weaken(previous, card.KeikaDebuffType02, card.KeikaDebuffValue02, card.KeikaDebuffMax02);
            }
        }

        if (move.LevelUp > 0)
            mask.SetLevel(mask.Level + 1);
        if (move.NextCellIndex == KeikaMaskData.NoCell)
        {
            mask.SetBindCellIndex(KeikaMaskData.NoCell);
            return true;
        }

        if (board.GetCells(move.NextCellIndex) is not { } next || !CanAcceptKeikaMask(tick, next, tower))
            return false;

        mask.SetBindCellIndex(next.CellIndex);
        next.KeikaMaskId = mask.Id;
        next.AddBuffState(card.KeikaBuffType01, card.KeikaBuffValue01 * mask.Level, tower.IdTower, 0, 0, false);
        next.AddBuffState(card.KeikaBuffType02, card.KeikaBuffValue02 * mask.Level, tower.IdTower, 0, 0, false);
        return true;

        void Weaken(UnitData unit, BuffType type, int value, int max) =>
            unit.AddBuffState(type, Math.Min(value * mask.Level, max), tower.IdTower, 0, 0, true);
    }

    public static bool CanRise(KeikaMaskData mask) => mask.Level < mask.Owner.ConstCard!.KeikaMaskMaxLevel;

    public static bool CanHandOn(int tick, UnitData source, UnitData target, TowerData tower) =>
        !target.IsEmpty()
        && source.Star == target.Star
        && GameRuleHelper.IsNeighbourhoodEx(source.CellIndex, target.CellIndex)
        && CanAcceptKeikaMask(tick, target, tower);

    /// <summary>Whether the unit is weakened by a mask that it gave away. It gets none again.</summary>
    public static bool HasHandedOn(UnitData unit, TowerData tower)
    {
        var card = tower.ConstCard!;
        return unit.HasBuffState(StateLocalData.ToBuffKey(card.KeikaDebuffType01, tower.IdTower))
            || unit.HasBuffState(StateLocalData.ToBuffKey(card.KeikaDebuffType02, tower.IdTower));
    }

    /// <summary>Not who wears one already, handed one on, or is about to go.</summary>
    private static bool CanAcceptKeikaMask(int tick, UnitData unit, TowerData tower)
    {
        if (unit.IdCard == 0 || Math.Abs(unit.ExpireTick - tick) < 100 || unit.IsMasked)
            return false;

        if (unit is { UnitConstCard.ChangesWithTime: true, GrowUpTime: <= 1000 })
            return false;

        return !HasHandedOn(unit, tower);
    }

    private static bool UsesMasks(PlayerData player) => (player.World.Board.SpecialLogicType & SpecialLogicType.KeikaMask) != 0;

    private static KeikaMaskData GetMask(WorldData world, int id, int errorCode) =>
        world.Tower.GetKeikaMask(id) ?? throw new LogicException($"keika marble data를 찾을 수 없음 - id:{id}", errorCode);

    /// <summary>It rises by a level with each unit that hands it on.</summary>
    private bool TryKeikaCombine(WorldData world, UnitData source, UnitData target)
    {
        var mask = GetMask(world, source.KeikaMaskId, -75435);
        var canRise = CanRise(mask);
        if (mask.Tick >= CurrentTick || !canRise && ConstCommon.keika_can_move_max_level == 0)
            return false;

        if (CanHandOn(CurrentTick, source, target, world.Tower))
            Plan(
                world,
                mask,
                source.CellIndex,
                target.CellIndex,
                KeikaMaskChangeIndexReason.KeikaCombine,
                CurrentTick + MoveDelay,
                canRise
            );
        return true;
    }

    private KeikaMaskData? GetIdleMask(PlayerData player, UnitData unit)
    {
        if (!UsesMasks(player) || !unit.IsMasked)
            return null;

        var mask = GetMask(player.World, unit.KeikaMaskId, -75437);
        return mask.Tick < CurrentTick ? mask : null;
    }

    /// <summary>To any unit that can take it; to no cell if there is none.</summary>
    private void Throw(WorldData world, KeikaMaskData mask, int cell, KeikaMaskChangeIndexReason reason)
    {
        cells.Clear();
        foreach (var unit in world.Board.GetUnitEnumerable())
        {
            if (CanAcceptKeikaMask(CurrentTick, unit, world.Tower))
                cells.Add(unit.CellIndex);
        }

        Plan(world, mask, cell, GameRuleHelper.DrawCell(cells, rule.GetHostRandom()), reason, CurrentTick + ThrowDelay);
    }

    private void Plan(
        WorldData world,
        KeikaMaskData mask,
        int fromCell,
        int toCell,
        KeikaMaskChangeIndexReason reason,
        int tick,
        bool rises = false
    )
    {
        mask.Tick = tick;
        rule.GameData.PushSchedule(
            tick,
            world.Board.Usn,
            ScheduleType.Board,
            new ScheduleKeikaMaskChangeIndex
            {
                KeikaMaskId = mask.Id,
                PrevCellIndex = fromCell,
                NextCellIndex = toCell,
                LevelUp = rises ? 1 : 0,
                Reason = (int)reason,
            }
        );
    }

    private void OnKeikaMaskUnitExpired(PlayerData player, UnitData unit, UnitStateReason reason)
    {
        if (reason.EndsWhatLasts(unit.HasNext()))
            ThrowKeikaMaskToRandomUnit(player, unit);
    }

    /// <summary>The unit that a mask moved to could not take it any more.</summary>
    private void OnKeikaMaskChangeIndexFailed(WorldData world, int id, int cell) =>
        Throw(world, GetMask(world, id, -75436), cell, KeikaMaskChangeIndexReason.Redistributed);

    /// <summary>A mask at its highest level earns the tower another one.</summary>
    private void OnKeikaMaskLevelUp(TowerData tower, ConstCard card, KeikaMaskData mask)
    {
        if (!CanRise(mask) && tower.KeikaMaskCount < card.KeikaMaskMaxCount)
            rule.GameData.PushSchedule(
                CurrentTick + MoveDelay,
                tower.Usn,
                ScheduleType.Tower,
                new ScheduleAddKeikaMask { ActiveTick = CurrentTick + NewMaskDelay }
            );
    }
}
