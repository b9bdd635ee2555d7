namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Counts down to the end of a unit.</summary>
[ResourceKey("Floating_Bomb_Challenge")]
public sealed class FloatingBombChallengePresenter : Presenter<ReadOnlyReactiveProperty<int>>
{
    [Part]
    private Label text = null!;

    /// <summary>Shown when little is left.</summary>
    [Part]
    private SceneObject? glow;

    /// <summary>What is little.</summary>
    public int GlowTime { get; set; } = 3;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> countDown)
    {
        if (countDown.CurrentValue < 1)
            Hide();
        else
            countDown.Subscribe(Show).DisposeOnHide(this);
    }

    private void Show(int left)
    {
        if (left < 1)
        {
            Hide();
            return;
        }

        text.Text = left.ToString(CultureInfo.InvariantCulture);
        glow?.SetActive(left <= GlowTime);
    }
}
