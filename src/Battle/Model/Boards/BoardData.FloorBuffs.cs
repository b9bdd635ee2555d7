namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>Floor buffs that grow with the cells that carry them: all of the board's, or those that touch.</summary>
public sealed partial class BoardData
{
    private readonly Dictionary<(int IdCard, int Index), int> countFloorBuffs = [];

    /// <summary>Cells by connected area; the first entry stands for no area.</summary>
    private readonly List<int> connectedFloorBuffs = [0];

    /// <summary>Values floor buffs anew, once any cell asks for it.</summary>
    public void ProcessFloorBuffLogic(int currentTick)
    {
        var dirty = false;
        foreach (var unit in cells.Values)
            dirty |= unit.FloorBuffStateLogicDirty;
        if (!dirty)
            return;

        CountFloorBuffs();
        JoinFloorBuffs();
        foreach (var unit in cells.Values)
        {
            if (GetFloorLogic(unit) is { } param)
                ApplyFloorBuff(unit, param, currentTick);
            unit.FloorBuffStateLogicComplete();
        }
    }

    private static FloorLogicBuffParam? GetFloorLogic(UnitData unit) =>
        unit.FloorBuffStateOwnerConstCard?.GetFloorLogicBuffParam(unit.FloorBuffIndex)
            is { FloorBuffLogicType: not FloorBuffStateLogicType.None } param
            ? param
            : null;

    private static bool IsSameFloor(UnitData unit, UnitData? other) =>
        other != null && other.FloorBuffStateOwnerIdCard == unit.FloorBuffStateOwnerIdCard && other.FloorBuffIndex == unit.FloorBuffIndex;

    private void CountFloorBuffs()
    {
        countFloorBuffs.Clear();
        connectedFloorBuffs.RemoveRange(1, connectedFloorBuffs.Count - 1);
        foreach (var unit in cells.Values)
        {
            unit.ConnectedFloorBuffGroupId = 0;
            switch (GetFloorLogic(unit)?.FloorBuffLogicType)
            {
                case null:
                    break;
                case FloorBuffStateLogicType.CountFloorBuffState:
                    var key = (unit.FloorBuffStateOwnerIdCard, unit.FloorBuffIndex);
                    countFloorBuffs[key] = countFloorBuffs.GetValueOrDefault(key) + 1;
                    break;
                case FloorBuffStateLogicType.ConnectedFloorBuffState:
                    var (x, y) = CellIndexToXyIndex(unit.CellIndex);
                    var left = GetCells(XyIndexToCellIndex(x - 1, y));
                    if (IsSameFloor(unit, left))
                        unit.ConnectedFloorBuffGroupId = left!.ConnectedFloorBuffGroupId;
                    if (unit.ConnectedFloorBuffGroupId == 0)
                    {
                        unit.ConnectedFloorBuffGroupId = connectedFloorBuffs.Count;
                        connectedFloorBuffs.Add(0);
                    }

                    connectedFloorBuffs[unit.ConnectedFloorBuffGroupId]++;
                    break;
                default:
                    throw new HostException("Not Implemented Yet", -75030);
            }
        }
    }

    /// <summary>Rows are areas already; here they join those above them.</summary>
    private void JoinFloorBuffs()
    {
        foreach (var unit in cells.Values)
        {
            var (x, y) = CellIndexToXyIndex(unit.CellIndex);
            var upper = GetCells(XyIndexToCellIndex(x, y - 1));
            var merged = unit.ConnectedFloorBuffGroupId;
            if (merged == 0 || !IsSameFloor(unit, upper) || upper!.ConnectedFloorBuffGroupId == merged)
                continue;

            connectedFloorBuffs[upper.ConnectedFloorBuffGroupId] += connectedFloorBuffs[merged];
            connectedFloorBuffs[merged] = 0;
            foreach (var other in cells.Values)
            {
                if (other.ConnectedFloorBuffGroupId == merged)
                    other.ConnectedFloorBuffGroupId = upper.ConnectedFloorBuffGroupId;
            }
        }
    }

    private void ApplyFloorBuff(UnitData unit, FloorLogicBuffParam param, int currentTick)
    {
        var idCard = unit.FloorBuffStateOwnerIdCard;
        long value = param.FloorBuffLogicParam01;
        if (param.FloorBuffLogicType == FloorBuffStateLogicType.CountFloorBuffState)
        {
            var count = countFloorBuffs[(idCard, unit.FloorBuffIndex)];
            unit.FloorBuffOnBoardCnt = param.FloorBuffLogicParam03 > 0 ? Math.Min(count, param.FloorBuffLogicParam03) : count;
            for (var i = 1; i < unit.FloorBuffOnBoardCnt; i++)
                value += value * param.FloorBuffLogicParam02 / 10000;
        }
        else
        {
            unit.ConnectedFloorBuffCnt = connectedFloorBuffs[unit.ConnectedFloorBuffGroupId];
            // Not Math.Pow: its last digit differs between machines.
            var growth = 1.0;
            for (var i = 1; i < unit.ConnectedFloorBuffCnt; i++)
                growth *= 1 + param.FloorBuffLogicParam02 / 10000.0;
            value = value * (long)(growth * 10000) / 10000;
        }

        unit.RemoveFloorBuffState(idCard, param.FloorBuffTargetBuffType, false);
        unit.AddFloorBuffState(param.FloorBuffTargetBuffType, (int)value, idCard, unit.FloorBuffIndex, currentTick, 0);
    }
}
