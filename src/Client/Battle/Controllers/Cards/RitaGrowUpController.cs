namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.UI;

/// <summary>Counts down to a moment that comes several times, and says how often still.</summary>
public sealed class RitaGrowUpController : GrowUpController
{
    private readonly ReactiveProperty<int> rebirthCount = new();

    public override void OnTick(int tick, IHREntity entity)
    {
        base.OnTick(tick, entity);
        if (Data is { } data && Card is { } card)
            rebirthCount.Value = card.GrowUpArg - data.GetSyncData().SameStarStoneRebirthCnt;
    }

    protected override void ShowUI(UnitEntity unit, ReadOnlyReactiveProperty<float> growUp, ReadOnlyReactiveProperty<bool> freeze) =>
        FloatingPresenterFactory.ShowFloatingUI<
            RitaUnitChangeTimePresenter,
            ReadOnlyReactiveProperty<float>,
            ReadOnlyReactiveProperty<int>,
            ReadOnlyReactiveProperty<bool>?
        >(unit.Transform, unit.FloatingUIOffset, growUp, rebirthCount, freeze, unit, unit.ExtraInfo);
}
