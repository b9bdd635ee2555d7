namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Shows a player's board: fifteen cells, what is selected on it, and what its units have in common.</summary>
public class BoardEntity : HRDataEntityBehaviour<BoardData>
{
    public enum State
    {
        Normal = 0,

        /// <summary>The player has to pick a unit.</summary>
        SelectUnit = 1,
    }

    public BoardData? BoardData => Data;

    public int Usn => Data?.Usn ?? 0;

    public BoardViewData BoardViewData => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<bool> IsEmptyCellExist => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<State> BoardState => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> RGBCombineCombo => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> DecisiveDebuff => throw new NotImplementedException();

    protected override bool UseTimeLine => true;

    public CellEntity? FindCell(int cellId) => throw new NotImplementedException();

    public CellEntity? FindCellByUsn(int usn) => throw new NotImplementedException();

    public CellEntity? FindCellByUnitInstanceId(long instanceId) => throw new NotImplementedException();

    /// <param name="cardStats">With them, cards that came from this one count as well.</param>
    public int GetStarCount(int cardId, CardStats? cardStats) => throw new NotImplementedException();

    public int GetUnitCount(int cardId, CardStats? cardStats) => throw new NotImplementedException();

    public int GetUnitCountExcMaxStar(int cardId, CardStats? cardStats) => throw new NotImplementedException();

    /// <summary>-1 without such a group.</summary>
    public int GetConnectedGroupRepresentCellIndex(int groupId) => throw new NotImplementedException();

    public int GetConnectedGroupStarCnt(int groupId) => throw new NotImplementedException();

    /// <summary>Of the units that aim at the tower, the most that share a card.</summary>
    public int GetTowerTargetUnitCountClassified() => throw new NotImplementedException();

    public IEnumerable<UnitEntity> GetTowerTargetUnits() => throw new NotImplementedException();

    public IEnumerable<UnitEntity> GetUnits() => throw new NotImplementedException();

    /// <param name="condition">Which units may be picked.</param>
    public void SetState(State state, Predicate<UnitEntity>? condition) => throw new NotImplementedException();

    /// <summary>The player has picked a unit.</summary>
    public void OnSelectUnit() => throw new NotImplementedException();

    /// <summary>Shows where a summon will land.</summary>
    public void ForecastSpawn(int cellIndex) => throw new NotImplementedException();

    public void OnGameEnd(RuleType ruleType, bool win) => throw new NotImplementedException();
}
