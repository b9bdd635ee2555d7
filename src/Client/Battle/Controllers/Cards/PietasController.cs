namespace Vorn.Tiel.HostRender.Controller;

using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Counts what strengthens it: equals of its own, and jokers of its card. A joker counts those whom it stands in for.</summary>
public sealed class PietasController : UnitController, IUnitRefreshListener
{
    private readonly FloatingSlot<FloatingUnitBuffPresenter> widget = new();
    private int count;

    public override void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is not HREventRefreshUnit || Unit is not { Cell: { } cell } unit || Card is not { } card)
            return;

        var next = WorldObserver.GetUnitCount(card.UnitBuffExtraArg2, unit.Faction);
        if (card.UnitBuffExtraType == Host.Enum.UnitBuffType.SameIdSameStarCountDmgBuff)
            next += cell.GetSameStarUnitCount(unit.Star, unit.Id);
        if (next == count)
            return;

        count = next;
        if (count > 0)
            widget.Show(this, w => w.Show(count, false, SKColors.White));
        else
            widget.Hide();
    }

    public override void End()
    {
        base.End();
        count = 0;
    }
}
