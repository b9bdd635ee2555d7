namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// One unit of a group attacks for all. It counts the stars of the group; the others turn to it and pass their strength on from one to
/// the next.
/// </summary>
public sealed class BillyController : UnitController
{
    private readonly ReactiveProperty<int> groupRepresentCellIndex = new(-1);
    private readonly ReactiveProperty<bool> representer = new();
    private readonly ReactiveProperty<int> groupStarCnt = new();
    private readonly ReactiveProperty<int> groupMaxStarCnt = new();
    private readonly FloatingSlot<FloatingBillyPresenter> counter = new();
    private readonly Transform[] link = new Transform[2];
    private UnitEntity? linked;

    /// <summary>Ticks that a turn takes.</summary>
    public int LookAtTime { get; init; } = 100;

    /// <summary>Seen on the one that attacks.</summary>
    public List<SceneObject> AttackerVfxNodes { get; init; } = [];

    /// <summary>Seen on those that help it.</summary>
    public List<SceneObject> BufferVfxNodes { get; init; } = [];

    /// <summary>What those do that help.</summary>
    public int BufferAnim { get; init; } = AnimTrigger.Job01;

    public string BufferChainVFXId { get; init; } = "";

    private UnitAnimatorController? UnitAnimator => Unit?.GetController<UnitAnimatorController>();

    public override void Begin()
    {
        base.Begin();
        groupRepresentCellIndex.Value = -1;
        UntilEnd(representer, ShowPart);
        UntilEnd(groupRepresentCellIndex, LookAt);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Data is not { } data || Unit is not { IsRunning: true, Cell: { } cell } unit)
            return;

        var first = WorldObserver.GetConnectedGroupRepresentCellIndex(unit.Faction, data.ConnectedGroup);
        groupStarCnt.Value = WorldObserver.GetConnectedGroupStarCnt(unit.Faction, data.ConnectedGroup);
        groupMaxStarCnt.Value = Card?.UnitBuffArg2 ?? 0;
        representer.Value = first == cell.CellIndex;
        groupRepresentCellIndex.Value = first;
        var seen = 0;
        LinkTo(
            representer.Value || WorldObserver.FindCell(first, unit.Faction) is not { } start
                ? null
                : FindWay(start, cell, ref seen)?.UnitEntity
        );
    }

    public override void End()
    {
        base.End();
        LinkTo(null);
        UnitAnimator?.SetBlock(false);
    }

    /// <summary>The cell from which the group's chain reaches another; it begins at the unit that attacks.</summary>
    /// <param name="seen">A bit for each cell on which the chain has been.</param>
    private static CellEntity? FindWay(CellEntity from, CellEntity to, ref int seen)
    {
        seen |= 1 << from.CellIndex;
        foreach (
            var side in (ReadOnlySpan<CellConnectDir>)[CellConnectDir.Right, CellConnectDir.Left, CellConnectDir.Back, CellConnectDir.Front]
        )
        {
            if (from.FindCell(side) is not { } next || next.CardId != to.CardId || (seen & (1 << next.CellIndex)) != 0)
                continue;
            if (next == to)
                return from;
            if (FindWay(next, to, ref seen) is { } found)
                return found;
        }

        return null;
    }

    private void ShowPart(bool attacks)
    {
        foreach (var part in AttackerVfxNodes)
            part.SetActive(attacks);
        foreach (var part in BufferVfxNodes)
            part.SetActive(!attacks);
        if (attacks)
        {
            counter.Show(this, widget => widget.Show(groupStarCnt, groupMaxStarCnt));
            UnitAnimator?.SetBlock(false);
        }
        else
        {
            counter.Hide();
            UnitAnimator?.SetTrigger(BufferAnim, SetTriggerArg.Force);
            UnitAnimator?.SetBlock(true);
        }
    }

    private void LookAt(int cellIndex)
    {
        if (cellIndex >= 0 && Unit is { Cell: { } cell } unit && cell.CellIndex != cellIndex)
            unit.GetController<UnitLookAtController>()?.LookAt(TargetType.Cell, cellIndex, LookAtTime, unit.Faction);
    }

    private void LinkTo(UnitEntity? other)
    {
        if (other == linked)
            return;

        linked = other;
        Hold(BufferChainVFXId, false);
        if (other is null)
            return;

        link[0] = Unit!.GetAnchorNode(AnchorType.Hit, 0).Transform;
        link[1] = other.GetAnchorNode(AnchorType.Hit, 0).Transform;
        Unit!.VFXPlayer?.Play(BufferChainVFXId, new VFXPlayerParameter { Param = VFXPlayerParam.Pivots, Pivots = link });
    }
}
