namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Empties until the unit loses a star.</summary>
[ResourceKey("Floating_Star_Bar_Challenge")]
public sealed class FloatingStartDownOverTimePresenter : Presenter<ReadOnlyReactiveProperty<float>>
{
    [Part]
    private Bar bar = null!;

    /// <summary>Shown when little is left.</summary>
    [Part]
    private SceneObject? glow;

    /// <summary>What is little.</summary>
    public float GlowSwitch { get; set; } = 0.3f;

    protected override void OnSetup(ReadOnlyReactiveProperty<float> timeRatio)
    {
        if (timeRatio.CurrentValue >= 1)
            Hide();
        else
            timeRatio.Subscribe(Show).DisposeOnHide(this);
    }

    private void Show(float ratio)
    {
        bar.Rate = 1 - ratio;
        glow?.SetActive(1 - ratio <= GlowSwitch);
        if (ratio >= 1)
            Hide();
    }
}
