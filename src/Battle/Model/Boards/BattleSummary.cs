namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;

/// <summary>The summaries of all boards of a battle, for questions that look across to the opponent.</summary>
public sealed class BattleSummary
{
    private readonly Dictionary<int, BoardSummary> boardSummaries = [];

    public void Clear() => boardSummaries.Clear();

    public void Summary(int playerId, BoardSummary boardSummary) => boardSummaries.Add(playerId, boardSummary);

    public int GetOpStarUnitCnt(int playerId, int star) => GetOpponent(playerId)?.GetStarUnitCnt(star) ?? 0;

    public int GetUnitGroupCnt(int idPlayer, int idOriginCard) =>
        boardSummaries.GetValueOrDefault(idPlayer)?.GetUnitGroupCountOnBoard(idOriginCard) ?? 0;

    public int MaxUnitGroupCntOnBoard(int idPlayer) => boardSummaries.GetValueOrDefault(idPlayer)?.MaxUnitGroupCntOnBoard() ?? 0;

    public ConstCard? GetEnchantProjOp(int playerId, int cellIndex) => GetOpponent(playerId)?.GetEnchantProjOp(cellIndex);

    private BoardSummary? GetOpponent(int playerId)
    {
        foreach (var (id, summary) in boardSummaries)
        {
            if (id != playerId)
                return summary;
        }

        return null;
    }
}
