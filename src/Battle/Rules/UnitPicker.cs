namespace Vorn.Tiel.Host.Utils;

using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Vorn.Tiel.Host.GameData;

/// <summary>Picks units by chance, in one or several passes. Candidates count in the order of their cells.</summary>
/// <param name="random">Draws once for any number of equal units, and not at all if weighted units are all taken.</param>
/// <param name="cells">Gets the cells. What stands in it already is not picked again.</param>
internal readonly ref struct UnitPicker(ManagedRandom random, List<int> cells)
{
    /// <summary>Marks cells of the opponent's board, while both boards share the list.</summary>
    private const int OpponentMark = 0xFF00;

    public required BoardData Board { get; init; }
    public Func<UnitData, bool>? Condition { get; init; }

    /// <summary>Set to pick from both boards.</summary>
    public BoardData? OpBoard { get; init; }
    public Func<UnitData, bool>? OpCondition { get; init; }

    /// <summary>Whether cells without a card count too.</summary>
    public bool EmptyCells { get; init; }

    /// <summary>By the role of the unit's card; none for equal chances.</summary>
    public ReadOnlySpan<int> RoleWeights { get; init; }

    /// <param name="count">How many at most.</param>
    /// <param name="preferred">Only these count in this pass.</param>
    /// <returns>How many were added.</returns>
    public int Pick(int count, Func<UnitData, bool>? preferred = null)
    {
        var start = cells.Count;
        AddCandidates(Board, 0, Condition, preferred);
        if (OpBoard != null)
            AddCandidates(OpBoard, OpponentMark, OpCondition, preferred);

        var candidates = cells.Count - start;
        var picked = Math.Clamp(count, 0, candidates);
        if (picked > 0 && RoleWeights.IsEmpty)
            CollectionsMarshal.AsSpan(cells)[start..].Shuffle(random);
        else if (picked < candidates)
            PickByWeight(start, picked);
        cells.RemoveRange(start + picked, candidates - picked);
        return picked;
    }

    /// <summary>Takes others only once there are too few of the preferred ones.</summary>
    public int PickPreferred(int count, Func<UnitData, bool> preferred)
    {
        var picked = Pick(count, preferred);
        return picked < count ? picked + Pick(count - picked) : picked;
    }

    /// <summary>Moves the opponent's cells into a list of their own.</summary>
    public void Split(List<int> opCells)
    {
        foreach (var cell in cells)
        {
            if (cell >= OpponentMark)
                opCells.Add(cell - OpponentMark);
        }

        cells.RemoveAll(static cell => cell >= OpponentMark);
    }

    private void AddCandidates(BoardData board, int mark, Func<UnitData, bool>? condition, Func<UnitData, bool>? preferred)
    {
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (
                (unit.IdCard > 0 || EmptyCells)
                && (condition == null || condition(unit))
                && (preferred == null || preferred(unit))
                && !cells.Contains(unit.CellIndex + mark)
            )
                cells.Add(unit.CellIndex + mark);
        }
    }

    /// <summary>Draws units one by one to the front; the others keep their order.</summary>
    private void PickByWeight(int start, int count)
    {
        for (var end = start + count; start < end; start++)
        {
            var sum = 0;
            for (var i = start; i < cells.Count; i++)
                sum += GetWeight(cells[i]);

            var drawn = random.Next(sum);
            var picked = start;
            for (var reached = GetWeight(cells[picked]); reached < drawn; reached += GetWeight(cells[picked]))
                picked++;

            var cell = cells[picked];
            cells.RemoveAt(picked);
            cells.Insert(start, cell);
        }
    }

    private int GetWeight(int cell)
    {
        var unit = cell >= OpponentMark ? OpBoard!.GetCells(cell - OpponentMark) : Board.GetCells(cell);
        var role = unit!.ConstCard!.CardRole;
        return role >= 1 && role <= RoleWeights.Length ? RoleWeights[role - 1] : 0;
    }
}
