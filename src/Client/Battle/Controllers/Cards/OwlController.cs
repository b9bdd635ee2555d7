namespace Vorn.Tiel.HostRender.Controller;

using R3;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Shows what its tower gives to a unit that only this tower summons.</summary>
public sealed class OwlController : UnitController
{
    private const int MostStars = 7;

    private readonly ReactiveProperty<int> towerBuffRate = new();
    private readonly ReactiveProperty<bool> maxStar = new();
    private readonly FloatingSlot<FloatingUnitBuffPresenter> badge = new();

    public string MaxStarVfxId { get; init; } = "";

    public override void Begin()
    {
        base.Begin();
        UntilEnd(towerBuffRate, Show);
        UntilEnd(maxStar, isOn => Hold(MaxStarVfxId, isOn));
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Card is not { IdCard: > 0 })
            return;

        towerBuffRate.Value = Data!.SummoneeBuffRate;
        maxStar.Value = Unit!.Star == MostStars;
    }

    public override void End()
    {
        maxStar.Value = false;
        base.End();
        towerBuffRate.Value = 0;
    }

    private void Show(int rate)
    {
        if (rate > 0)
            badge.Show(this, widget => widget.Show(rate, true, SKColors.White));
        else
            badge.Hide();
    }
}
