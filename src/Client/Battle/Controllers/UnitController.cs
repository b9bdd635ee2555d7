namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// What is particular to one card, on the unit that shows it. It lives as long as the unit's object and is begun and ended with each
/// life of it: put back at the end what you set. It is ticked before it begins.
/// </summary>
public abstract class UnitController : HRController
{
    [Inject]
    private FloatingPresenterFactory? floatingPresenterFactory; // none in scenes without widgets

    [Inject]
    private IWorldObserver worldObserver = null!;

    public UnitEntity? Unit => GetEntity<UnitEntity>();

    public FloatingPresenterFactory? FloatingPresenterFactory => floatingPresenterFactory;

    protected IWorldObserver WorldObserver => worldObserver;

    /// <summary>None while the unit shows nothing.</summary>
    protected UnitData? Data => Unit?.UnitData;

    protected ConstCard? Card => Unit?.ConstCard;

    protected bool IsFrozen => Data?.HasBuffType(BuffType.Freeze) == true;

    private VFXPlayer? Player => Unit?.VFXPlayer;

    /// <summary>Does something now, or when the host first tells of the unit in this life.</summary>
    protected void WithData(Action act)
    {
        if (Unit!.UnitNewReceived)
            act();
        else
            UntilEnd(Unit.OnUnitNewReceived, _ => act());
    }

    /// <summary>Follows a value while the unit lives. Reactive values tell the present one at once.</summary>
    protected void UntilEnd<T>(Observable<T> values, Action<T> act) => AddToOnEnd(values.Subscribe(act));

    /// <summary>Follows a value for good. Call it in <see cref="HRController.OnAwake"/>.</summary>
    protected void Always<T>(Observable<T> values, Action<T> act) => AddToOnDestroy(values.Subscribe(act));

    /// <summary>Plays an effect that ends by itself.</summary>
    protected void Play(string id) => Player?.Play(id, VFXPlayerParameter.FireForget);

    /// <summary>Lets an effect play for as long as it is on.</summary>
    protected void Hold(string id, bool isOn)
    {
        if (isOn)
            Player?.Play(id, VFXPlayerParameter.Empty);
        else
            Player?.Stop(id);
    }

    /// <summary>Shows over the unit how much of that time is over.</summary>
    protected void ShowChangeTime(UnitEntity unit, ReadOnlyReactiveProperty<float> growUp, ReadOnlyReactiveProperty<bool> freeze) =>
        FloatingPresenterFactory.ShowFloatingUI<UnitChangeTimePresenter, ReadOnlyReactiveProperty<float>, ReadOnlyReactiveProperty<bool>?>(
            unit.Transform,
            unit.FloatingUIOffset,
            growUp,
            freeze,
            unit,
            unit.ExtraInfo
        );

    /// <summary>How much of the time is over that the unit takes to grow up or to decay.</summary>
    protected float GetGrown(int totalTime) => totalTime < 1 ? 0 : (totalTime - Unit!.GetGrowUpTime()) / (float)totalTime;
}
