namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>What the player can settle once and for all: how the game looks and sounds, what it may say, and the account.</summary>
[ResourceKey("Window_Option")]
public sealed class WindowOptionPresenter : WindowPresenter
{
    [Part]
    private readonly Toggle gameToggle = null!;

    [Part]
    private readonly Toggle pushToggle = null!;

    [Part]
    private readonly Toggle accountToggle = null!;

    [Part]
    private readonly GameOptionPresenter gameOptionPresenter = null!;

    [Part]
    private readonly PushOptionPresenter pushOptionPresenter = null!;

    [Part]
    private readonly AccountOptionPresenter accountOptionPresenter = null!;

    protected override void OnSetup()
    {
        Bind(gameToggle, gameOptionPresenter);
        Bind(pushToggle, pushOptionPresenter);
        Bind(accountToggle, accountOptionPresenter);
    }

    private void Bind(Toggle tab, Presenter panel) =>
        tab
            .OnChange.Prepend(tab.IsOn)
            .Subscribe(isOn =>
            {
                if (isOn)
                    panel.HideOnHide(this).Show();
                else
                    panel.Hide();
            })
            .DisposeOnHide(this);
}
