namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Shows when a rune will give the unit another star.</summary>
public sealed class QuirinusController : UnitController
{
    private const int MostStars = 7;

    private readonly ReactiveProperty<float> elapsedRatio = new();
    private readonly ReactiveProperty<bool> freeze = new();
    private readonly FloatingSlot<UnitChangeTimePresenter> time = new();

    public override void Begin()
    {
        base.Begin();
        elapsedRatio.Value = 0;
        WithData(() =>
        {
            if (Data!.GetRuneValue(RuneBuffKey.rune_sp_star_up_time) > 0 && Unit!.Star < MostStars)
                time.Show(this, widget => widget.Show(elapsedRatio, freeze));
        });
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Data?.UnitConstCard is not { } card)
            return;

        // a full bar would hide itself
        elapsedRatio.Value = Math.Min(GetGrown(card.PrepareTime), 0.99f);
        freeze.Value = IsFrozen;
    }
}
