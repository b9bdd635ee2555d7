namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Platform;

/// <summary>The squares on and around a board. Those on the road light up to show how far a unit reaches.</summary>
public sealed class BoardArea : Component
{
    /// <summary>From left to right: the board's columns and one more on each side.</summary>
    public const int Width = BoardData.MaxXCount + 2;

    /// <summary>From front to back.</summary>
    public const int Depth = BoardData.MaxYCount + 2;

    private readonly List<BoardAreaProperty> properties = [];

    /// <summary>The square of a cell. The board lies one square in from each side.</summary>
    public static (int X, int Y) CellIndexToBoardAreaIndex(int cellIndex) =>
        BoardData.CellIndexToXyIndex(cellIndex) is var (x, y) ? (x + 1, y + 1) : default;

    /// <summary>Lights up what a unit reaches. Those that reach the whole road light up nothing.</summary>
    public void Select(int cellIndex, AttackRangeType attackRangeType)
    {
        Unselect();
        var reach = attackRangeType switch
        {
            AttackRangeType.Cell3X3 => 1,
            AttackRangeType.Cell5X5 => 2,
            _ => -1,
        };
        var (x, y) = CellIndexToBoardAreaIndex(cellIndex);
        foreach (var square in properties)
            if (square.MobRoadCell && Math.Abs(square.X - x) <= reach && Math.Abs(square.Y - y) <= reach)
                square.Object.SetActive(true);
    }

    public void Unselect()
    {
        foreach (var square in properties)
            square.Object.SetActive(false);
    }

    protected override void OnWake()
    {
        Object.GetComponentsInChildren(properties, true);
        Unselect();
    }
}

/// <summary>One of the squares.</summary>
public sealed class BoardAreaProperty : Component
{
    public int X { get; init; }

    public int Y { get; init; }

    /// <summary>Whether mobs walk over it.</summary>
    public bool MobRoadCell { get; set; }
}
