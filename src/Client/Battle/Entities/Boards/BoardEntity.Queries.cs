namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <content>Answers about cells and units, mostly as they are shown.</content>
public partial class BoardEntity
{
    /// <summary>Only for counting.</summary>
    private readonly Dictionary<int, int> classifiedTowerTarget = [];

    public CellEntity? FindCell(int cellId) => cellId >= 0 && cellId < cellList.Count ? cellList[cellId] : null;

    public CellEntity? FindCellByUsn(int usn)
    {
        foreach (var cell in cellList)
            if (cell.Usn == usn)
                return cell;

        return null;
    }

    public CellEntity? FindCellByUnitInstanceId(long instanceId)
    {
        if (instanceId != 0)
            foreach (var cell in cellList)
                if (cell.InstanceId == instanceId)
                    return cell;

        return null;
    }

    /// <param name="cardStats">With them, cards that came from this one count as well.</param>
    public int GetStarCount(int cardId, CardStats? cardStats)
    {
        var count = 0;
        foreach (var cell in cellList)
            if (cell.CardId != 0 && (cell.CardId == cardId || GetOrigin(cell, cardStats) == cardId))
                count += cell.UnitEntity?.Star ?? 0;
        return count;
    }

    /// <summary>A card counts as soon as it is there, one that came from it only once it is shown.</summary>
    /// <inheritdoc cref="GetStarCount"/>
    public int GetUnitCount(int cardId, CardStats? cardStats)
    {
        var count = 0;
        foreach (var cell in cellList)
            if (cell.CardId != 0 && (cell.CardId == cardId || (cell.UnitEntity != null && GetOrigin(cell, cardStats) == cardId)))
                count++;
        return count;
    }

    /// <inheritdoc cref="GetStarCount"/>
    public int GetUnitCountExcMaxStar(int cardId, CardStats? cardStats)
    {
        var count = 0;
        foreach (var cell in cellList)
            if (cell.CardId != 0 && cell.UnitEntity != null && cell.Star < UnitData.MaxStar && GetOrigin(cell, cardStats) == cardId)
                count++;
        return count;
    }

    /// <summary>Star 0 counts empty cells.</summary>
    /// <param name="cardId">0 for any card.</param>
    public int GetSameStarUnitCount(int star, int cardId)
    {
        var count = 0;
        foreach (var cell in cellList)
            if (cell.Star == star && (cardId == 0 || cell.CardId == cardId))
                count++;
        return count;
    }

    /// <summary>-1 without such a group.</summary>
    public int GetConnectedGroupRepresentCellIndex(int groupId) =>
        connectedGroupRepresent.TryGetValue(groupId, out var group) ? group.RepresentCellIndex : -1;

    /// <inheritdoc cref="GetConnectedGroupRepresentCellIndex"/>
    public int GetConnectedGroupStarCnt(int groupId) => connectedGroupRepresent.TryGetValue(groupId, out var group) ? group.StarCnt : -1;

    /// <summary>How many units aim at the tower.</summary>
    public int GetTowerTargetUnitCount()
    {
        var count = 0;
        foreach (var cell in cellList)
            if (cell.UnitData is { IdCard: not 0, TargetTower: true })
                count++;
        return count;
    }

    /// <summary>Of the units that aim at the tower, the most that share a card.</summary>
    public int GetTowerTargetUnitCountClassified()
    {
        classifiedTowerTarget.Clear();
        var most = 0;
        foreach (var cell in cellList)
        {
            if (cell.UnitData is not { IdCard: not 0, TargetTower: true } unit)
                continue;

            var origin = ConstSummary.GetOriginIdCard(unit.IdCard);
            var count = classifiedTowerTarget[origin] = classifiedTowerTarget.GetValueOrDefault(origin) + 1;
            most = Math.Max(most, count);
        }

        return most;
    }

    public IEnumerable<UnitEntity> GetTowerTargetUnits()
    {
        foreach (var unit in GetUnits())
            if (unit.UnitData is { TargetTower: true })
                yield return unit;
    }

    public bool HasUnit(Predicate<UnitEntity>? condition)
    {
        foreach (var cell in cellList)
            if (cell.UnitEntity is { } unit && condition?.Invoke(unit) != false)
                return true;

        return false;
    }

    public IEnumerable<UnitEntity> GetUnits()
    {
        foreach (var cell in cellList)
            if (cell.UnitEntity is { } unit)
                yield return unit;
    }

    private static int GetOrigin(CellEntity cell, CardStats? cardStats) => cardStats?.GetOriginIdCard(cell.CardId) ?? cell.CardId;
}
