namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// Providers face a neighbour and hand on to it what comes from behind, each a little more. What reaches a receiver makes it stronger and
/// faster. It takes the strongest line that ends at it, and of equal ones the one that it had.
/// </summary>
public static class Chains
{
    internal static readonly Dictionary<string, CardKeyword> Keywords = new()
    {
        ["unique_yami"] = (card, _) =>
        {
            card.UnitBuffType = UnitBuffType.ChainBuffReceiver;
            card.ApplyUnitBuff = Receive;
        },
        ["unique_yami_buff"] = (card, a) =>
        {
            card.UnitBuffType = UnitBuffType.ChainBuffProvider;
            card.UnitBuffArg1 = a.Value; // what each star adds
            (card.UnitBuffArg2, card.UnitBuffArg3) = (a.ValueOf(a.X1), a.ValueOf(a.X2)); // damage and speed that come of it
            card.UnitBuffArg4 = a.X3; // the most that arrives
            card.UniquePropertyActionType = UniquePropertyActionType.FourDirection;
        },
    };

    /// <summary>In every refresh of a board, before its units draw from it.</summary>
    internal static void Check(BoardData board, BoardSummary summary)
    {
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (unit.ConstCard is not { UnitBuffType: UnitBuffType.ChainBuffReceiver })
                continue;

            var previous = unit.GetPrevBuffProviderCellIndex();
            var (best, bestCell) = (0L, BoardData.NoCell);
            foreach (var neighbour in BoardData.Neighbours(unit.CellIndex))
            {
                var value = GetChainBuff(board, unit, neighbour, 10000);
                if (value > best || value == best && value > 0 && neighbour == previous)
                    (best, bestCell) = (value, neighbour);
            }

            if (best > 0)
                summary.AddChainBuff(unit.CellIndex, best, bestCell);
        }
    }

    /// <summary>Follows a chain of providers to a receiver. Fills in the chain's cells, the receiver's last.</summary>
    public static bool IsConnectToChainBuffReceiver(BoardData boardData, UnitData unit, List<int> traverseCells)
    {
        while (CanUnitChainBuffProvider(unit) && !traverseCells.Contains(unit.CellIndex))
        {
            traverseCells.Add(unit.CellIndex);
            if (boardData.GetCells(GetDirectionCellIndex(unit)) is not { } next)
                return false;

            if (next.ConstCard is { UnitBuffType: UnitBuffType.ChainBuffReceiver } && next.GetPrevBuffProviderCellIndex() == unit.CellIndex)
            {
                traverseCells.Add(next.CellIndex);
                return true;
            }

            unit = next;
        }

        return false;
    }

    private static void Receive(UnitData unit, BoardSummary board)
    {
        unit.UniqueProperty = 0;
        (unit.ChainBuffValue, var providerCellIndex) = board.GetChainBuff(unit.CellIndex);
        if (unit.Upper.GetCells(providerCellIndex) is not { IdCard: not 0, ConstCard: { } provider })
            return;

        unit.ChainBuffValue = Math.Min(unit.ChainBuffValue, provider.UnitBuffArg4);
        unit.AddSelfEnchant(BuffType.BuffDmgUp, (int)Math.Min(unit.ChainBuffValue * provider.UnitBuffArg2 / 10000, int.MaxValue));
        unit.AddSelfEnchant(BuffType.BuffSpeedUp, (int)Math.Min(unit.ChainBuffValue * provider.UnitBuffArg3 / 10000, int.MaxValue));
        unit.UniqueProperty = providerCellIndex + 1;
    }

    /// <summary>The product of all providers of the strongest line that reaches a unit through a neighbour; 0 for none.</summary>
    private static long GetChainBuff(BoardData board, UnitData receiver, int providerCellIndex, long buffBp)
    {
        var provider = board.GetCells(providerCellIndex)!;
        if (!CanUnitChainBuffProvider(provider) || !IsChainBuffConnected(provider, receiver))
            return 0;

        var value = buffBp * (provider.Star * provider.ConstCard!.UnitBuffArg1 + 10000) / 10000;
        var result = value;
        foreach (var neighbour in BoardData.Neighbours(providerCellIndex))
            result = Math.Max(result, GetChainBuff(board, provider, neighbour, value));
        return result;
    }

    private static bool CanUnitChainBuffProvider(UnitData unit) =>
        unit.IdCard != 0 && unit.ConstCard is { UnitBuffType: UnitBuffType.ChainBuffProvider };

    /// <summary>Whether a unit faces a neighbour.</summary>
    private static bool IsChainBuffConnected(UnitData fromUnit, UnitData toUnit) => GetDirectionCellIndex(fromUnit) == toUnit.CellIndex;

    /// <summary>The cell that a unit faces; -1 off the board and for a unit without direction.</summary>
    private static int GetDirectionCellIndex(UnitData unit)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(unit.CellIndex);
        return (Direction)unit.UniqueProperty switch
        {
            Direction.Left => BoardData.XyIndexToCellIndex(x - 1, y),
            Direction.Up => BoardData.XyIndexToCellIndex(x, y - 1),
            Direction.Right => BoardData.XyIndexToCellIndex(x + 1, y),
            Direction.Down => BoardData.XyIndexToCellIndex(x, y + 1),
            _ => BoardData.NoCell,
        };
    }
}
