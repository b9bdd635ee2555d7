namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>Shows when a rune will give the unit another star.</summary>
public sealed class QuirinusController : UnitController
{
    private readonly ReactiveProperty<float> elapsedRatio = new();
    private readonly ReactiveProperty<bool> freeze = new();
    private readonly ReactiveProperty<bool> grows = new();
    private readonly FloatingSlot<UnitChangeTimePresenter> time = new();

    public override void Begin()
    {
        base.Begin();
        elapsedRatio.Value = 0;
        UntilEnd(
            grows,
            isOn =>
            {
                if (isOn)
                    time.Show(this, widget => widget.Show(elapsedRatio, freeze));
                else
                    time.Hide();
            }
        );
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit is not { UnitNewReceived: true, UnitData: { UnitConstCard: { } card } data })
            return;

        // a full bar would hide itself
        elapsedRatio.Value = Math.Min(GetGrown(card.PrepareTime), 0.99f);
        freeze.Value = IsFrozen;
        grows.Value = data.ReplaceActionType == ReplaceActionType.None && UnitData.CanGrowUp(card);
    }

    public override void End()
    {
        base.End();
        grows.Value = false;
    }
}
