namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>What units get from the cells around them: enchants, groups and bingos.</summary>
public sealed partial class BoardData
{
    /// <summary>A frozen unit lends nothing, and no unit lends to its own card.</summary>
    private void EnchantNeighbours(UnitData unit)
    {
        if (unit.HasBuffType(BuffType.Freeze))
            return;

        var (x, y) = CellIndexToXyIndex(unit.CellIndex);
        foreach (var info in unit.UnitConstCard!.EnchantInfos)
        {
            if (info.BuffType == BuffType.None)
                continue;

            var value = info.Value + (int)((long)info.Value * unit.GetEnchantReinforceBp() / 10000);
            switch (unit.UnitConstCard.EnchantApplyType)
            {
                case EnchantApplyType.NearCell:
                    foreach (var neighbour in Neighbours(unit.CellIndex))
                        Enchant(neighbour);
                    break;
                case EnchantApplyType.NearDiagonalCell:
                    Enchant(XyIndexToCellIndex(x - 1, y - 1));
                    Enchant(XyIndexToCellIndex(x + 1, y - 1));
                    Enchant(XyIndexToCellIndex(x - 1, y + 1));
                    Enchant(XyIndexToCellIndex(x + 1, y + 1));
                    break;
                case EnchantApplyType.OddLeftHorizEvenRightHoriz:
                    var step = unit.Star % 2 == 0 ? 1 : -1;
                    for (var column = x + step; XyIndexToCellIndex(column, y) is not NoCell and var cell; column += step)
                    {
                        if (cells[cell].IdCard == unit.IdCard)
                            break;

                        Enchant(cell);
                    }

                    break;
                default:
                    throw new LogicException("Not Implemented Yet.", -75127);
            }

            void Enchant(int cellIndex)
            {
                if (GetCells(cellIndex) is { IdCard: not 0 } target && target.IdCard != unit.IdCard)
                    target.AddEnchant(info.BuffType, value);
            }
        }
    }

    private void EnchantNeighboursProjectiles(UnitData unit, ConstCard card)
    {
        if (card.EnchantProjType == BuffType.None || unit.HasBuffType(BuffType.Freeze))
            return;

        foreach (var neighbour in Neighbours(unit.CellIndex))
        {
            if (cells[neighbour].IdCard != 0)
                cells[neighbour].AddEnchantProj(card.EnchantProjType, card);
        }
    }

    /// <summary>Units of one card that touch by an edge, directly or through others, share a group.</summary>
    private void CheckConnectedUnits()
    {
        foreach (var unit in cells.Values)
            unit.ConnectedGroup = 0;

        foreach (var unit in cells.Values)
        {
            if (!unit.IsConnectable())
                continue;

            if (unit.ConnectedGroup == 0)
            {
                unit.ConnectedGroup = summary.GetNewConnectedGroupId();
                summary.IncreaseConnectedCnt(unit.ConnectedGroup);
            }

            var (x, y) = CellIndexToXyIndex(unit.CellIndex);
            Connect(unit, GetCells(XyIndexToCellIndex(x + 1, y)));
            Connect(unit, GetCells(XyIndexToCellIndex(x, y + 1)));
        }

        foreach (var unit in cells.Values)
        {
            if (unit.IsConnectable() && unit.ConstCard!.RepresentUnitOnGroup)
                summary.UpdateUnitConnectedGroupInfo(unit.ConnectedGroup, unit);
        }
    }

    private void Connect(UnitData unit, UnitData? neighbour)
    {
        if (neighbour == null || neighbour.IdCard != unit.IdCard || neighbour.ConnectedGroup == unit.ConnectedGroup)
            return;

        if (neighbour.ConnectedGroup == 0)
        {
            neighbour.ConnectedGroup = unit.ConnectedGroup;
            summary.IncreaseConnectedCnt(unit.ConnectedGroup);
            return;
        }

        var merged = neighbour.ConnectedGroup;
        foreach (var other in cells.Values)
        {
            if (other.ConnectedGroup == merged)
                other.ConnectedGroup = unit.ConnectedGroup;
        }

        summary.UnionConnectedGroup(unit.ConnectedGroup, merged);
    }

    private void CheckBingos()
    {
        foreach (var unit in cells.Values)
        {
            if (unit.CanBeBingo())
                summary.CountBingo(unit);
        }
    }
}
