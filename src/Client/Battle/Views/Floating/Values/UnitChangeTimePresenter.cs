namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How near a unit is to a change. It goes when the change has come, and isn't seen while time stands still for the unit.</summary>
[ResourceKey("Unit_Change_Time")]
public class UnitChangeTimePresenter : Presenter<ReadOnlyReactiveProperty<float>, ReadOnlyReactiveProperty<bool>?>
{
    [Part]
    private SceneObject root = null!;

    [Part]
    private Bar bar = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<float> ratio, ReadOnlyReactiveProperty<bool>? freeze)
    {
        if (ratio.CurrentValue >= 1)
        {
            Hide();
            return;
        }

        root.SetActive(true);
        ratio
            .Subscribe(rate =>
            {
                bar.Rate = rate;
                if (rate >= 1)
                    Hide();
            })
            .DisposeOnHide(this);
        freeze?.Subscribe(isFrozen => root.SetActive(!isFrozen)).DisposeOnHide(this);
    }
}

/// <summary>The same for a unit that an hourglass has stopped.</summary>
[ResourceKey("Hour_Grass_Unit_Change_Time")]
public sealed class HourGrassUnitChangeTimePresenter : UnitChangeTimePresenter;
