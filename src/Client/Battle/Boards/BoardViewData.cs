namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Diagnostics.CodeAnalysis;
using Vorn.Tiel.Platform;

/// <summary>A board as an object of the scene: its cells and the effects that mark them.</summary>
public class BoardViewData : Component
{
    /// <summary>Logs why when it answers no.</summary>
    public bool GetCellViewData(int index, [NotNullWhen(true)] out CellViewData? view) => throw new NotImplementedException();

    public void SetSelectedState(CellEntity cell) => throw new NotImplementedException();

    public void SetTargetableState(CellEntity cell, bool set) => throw new NotImplementedException();

    public void SetDragCandidate(CellEntity? cell) => throw new NotImplementedException();

    public void ClearState() => throw new NotImplementedException();

    public void OnPowerUp(int cellIndex) => throw new NotImplementedException();

    public void PlayForeNoticeVFX(int cardId, SceneObject target) => throw new NotImplementedException();

    public void PlayRaidBossForecastVFXColumn(int column, int mobId) => throw new NotImplementedException();

    public void PlayRaidBossForecastVFXRow(int row, int mobId) => throw new NotImplementedException();

    public void PlayUnitForecastVFXColumn(int column, int cardId) => throw new NotImplementedException();

    public void PlayUnitForecastVFXRow(int row, int cardId) => throw new NotImplementedException();
}
