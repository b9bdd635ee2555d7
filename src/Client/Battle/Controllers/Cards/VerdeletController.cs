namespace Vorn.Tiel.HostRender.Controller;

using global::System.Numerics;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;

/// <summary>
/// Strengthens the units to one side of it, as far as the next of its card: to the left with an odd number of stars, to the right
/// with an even one.
/// </summary>
public sealed class VerdeletController : UnitController
{
    private const int NoCell = -1;

    private readonly ReactiveProperty<int> unitStar = new();

    /// <summary>Its cell, and the column at which its strength ends.</summary>
    private readonly ReactiveProperty<(int CellIndex, int End)> reach = new((NoCell, 0));

    /// <summary>Held on each cell that it reaches.</summary>
    public string VfxId { get; init; } = "";

    private int Step => unitStar.Value % 2 == 1 ? -1 : 1;

    public override void Begin()
    {
        base.Begin();
        UntilEnd(unitStar, _ => Unit!.GetAnchorNode(AnchorType.Body, 0).Transform.LookAlong(new Vector3(Step, 0, 0)));
        UntilEnd(reach, Mark);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit?.Cell is not { } cell)
            return;

        unitStar.Value = Unit.Star;
        if (IsFrozen)
        {
            reach.Value = (NoCell, 0);
            return;
        }

        var (x, y) = BoardData.CellIndexToXyIndex(cell.CellIndex);
        var end = x + Step;
        while (FindCell(end, y) is { } next && next.CardId != Unit.Id)
            end += Step;
        reach.Value = (cell.CellIndex, end);
    }

    public override void End()
    {
        reach.Value = (NoCell, 0);
        base.End();
    }

    private CellEntity? FindCell(int x, int y) =>
        BoardData.XyIndexToCellIndex(x, y) is >= 0 and var index ? WorldObserver.FindCell(index, Unit!.Faction) : null;

    private void Mark((int CellIndex, int End) reached)
    {
        Hold(VfxId, false);
        if (reached.CellIndex == NoCell)
            return;

        var (x, y) = BoardData.CellIndexToXyIndex(reached.CellIndex);
        for (var column = x + Step; column != reached.End; column += Step)
            if (FindCell(column, y) is { } cell)
                Unit!.VFXPlayer?.Play(VfxId, cell.ViewData.Object, VFXPlayerParameter.Empty);
    }
}
