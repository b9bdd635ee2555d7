namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>A board in numbers, as of its last refresh: what stands on it, what is connected, and which cards buff which.</summary>
public sealed partial class BoardSummary
{
    private readonly int[] starUnitCnt = new int[UnitData.MaxStar];
    private readonly Dictionary<int, int> starSumOnBoard = [];
    private readonly Dictionary<int, int> unitCountOnBoard = [];
    private readonly Dictionary<(int IdCard, int Star), int> unitStarCountOnBoard = [];

    /// <summary>By the card that the units come from.</summary>
    private readonly Dictionary<int, int> unitGroupCountOnBoard = [];
    private readonly Dictionary<int, int> unitGroupCountOnBoardExcMaxStar = [];
    private readonly Dictionary<int, ConstCard> enchantProjOp = [];
    private readonly Dictionary<int, (long Value, int ProviderCellIndex)> chainBuff = [];

    /// <summary>The share of the critical damage that some cards lend the whole board.</summary>
    public int CriticalDmgRateUpAossi { get; private set; }

    /// <summary>Empties it for the next refresh; the maps keep their room.</summary>
    public void Clear()
    {
        Array.Clear(starUnitCnt);
        starSumOnBoard.Clear();
        unitCountOnBoard.Clear();
        unitStarCountOnBoard.Clear();
        unitGroupCountOnBoard.Clear();
        unitGroupCountOnBoardExcMaxStar.Clear();
        enchantProjOp.Clear();
        chainBuff.Clear();
        CriticalDmgRateUpAossi = 0;
        ClearBoardBuffs();
        ClearGroups();
        ClearBingos();
    }

    public int GetStarUnitCnt(int star) => star < 1 ? 0 : starUnitCnt[star - 1];

    public int GetStarSumOnBoard(int idCard) => starSumOnBoard.GetValueOrDefault(idCard);

    public int GetUnitCountOnBoard(int idCard) => unitCountOnBoard.GetValueOrDefault(idCard);

    public int GetUnitCountOnBoard(int idCard, int star) => unitStarCountOnBoard.GetValueOrDefault((idCard, star));

    public int GetUnitGroupCountOnBoard(int originIdCard) => unitGroupCountOnBoard.GetValueOrDefault(originIdCard);

    public int GetUnitGroupCountOnBoardExcMaxStar(int originIdCard) => unitGroupCountOnBoardExcMaxStar.GetValueOrDefault(originIdCard);

    public int MaxUnitGroupCntOnBoard()
    {
        var max = 0;
        foreach (var count in unitGroupCountOnBoard.Values)
            max = Math.Max(max, count);
        return max;
    }

    /// <summary>The card whose projectile effect the opponent's unit on the same cell gets.</summary>
    public ConstCard? GetEnchantProjOp(int cellIndex) => enchantProjOp.GetValueOrDefault(cellIndex);

    /// <summary>The strongest chain that ends at a cell, and the cell that it comes from; -1 for none.</summary>
    public (long Value, int ProviderCellIndex) GetChainBuff(int cellIndex) =>
        chainBuff.TryGetValue(cellIndex, out var buff) ? buff : (0, BoardData.NoCell);

    internal void AddUnit(UnitData unit)
    {
        var (idCard, star) = (unit.IdCard, unit.Star);
        var originIdCard = ConstSummary.GetOriginIdCard(idCard);
        Add(unitGroupCountOnBoard, originIdCard, 1);
        if (star < UnitData.MaxStar)
            Add(unitGroupCountOnBoardExcMaxStar, originIdCard, 1);
        Add(starSumOnBoard, idCard, star);
        Add(unitCountOnBoard, idCard, 1);
        Add(unitStarCountOnBoard, (idCard, star), 1);
        if (star > 0)
            starUnitCnt[star - 1]++;
    }

    internal void AddEnchantProjOp(int cellIndex, ConstCard constCard)
    {
        if (!enchantProjOp.TryAdd(cellIndex, constCard))
            throw new LogicException(
                $"같은 셀에 하나 이상의 Enchant Proj가 존재 할 수 없음. cell_index:{cellIndex}, card_id:{constCard.IdCard}",
                -75108
            );
    }

    internal void AddLogicReferenceParam(ConstCard constCard)
    {
        if (constCard.LogicReferenceType != LogicReferenceType.BuffCriticalDmgRateUpAossiReference)
            throw new LogicException("Not Implemented Yet.", -75183);

        CriticalDmgRateUpAossi += constCard.LogicReferenceParam * constCard.Star;
    }

    internal void AddChainBuff(int cellIndex, long buffValue, int buffProviderCellIndex) =>
        chainBuff[cellIndex] = (buffValue, buffProviderCellIndex);

    private static void Add<T>(Dictionary<T, int> counts, T key, int value)
        where T : notnull => counts[key] = counts.GetValueOrDefault(key) + value;
}
