namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The grid: cells are numbered row by row, index = x + 5 × y.</summary>
public sealed partial class BoardData
{
    public const int MaxXCount = 5;
    public const int MaxYCount = 3;
    public const int CellCount = MaxXCount * MaxYCount;
    public const int NoCell = -1;

    /// <summary>The cells left, right, above and below of each cell, in this order; none beyond the edge.</summary>
    private static readonly int[][] NeighbourCells = BuildNeighbours();

    private readonly List<int> emptyCells = [];

    public static (int X, int Y) CellIndexToXyIndex(int cellIndex) => (cellIndex % MaxXCount, cellIndex / MaxXCount);

    public static int XyIndexToCellIndex(int x, int y) =>
        x is >= 0 and < MaxXCount && y is >= 0 and < MaxYCount ? x + MaxXCount * y : NoCell;

    public static ReadOnlySpan<int> Neighbours(int cellIndex) => NeighbourCells[cellIndex];

    /// <summary>All units by cell, those without a card included.</summary>
    public ReadOnlySpan<UnitData> GetUnitEnumerable() => cells.Values;

    /// <summary>The unit object of a cell; none outside the board.</summary>
    public UnitData? GetCells(int key) => cells.GetValueOrDefault(key);

    public UnitData? GetUnit(int key) => GetCells(key);

    public UnitData? GetUnitWithUsn(int usn) => cellsUsn.GetValueOrDefault(usn);

    public bool IsEmpty(int cellIndex) => UnitData.IsEmpty(data.Cells.GetValueOrDefault(cellIndex), shared.Tick);

    public bool IsTowerSilence(int tick) => Upper.Tower.IsSilence(tick);

    /// <summary>Whether a unit stands or is about to stand anywhere.</summary>
    public bool HasUnit()
    {
        for (var i = 0; i < CellCount; i++)
        {
            if (!IsEmpty(i))
                return true;
        }

        return false;
    }

    public int GetTowerId() => Upper.Tower.IdTower;

    /// <summary>A random empty cell, or -1 on a full board without a draw.</summary>
    /// <param name="random">Draws it.</param>
    /// <param name="awaited">For how many others cells are drawn first.</param>
    public int SelectEmptyUnitIndex(ManagedRandom random, int awaited = 0)
    {
        emptyCells.Clear();
        for (var i = 0; i < CellCount; i++)
        {
            if (IsEmpty(i))
                emptyCells.Add(i);
        }

        for (; awaited > 0 && emptyCells.Count > 0; awaited--)
            emptyCells.RemoveAt(random.Next(0, emptyCells.Count));
        return emptyCells.Count == 0 ? NoCell : emptyCells[random.Next(0, emptyCells.Count)];
    }

    public int SelectEmptyUnitIndex()
    {
        var cellIndex = SelectEmptyUnitIndex(Random);
        if (shared.HostMode)
            data.RandomUseCnt = Random.UseCount;

        return cellIndex;
    }

    public int GetUnitCount(int idCard)
    {
        var count = 0;
        foreach (var unit in cells.Values)
        {
            if (unit.IdCard == idCard)
                count++;
        }

        return count;
    }

    /// <summary>Counts units that are about to become the card instead of those about to leave it.</summary>
    public int GetUnitCountIncNext(int idCard, int excludeUsn)
    {
        var count = 0;
        foreach (var unit in cells.Values)
        {
            var nextIdCard = unit.GetSyncData().NextIdCard;
            var effective = nextIdCard != 0 && unit.NextActiveTick >= 1 ? nextIdCard : unit.IdCard;
            if (effective == idCard && unit.Usn != excludeUsn)
                count++;
        }

        return count;
    }

    public int GetAdjacentCount(int cellIndex, int idCard)
    {
        var count = 0;
        foreach (var neighbour in Neighbours(cellIndex))
        {
            if (cells[neighbour].IdCard == idCard)
                count++;
        }

        return count;
    }

    /// <summary>Lets the rules take stars from a unit, unless a shield or its state forbids it. The shield may draw first.</summary>
    public void DoRemoveStar(UnitData unitData, int atkCardLv, int failBp, int star)
    {
        if (unitData.IdCard > 0 && unitData.CheckShieldForRemoveStar(atkCardLv, failBp, star) && unitData.CheckUnitStateForRemoveStar())
            OnRemoveStar?.Invoke(unitData, atkCardLv, failBp, star);
    }

    public void DoAriaChangeStar(UnitData unitData, int star)
    {
        if (unitData.IdCard > 0 && unitData.CheckShieldForAriaChangeStar(star) && unitData.CheckUnitStateForRemoveStar())
            OnRemoveStar?.Invoke(unitData, 0, 0, star);
    }

    public void DoKillUnit(UnitData unitData)
    {
        if (unitData.CheckUnitStateForKillUnit())
            OnKillUnit?.Invoke(unitData);
    }

    /// <summary>Rolls for the passive effects of runes and tower. A draw equal to the chance still wins.</summary>
    public bool SelectPassiveBuffRandom(int bp)
    {
        var drawn = passiveBuffRandom.Next(0, 10000);
        if (shared.HostMode)
            data.PassiveBuffRandomUseCnt = passiveBuffRandom.UseCount;

        return drawn <= bp;
    }

    public void StartCardEnhancement(int currentTick, ConstCard constCard)
    {
        if (!cardEnhancements.TryGetValue(constCard.IdCard, out var enhancement))
        {
            var record = new CardEnhancementSyncData();
            data.CardEnhancements.Add(constCard.IdCard, record);
            enhancement = new CardEnhancementData(constCard.IdCard, record, shared, this);
            enhancement.Setup(constCard);
            cardEnhancements.Add(constCard.IdCard, enhancement);
        }

        enhancement.Start(currentTick);
    }

    /// <summary>Whether the card's state was switched on and not off again since.</summary>
    public bool IsCardEnhanced(int idCard) => GetCardEnhancements(idCard) is { } enhancement && enhancement.EndTick < enhancement.StartTick;

    public void EndCardEnhancement(int currentTick, ConstCard constCard) => cardEnhancements[constCard.IdCard].End(currentTick);

    private static int[][] BuildNeighbours()
    {
        var neighbours = new int[CellCount][];
        for (var i = 0; i < CellCount; i++)
        {
            var (x, y) = CellIndexToXyIndex(i);
            int[] around =
            [
                XyIndexToCellIndex(x - 1, y),
                XyIndexToCellIndex(x + 1, y),
                XyIndexToCellIndex(x, y - 1),
                XyIndexToCellIndex(x, y + 1),
            ];
            neighbours[i] = Array.FindAll(around, cell => cell != NoCell);
        }

        return neighbours;
    }
}
