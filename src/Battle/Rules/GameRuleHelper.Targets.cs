namespace Vorn.Tiel.Host.Utils;

using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;

/// <summary>Who is hit: the mob that a unit aims at, and the units that skills, buffs and bosses pick.</summary>
public static partial class GameRuleHelper
{
    private const int RoleCount = 5;

    /// <summary>The mob, or position, that a card or one of its actions aims at; 0 for none.</summary>
    public static int GetTarget(ConstBaseAction? action, MobSelector mobSelector, int minPos, int maxPos) =>
        action switch
        {
            { TargetSelectType: TargetSelectType.FirstMob } => mobSelector.FindFirstMob(minPos, maxPos),
            {
                TargetSelectType: >= TargetSelectType.FirstMobNotPoisoned and <= TargetSelectType.FirstMobNotBrittle,
                TargetSelectArg: var buffKey
            } => mobSelector.FindFirstMobExcludeBuff(buffKey, minPos, maxPos),
            { TargetSelectType: TargetSelectType.MaxHpMob } => mobSelector.FindMaxHpMob(minPos, maxPos),
            { TargetSelectType: TargetSelectType.MinHpMob } => mobSelector.FindMinHpMob(minPos, maxPos),
            { TargetSelectType: TargetSelectType.RandomMob } => mobSelector.FindRandomMob(),
            { TargetSelectType: TargetSelectType.RandomPos } => mobSelector.FindRandomPos(minPos, maxPos),
            _ => 0,
        };

    /// <summary>Fills in cells of a player's board. The caller owns the list.</summary>
    /// <returns>How many there are.</returns>
    public static int GetTargetUnit(
        PlayerData player,
        TargetSelectType targetSelectType,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    )
    {
        var board = player.World.Board;
        switch (targetSelectType)
        {
            case TargetSelectType.RandomUnit:
            case TargetSelectType.RandomOpUnit:
                return GetRandomUnit(board, count, random, cells, condition);
            case TargetSelectType.RandomUnitRoleWeight:
                return GetRoleWeightedRandomUnit(board, count, random, cells, condition, ConstCommon.array_random_role_weight);
            case TargetSelectType.AllAllyUnit:
                cells.Clear();
                AddUnits(board, cells, condition);
                return cells.Count;
            case TargetSelectType.DebuffAllyUnit:
                cells.Clear();
                return new UnitPicker(random, cells) { Board = board, Condition = condition }.PickPreferred(count, HasDebuff);
            case TargetSelectType.NotShieldOnceAllyUnit:
                cells.Clear();
                return new UnitPicker(random, cells)
                {
                    Board = board,
                    Condition = condition,
                    RoleWeights = CheckRoleWeights(ConstCommon.array_shield_once_weight, -75311),
                }.PickPreferred(count, HasNoShieldOnce);
            case TargetSelectType.AllAllyReinforceCellUnit:
                cells.AddRange(board.ReinforceCellIndexes);
                return cells.Count;
            case TargetSelectType.RandomFloor:
            case TargetSelectType.RandomOpFloor:
                return GetRandomFloor(board, count, random, cells, condition);
            case TargetSelectType.MaxStarUnit:
                return GetMaxStarUnit(board, count, random, cells, condition);
            default:
                throw new HostException("Not Implemented Yet", -75030);
        }
    }

    /// <summary>Fills in cells of both boards.</summary>
    /// <returns>How many there are on both together.</returns>
    public static int GetTargetUnit(
        PlayerData player,
        PlayerData? opPlayer,
        TargetSelectType targetSelectType,
        int count,
        ManagedRandom random,
        List<int> cells,
        List<int> opCells,
        Func<UnitData, bool>? condition = null,
        Func<UnitData, bool>? opCondition = null
    )
    {
        cells.Clear();
        opCells.Clear();
        if (opPlayer == null)
        {
            HostLogger.Log(LogLevel.Error, $"opPlayer가 없으면 {targetSelectType} 으로 타겟을 찾을 수 없음");
            return 0;
        }

        switch (targetSelectType)
        {
            case TargetSelectType.RandomOpUnit:
                return GetRandomUnit(opPlayer.World.Board, count, random, opCells, opCondition);
            case TargetSelectType.RandomOpFloor:
                return GetRandomFloor(opPlayer.World.Board, count, random, opCells, opCondition);
            case TargetSelectType.RandomAllUnit:
            case TargetSelectType.RandomAllUnitRoleWeight:
            case TargetSelectType.DebuffAllUnit:
            case TargetSelectType.NotShieldOnceAllUnit:
                break;
            default:
                return GetTargetUnit(player, targetSelectType, count, random, cells, condition);
        }

        var picker = new UnitPicker(random, cells)
        {
            Board = player.World.Board,
            Condition = condition,
            OpBoard = opPlayer.World.Board,
            OpCondition = opCondition,
            RoleWeights = targetSelectType switch
            {
                TargetSelectType.RandomAllUnitRoleWeight => CheckRoleWeights(ConstCommon.array_random_role_weight, -75312),
                TargetSelectType.NotShieldOnceAllUnit => CheckRoleWeights(ConstCommon.array_shield_once_weight, -75312),
                _ => [],
            },
        };
        var picked = targetSelectType switch
        {
            TargetSelectType.DebuffAllUnit => picker.PickPreferred(count, HasDebuff),
            TargetSelectType.NotShieldOnceAllUnit => picker.PickPreferred(count, HasNoShieldOnce),
            _ => picker.Pick(count),
        };
        picker.Split(opCells);
        return picked;
    }

    public static int GetRandomUnit(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    )
    {
        cells.Clear();
        return new UnitPicker(random, cells) { Board = board, Condition = condition }.Pick(count);
    }

    /// <summary>Weights go by the role of the card.</summary>
    public static int GetRoleWeightedRandomUnit(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition,
        int[] weight
    )
    {
        cells.Clear();
        return new UnitPicker(random, cells)
        {
            Board = board,
            Condition = condition,
            RoleWeights = CheckRoleWeights(weight, -75311),
        }.Pick(count);
    }

    /// <summary>Cells whose floor bears nothing yet come first; whether a unit stands there doesn't matter.</summary>
    public static int GetRandomFloor(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    )
    {
        cells.Clear();
        return new UnitPicker(random, cells)
        {
            Board = board,
            Condition = condition,
            EmptyCells = true,
        }.PickPreferred(count, static unit => !unit.Floor.IsLaid);
    }

    /// <summary>The units with most stars, equal ones by chance. At least one, if there is any.</summary>
    public static int GetMaxStarUnit(
        BoardData board,
        int count,
        ManagedRandom random,
        List<int> cells,
        Func<UnitData, bool>? condition = null
    )
    {
        cells.Clear();
        AddUnits(board, cells, condition);
        CollectionsMarshal.AsSpan(cells).Shuffle(random);
        var candidates = cells.Count;
        var wanted = candidates + Math.Clamp(count, 1, Math.Max(1, candidates));
        for (var star = UnitData.MaxStar; star > 0; star--)
        {
            for (var i = 0; i < candidates && cells.Count < wanted; i++)
            {
                if (board.GetCells(cells[i])!.Star == star)
                    cells.Add(cells[i]);
            }
        }

        cells.RemoveRange(0, candidates);
        return cells.Count;
    }

    /// <summary>Rows with more units are likelier. On an empty board, any row.</summary>
    public static int GetRandomRow(BoardData board, ManagedRandom random) =>
        DrawUnit(board, random) is { } unit ? BoardData.CellIndexToXyIndex(unit.CellIndex).Y : random.Next(0, BoardData.MaxYCount);

    public static int GetRandomColumn(BoardData board, ManagedRandom random) =>
        DrawUnit(board, random) is { } unit ? BoardData.CellIndexToXyIndex(unit.CellIndex).X : random.Next(0, BoardData.MaxXCount);

    /// <summary>A cell whose unit can take what was meant for another; else one whose unit can when it arrives.</summary>
    /// <param name="board">The board.</param>
    /// <param name="projectile">What flies.</param>
    /// <param name="exceptCell">Where it comes from.</param>
    /// <param name="tick">The current tick.</param>
    /// <param name="arrivalTick">When it arrives.</param>
    /// <param name="random">Draws it.</param>
    /// <param name="cells">For use in between.</param>
    /// <returns>-1 for none.</returns>
    public static int FindTaker(
        BoardData board,
        ConstProjectile projectile,
        int exceptCell,
        int tick,
        int arrivalTick,
        ManagedRandom random,
        List<int> cells
    )
    {
        cells.Clear();
        var found = new UnitPicker(random, cells)
        {
            Board = board,
            EmptyCells = true,
            Condition = unit =>
                CanTake(unit, projectile, tick) ? unit.CellIndex != exceptCell : CanTakeLater(unit, projectile, tick, arrivalTick),
        }.PickPreferred(1, unit => CanTake(unit, projectile, tick));
        return found > 0 ? cells[0] : BoardData.NoCell;
    }

    /// <summary>One of some cells; -1, and nothing drawn, for none.</summary>
    public static int DrawCell(List<int> cells, ManagedRandom random)
    {
        if (cells.Count == 0)
            return BoardData.NoCell;

        CollectionsMarshal.AsSpan(cells).Shuffle(random);
        return cells[0];
    }

    /// <summary>One for each of some units; if there are too few of them, those who have room get more.</summary>
    public static void ShareStars(BoardData board, List<int> cells, int stars, Span<int> gifts)
    {
        for (var i = 0; stars > 0 && i < cells.Count * UnitData.MaxStar; i++)
        {
            ref var gift = ref gifts[i % cells.Count];
            if (board.GetCells(cells[i % cells.Count])!.Star + gift >= UnitData.MaxStar)
                continue;

            gift++;
            stars--;
        }
    }

    /// <summary>A star is lost on a unit that has them all.</summary>
    public static bool CanGainStar(UnitData unit) => unit.Star < UnitData.MaxStar;

    private static bool HasDebuff(UnitData unit) => unit.HasDebuff();

    private static bool HasNoShieldOnce(UnitData unit) => !unit.HasBuffType(BuffType.ShieldOnce);

    private static void AddUnits(BoardData board, List<int> cells, Func<UnitData, bool>? condition)
    {
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (unit.IdCard > 0 && (condition == null || condition(unit)))
                cells.Add(unit.CellIndex);
        }
    }

    /// <summary>None, and nothing drawn, on an empty board.</summary>
    private static UnitData? DrawUnit(BoardData board, ManagedRandom random)
    {
        var units = 0;
        foreach (var unit in board.GetUnitEnumerable())
            units += unit.IdCard > 0 ? 1 : 0;
        if (units == 0)
            return null;

        var drawn = random.Next(0, units);
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (unit.IdCard > 0 && drawn-- == 0)
                return unit;
        }

        return null;
    }

    /// <summary>Without a weight for each role, all units are alike.</summary>
    private static int[] CheckRoleWeights(int[] weight, int errorCode)
    {
        if (weight.Length == RoleCount)
            return weight;

        HostLogger.LogError(LogLevel.Error, errorCode, "weight array가 약속대로 지정되어 있어야 함(5개)");
        return [];
    }
}
