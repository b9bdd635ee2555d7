namespace Vorn.Tiel.HostRender.Controller;

using SkiaSharp;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI;

/// <summary>Counts the units of its board that have as many stars, itself among them.</summary>
public sealed class UnitSameStarController : UnitController, IUnitRefreshListener
{
    private readonly FloatingSlot<FloatingUnitBuffPresenter> widget = new();
    private int sameStarUnitCount;

    /// <summary>Whether only units of its own card count.</summary>
    public bool CheckSameId { get; init; }

    /// <summary>Whether a rune adds units of the opponent; then the number has another colour.</summary>
    public bool CheckGigacosmimRivalCnt { get; init; }

    public override void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is not HREventRefreshUnit || Unit is not { Cell: { } cell } unit)
            return;

        var count = cell.GetSameStarUnitCount(unit.Star, CheckSameId ? unit.Id : 0);
        var rivals = CheckGigacosmimRivalCnt ? Data?.GetRuneBuffKeyParam(RuneBuffKey.rune_sp_gigacosmim_rival_cnt) ?? 0 : 0;
        if (count + rivals == sameStarUnitCount)
            return;

        sameStarUnitCount = count + rivals;
        if (sameStarUnitCount > 1)
            widget.Show(this, w => w.Show(sameStarUnitCount, false, rivals > 0 ? Theme.Foe.Light : SKColors.White));
        else
            widget.Hide();
    }

    public override void End()
    {
        base.End();
        sameStarUnitCount = 0;
    }
}
