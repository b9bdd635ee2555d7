namespace Vorn.Tiel.UI;

using System;
using R3;

/// <summary>A curse lies on the unit's shots.</summary>
[ResourceKey("Floating_Unit_Debuff_Cat")]
public sealed class FloatingDebuffCatPresenter : Presenter<ReadOnlyReactiveProperty<bool>, IObserver<Unit>>
{
    protected override void OnSetup(ReadOnlyReactiveProperty<bool> curse, IObserver<Unit> onEnd) => this.EndWith(curse, onEnd);
}
