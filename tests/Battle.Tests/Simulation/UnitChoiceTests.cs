namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>Who is picked by chance, and how many numbers that costs: host and clients must use up the same.</summary>
public sealed class UnitChoiceTests
{
    private static readonly (int, int, int)[] Units = [(1, 11001, 1), (4, 11002, 3), (8, 11003, 5), (12, 11004, 5)];

    [Theory]
    [InlineData(TargetSelectType.RandomUnit, 2, 2, 1)]
    [InlineData(TargetSelectType.RandomUnit, 9, 4, 1)]
    [InlineData(TargetSelectType.RandomUnit, 0, 0, 0)]
    [InlineData(TargetSelectType.RandomUnitRoleWeight, 3, 3, 3)]
    [InlineData(TargetSelectType.RandomUnitRoleWeight, 4, 4, 0)]
    [InlineData(TargetSelectType.AllAllyUnit, 1, 4, 0)]
    [InlineData(TargetSelectType.DebuffAllyUnit, 1, 1, 1)]
    [InlineData(TargetSelectType.DebuffAllyUnit, 3, 3, 2)]
    [InlineData(TargetSelectType.NotShieldOnceAllyUnit, 4, 4, 0)]
    [InlineData(TargetSelectType.RandomFloor, 15, 15, 1)]
    [InlineData(TargetSelectType.MaxStarUnit, 2, 2, 1)]
    [InlineData(TargetSelectType.MaxStarUnit, 0, 1, 1)]
    public void A_choice_costs_as_many_draws_as_it_always_did(TargetSelectType type, int count, int found, int draws)
    {
        var board = new TestBoard(Units);
        board[4].AddBuffState(BuffType.Freeze, 0, 0, board.Tick, 0, true);
        board[8].AddBuffState(BuffType.ShieldOnce, 0, 0, board.Tick, 0, true);
        var random = new ManagedRandom(3, 0);
        List<int> cells = [];

        Assert.Equal(found, GameRuleHelper.GetTargetUnit(board.Player, type, count, random, cells));
        Assert.Equal((found, found, draws), (cells.Count, cells.Distinct().Count(), random.UseCount));
        if (type == TargetSelectType.DebuffAllyUnit)
            Assert.Equal(4, cells[0]);
        else if (type == TargetSelectType.NotShieldOnceAllyUnit)
            Assert.Equal([1, 4, 12, 8], cells);
        else if (type == TargetSelectType.MaxStarUnit)
            Assert.All(cells, cell => Assert.Contains(cell, new[] { 8, 12 }));
    }

    [Theory]
    [InlineData(2, new[] { 6, 11 })]
    [InlineData(3, new[] { 6, 11 })]
    public void Ground_is_laid_first_where_there_is_none(int count, int[] free)
    {
        var board = new TestBoard(Units);
        foreach (var unit in board.Player.World.Board.GetUnitEnumerable())
        {
            if (!free.Contains(unit.CellIndex))
                unit.Floor.TrySetFloorBuffStateOwner(14030, 1, 1, 1, 0);
        }

        Assert.False(board[8].Floor.TrySetFloorBuffStateOwner(24008, 1, 1, 1, 0)); // other ground finds no place there

        List<int> cells = [];
        GameRuleHelper.GetTargetUnit(board.Player, TargetSelectType.RandomFloor, count, new ManagedRandom(3, 0), cells);
        Assert.Equal(count, cells.Distinct().Count());
        Assert.Equal(free, cells.Take(free.Length).Order());
    }

    [Theory]
    [InlineData(TargetSelectType.RandomAllUnit, 8, 1)]
    [InlineData(TargetSelectType.RandomOpUnit, 4, 1)]
    [InlineData(TargetSelectType.DebuffAllUnit, 8, 2)]
    [InlineData(TargetSelectType.NotShieldOnceAllUnit, 8, 0)]
    public void Cells_of_the_opponent_come_in_a_list_of_their_own(TargetSelectType type, int found, int draws)
    {
        var (own, opponent) = (new TestBoard(Units), new TestBoard(Units));
        opponent[4].AddBuffState(BuffType.Freeze, 0, 0, own.Tick, 0, true);
        var random = new ManagedRandom(3, 0);
        List<int> cells = [];
        List<int> opCells = [];

        Assert.Equal(found, GameRuleHelper.GetTargetUnit(own.Player, opponent.Player, type, 99, random, cells, opCells));
        Assert.Equal(draws, random.UseCount);
        Assert.Equal([1, 4, 8, 12], opCells.Order());
        Assert.Equal(found == 4 ? [] : [1, 4, 8, 12], cells.Order());
    }

    [Theory]
    [InlineData(6, 5, Direction.Left, 0)]
    [InlineData(6, 9, Direction.Right, 0)]
    [InlineData(6, 1, Direction.Up, 0)]
    [InlineData(6, 11, Direction.Down, 0)]
    [InlineData(0, 6, null, 1)]
    public void A_combined_unit_faces_the_way_that_it_came(int from, int to, Direction? direction, int draws)
    {
        var board = new TestBoard();
        var random = new ManagedRandom(3, 0);
        var facing = (Direction)CombineKubaba.GetUniquePropertyOnKubabaCombine(board[from], board[to], random);

        Assert.Equal(draws, random.UseCount);
        Assert.True(direction == null ? facing is Direction.Right or Direction.Down : facing == direction);
    }
}
