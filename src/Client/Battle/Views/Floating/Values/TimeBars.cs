namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How much of a unit's time is over.</summary>
public abstract class TimeBar : Presenter<ReadOnlyReactiveProperty<float>>
{
    [Part]
    private Bar bar = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<float> timeRatio) =>
        timeRatio.Subscribe(bar, static (rate, b) => b.Rate = rate).DisposeOnHide(this);
}

/// <summary>Until the unit decays.</summary>
[ResourceKey("Floating_Unit_Warning_Time")]
public sealed class DecayPresenter : TimeBar;

/// <summary>Until the unit grows up because of another card's heart.</summary>
[ResourceKey("Floating_Green_Heart_Time")]
public sealed class GreenHeartTimePresenter : TimeBar;

/// <summary>Until the unit decays because of another card's heart.</summary>
[ResourceKey("Floating_Red_Heart_Time")]
public sealed class RedHeartTimerPresenter : TimeBar;
