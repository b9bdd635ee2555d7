namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Diagnostics.CodeAnalysis;
using global::System.Numerics;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>A board as an object of the scene: its cells and the effects that mark them.</summary>
public class BoardViewData : Component
{
    private readonly ReactiveProperty<int> candidateVFXToken = new();
    private VFXPlayer? vfxPlayer;

    /// <summary>By index.</summary>
    public List<CellViewData> Cells { get; init; } = [];

    /// <summary>Shows which part of the road a unit reaches.</summary>
    public BoardArea? BoardArea { get; init; }

    /// <summary>Marks over whole columns and rows, switched on while their units belong together.</summary>
    public List<SceneObject> BingoColumns { get; init; } = [];

    /// <inheritdoc cref="BingoColumns"/>
    public List<SceneObject> BingoRows { get; init; } = [];

    /// <summary>Where skills that strike whole columns or rows are announced.</summary>
    public List<SceneObject> ForecastColumns { get; init; } = [];

    /// <inheritdoc cref="ForecastColumns"/>
    public List<SceneObject> ForecastRows { get; init; } = [];

    /// <summary>How bosses and cards announce such skills.</summary>
    public List<LineForecast> RaidBossForecasts { get; init; } = [];

    /// <inheritdoc cref="RaidBossForecasts"/>
    public List<LineForecast> UnitForecasts { get; init; } = [];

    /// <summary>How cards announce the units that they summon.</summary>
    public VFXSummonForeNotice? VFXSummonForeNotice { get; init; }

    /// <summary>Logs why when it answers no.</summary>
    public bool GetCellViewData(int index, [NotNullWhen(true)] out CellViewData? view)
    {
        view = null;
        if (index < 0 || index >= Cells.Count)
            HrLogger.e($"-76106|out of index : {index}");
        else if (!Cells[index].Node.IsAlive())
            HrLogger.e($"-76107|노드가 없음 : {index}");
        else
            view = Cells[index];
        return view != null;
    }

    public void SetSelectedState(CellEntity cell)
    {
        vfxPlayer?.Play(HostRenderConst.CellSelectedVFX, cell.ViewData.Object, VFXPlayerParameter.Empty);
        if (cell.UnitEntity is { } unit)
            BoardArea?.Select(cell.CellIndex, unit.AttackRangeType);
    }

    public void SetTargetableState(CellEntity cell, bool set)
    {
        var view = cell.ViewData;
        if (view.Targetable == set)
            return;

        view.Targetable = set;
        if (set)
            vfxPlayer?.Play(HostRenderConst.CellTargetableVFX, view.Object, VFXPlayerParameter.Empty);
        else
            vfxPlayer?.Stop(HostRenderConst.CellTargetableVFX, view.Object);
    }

    public void SetDragCandidate(CellEntity? cell)
    {
        var token = ++candidateVFXToken.Value;
        vfxPlayer?.Stop(HostRenderConst.CombineCandidateVFX);
        if (cell == null)
            return;

        var whileCandidate = new VFXPlayerParameter
        {
            Param = VFXPlayerParam.Token,
            Token = candidateVFXToken,
            TokenValue = token,
        };
        vfxPlayer?.Play(HostRenderConst.CombineCandidateVFX, cell.ViewData.Object, whileCandidate);
    }

    public void ClearState()
    {
        vfxPlayer?.Stop(HostRenderConst.CellSelectedVFX);
        vfxPlayer?.Stop(HostRenderConst.CellTargetableVFX);
        foreach (var cell in Cells)
            cell.Targetable = false;
        BoardArea?.Unselect();
    }

    public void OnPowerUp(int cellIndex) =>
        vfxPlayer?.Play(HostRenderConst.CellPowerUpVFX, Cells[cellIndex].Object, VFXPlayerParameter.Empty);

    public void PlayForeNoticeVFX(int cardId, SceneObject target)
    {
        if (VFXSummonForeNotice?.GetSummonNoticeVFXData(cardId) is { } foreNotice)
            vfxPlayer?.Play(foreNotice, target, default, VFXPlayerParameter.FireForget);
    }

    public void PlayRaidBossForecastVFXColumn(int column, int mobId) => Play(RaidBossForecasts, mobId, ForecastColumns, column, true);

    public void PlayRaidBossForecastVFXRow(int row, int mobId) => Play(RaidBossForecasts, mobId, ForecastRows, row, false);

    public void PlayUnitForecastVFXColumn(int column, int cardId) => Play(UnitForecasts, cardId, ForecastColumns, column, true);

    public void PlayUnitForecastVFXRow(int row, int cardId) => Play(UnitForecasts, cardId, ForecastRows, row, false);

    protected override void OnWake() => vfxPlayer = Object.GetComponent<VFXPlayer>();

    private void Play(List<LineForecast> forecasts, int id, List<SceneObject> anchors, int index, bool isColumn)
    {
        if (index < 0 || index >= anchors.Count || forecasts.Find(f => f.Id == id) is not { } forecast)
            return;

        var anchor = anchors[index];
        var there = new VFXPlayerParameter
        {
            Param = VFXPlayerParam.Position,
            Position = forecast.Place(anchor.Transform.Position, isColumn),
        };
        vfxPlayer?.Play(isColumn ? forecast.ColumnVFXId : forecast.RowVFXId, anchor, there);
    }
}

/// <summary>How one boss or card announces a skill that strikes a whole column or row.</summary>
/// <param name="Id">The boss's or the card's.</param>
public sealed record LineForecast(int Id, string ColumnVFXId, string RowVFXId)
{
    /// <summary>Places of the world to which its effects keep, whatever line they announce.</summary>
    public List<PosConstraint> Constraints { get; init; } = [];

    public Vector3 Place(Vector3 position, bool isColumn)
    {
        foreach (var constraint in Constraints)
            if (constraint.IsColumn == isColumn)
                position = new Vector3(
                    constraint.Axes.HasFlag(Axes.X) ? constraint.Position : position.X,
                    constraint.Axes.HasFlag(Axes.Y) ? constraint.Position : position.Y,
                    constraint.Axes.HasFlag(Axes.Z) ? constraint.Position : position.Z
                );
        return position;
    }
}

/// <param name="IsColumn">Whether it counts for columns; the others count for rows.</param>
public readonly record struct PosConstraint(bool IsColumn, Axes Axes, float Position);

[Flags]
public enum Axes
{
    None = 0,
    X = 1,
    Y = 2,
    Z = 4,
}
