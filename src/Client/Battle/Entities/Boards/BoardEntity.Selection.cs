namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>What the player has selected or is to select, and where a summon will land.</content>
public partial class BoardEntity
{
    private const string ForecastSpawnVFXId = "Spawn_Before";

    private readonly ReactiveProperty<State> boardState = new();
    private Predicate<UnitEntity>? selectUnitCondition;

    [Inject]
    private BackgroundViewData background = null!;

    public enum State
    {
        Normal = 0,

        /// <summary>The player has to pick a unit.</summary>
        SelectUnit = 1,
    }

    public ReadOnlyReactiveProperty<State> BoardState => boardState;

    /// <param name="condition">Which units may be picked.</param>
    public void SetState(State state, Predicate<UnitEntity>? condition)
    {
        if (boardState.Value == state)
            return;

        BoardViewData.ClearState();
        selectUnitCondition = state == State.SelectUnit ? condition : null;
        background.CombineDarken(Faction, state == State.SelectUnit);
        boardState.Value = state;
        ShowWhoMayBePicked();
    }

    public bool MayPick(UnitEntity unit) => selectUnitCondition?.Invoke(unit) != false;

    /// <summary>The player has picked a unit.</summary>
    public void OnSelectUnit()
    {
        if (boardState.Value != State.SelectUnit)
            return;

        SetState(State.Normal, null);
        foreach (var unit in GetUnits())
            unit.CombineDarken = false;
    }

    /// <summary>Shows where a summon will land.</summary>
    public void ForecastSpawn(int cellIndex)
    {
        if (BoardViewData.GetCellViewData(cellIndex, out var view))
            vfxSystem.Play(ForecastSpawnVFXId, view.Node.Position, ExtraInfo);
        else
            HrLogger.e($"-76051|BoardViewData가 null임. ForecastSpawn 실패 (index:{cellIndex})");
    }

    public void OnGameEnd(RuleType ruleType, bool win)
    {
        foreach (var unit in GetUnits())
            unit.OnGameEnd(ruleType, win);
    }

    private void ShowWhoMayBePicked()
    {
        if (boardState.Value == State.SelectUnit)
            foreach (var cell in cellList)
                BoardViewData.SetTargetableState(cell, cell.UnitEntity is { } unit && MayPick(unit));
    }

    private void OnCardSelected(CardSelectedEvent selection)
    {
        BoardViewData.ClearState();
        background.CombineDarken(Faction, selection.Selected != null);
        if (selection.Selected is { } selected)
            BoardViewData.SetSelectedState(selected);
        foreach (var cell in cellList)
        {
            if (selection.Selected is { } source)
            {
                cell.Selected = cell == source;
                cell.Targetable = cell != source && CardActionSystem.CanAction(source, cell, worldObserver);
                if (cell.Targetable)
                    BoardViewData.SetTargetableState(cell, true);
            }
            else
            {
                cell.Targetable = false;
            }

            cell.UpdateCellVisible();
        }
    }
}
