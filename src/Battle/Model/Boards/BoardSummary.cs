namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>A board in numbers, as of its last refresh: what stands on it, what is connected, and which cards buff which.</summary>
public sealed class BoardSummary
{
    /// <summary>Empties it for the next refresh; the maps keep their room.</summary>
    public void Clear() { }

    public int GetConnectedCnt(int groupId) => throw new NotImplementedException();

    public int GetGroupRepresentCellIndex(int groupId) => throw new NotImplementedException();

    public int GetGroupStarCnt(int groupId) => throw new NotImplementedException();

    public int GetStarUnitCnt(int star) => throw new NotImplementedException();

    public int GetStarSumOnBoard(int idCard) => throw new NotImplementedException();

    public int GetUnitCountOnBoard(int idCard) => throw new NotImplementedException();

    public int GetUnitCountOnBoard(int idCard, int star) => throw new NotImplementedException();

    public int GetUnitGroupCountOnBoard(int originIdCard) => throw new NotImplementedException();

    public int GetUnitGroupCountOnBoardExcMaxStar(int originIdCard) => throw new NotImplementedException();

    public int MaxUnitGroupCntOnBoard() => throw new NotImplementedException();

    /// <summary>The buffs that a card gets from others. Valid until the next call.</summary>
    public Dictionary<BuffType, int> GetBoardBuffValue(int idCardReceiver) => throw new NotImplementedException();

    public ConstCard? GetEnchantProjOp(int cellIndex) => throw new NotImplementedException();

    public int GetLogicReferenceValue(LogicReferenceType type) => throw new NotImplementedException();

    public (long Value, int ProviderCellIndex) GetChainBuff(int cellIndex) => throw new NotImplementedException();
}
