namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How near a unit is to a change that comes several times, and how often it still will.</summary>
[ResourceKey("Rita_Unit_Change_Time")]
public sealed class RitaUnitChangeTimePresenter
    : Presenter<ReadOnlyReactiveProperty<float>, ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<bool>?>
{
    [Part]
    private SceneObject root = null!;

    [Part]
    private Bar bar = null!;

    [Part]
    private Label rebirthCountText = null!;

    protected override void OnSetup(
        ReadOnlyReactiveProperty<float> ratio,
        ReadOnlyReactiveProperty<int> rebirthCount,
        ReadOnlyReactiveProperty<bool>? freeze
    )
    {
        if (ratio.CurrentValue >= 1)
        {
            Hide();
            return;
        }

        root.SetActive(true);
        rebirthCount.Subscribe(count => rebirthCountText.Text = (count + 1).ToString(CultureInfo.InvariantCulture)).DisposeOnHide(this);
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
