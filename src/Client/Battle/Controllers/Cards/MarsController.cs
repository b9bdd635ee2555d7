namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.HostRender.Entity;

/// <summary>Points at the units of other cards beside it, which it strengthens.</summary>
public sealed class MarsController : SideController
{
    protected override bool IsLit(CellEntity own, CellEntity neighbour) => neighbour.CardId != 0 && neighbour.CardId != own.CardId;
}
