namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Joins hands with units of its own card when a rune lets them hasten each other.</summary>
public sealed class PtahController : SideController
{
    private bool hasRune;

    public override void Begin()
    {
        base.Begin();
        WithData(() => hasRune = Data!.GetRuneValue(RuneBuffKey.rune_sp_adjacent_spd_up) > 0);
    }

    public override void End()
    {
        base.End();
        hasRune = false;
    }

    protected override bool IsLit(CellEntity own, CellEntity neighbour) => hasRune && neighbour.CardId == own.CardId;
}
