namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;

/// <summary>The summaries of all boards of a battle, for questions that look across to the opponent.</summary>
public sealed class BattleSummary
{
    private readonly Dictionary<int, BoardSummary> boardSummaries = [];

    public void Clear() => boardSummaries.Clear();

    public void Summary(int playerId, BoardSummary boardSummary) => boardSummaries.Add(playerId, boardSummary);

    public int GetOpStarUnitCnt(int playerId, int star) => throw new NotImplementedException();

    public int GetUnitGroupCnt(int idPlayer, int idOriginCard) => throw new NotImplementedException();

    public int MaxUnitGroupCntOnBoard(int idPlayer) => throw new NotImplementedException();

    public ConstCard? GetEnchantProjOp(int playerId, int cellIndex) => throw new NotImplementedException();
}
