namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;

/// <summary>Rows and columns full of one card.</summary>
public sealed partial class BoardSummary
{
    private readonly Dictionary<(int IdCard, bool Horizontal, int Axis), int> bingoCounts = [];
    private readonly Dictionary<(int IdCard, bool Horizontal, int Axis), int> uniquePropertyBingo = [];

    /// <summary>Whether a unit's column and row are full of its card.</summary>
    public (bool Column, bool Row) IsBingo(UnitData unit)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(unit.CellIndex);
        return (
            bingoCounts.GetValueOrDefault((unit.IdCard, false, x)) == BoardData.MaxYCount,
            bingoCounts.GetValueOrDefault((unit.IdCard, true, y)) == BoardData.MaxXCount
        );
    }

    /// <summary>The same for cards that also need matching properties: equal ones in a column, different ones in a row.</summary>
    public (bool Column, bool Row) IsUniquePropertyBingo(UnitData unit)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(unit.CellIndex);
        return (
            uniquePropertyBingo.GetValueOrDefault((unit.IdCard, false, x)) > 0,
            uniquePropertyBingo.GetValueOrDefault((unit.IdCard, true, y)) > 0
        );
    }

    /// <summary>What all such rows or columns of a card give each of its units.</summary>
    public int GetUniquePropertyBingoBuff(int idCard, bool horizontal)
    {
        var sum = 0;
        foreach (var (key, value) in uniquePropertyBingo)
            sum += key.IdCard == idCard && key.Horizontal == horizontal ? value : 0;
        return sum;
    }

    internal void CountBingo(UnitData unit)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(unit.CellIndex);
        Add(bingoCounts, (unit.IdCard, false, x), 1);
        Add(bingoCounts, (unit.IdCard, true, y), 1);
    }

    internal void AddUniquePropertyBingo(int idCard, bool horizontal, int axis, int value) =>
        uniquePropertyBingo[(idCard, horizontal, axis)] = value;

    private void ClearBingos()
    {
        bingoCounts.Clear();
        uniquePropertyBingo.Clear();
    }
}
