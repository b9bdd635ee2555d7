namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.HostRender.Entity;

/// <summary>Points at the units beside it, whose shots it makes more dangerous.</summary>
public sealed class ShotEnchantController : SideController
{
    protected override bool IsLit(CellEntity own, CellEntity neighbour) => neighbour.CardId != 0;
}
