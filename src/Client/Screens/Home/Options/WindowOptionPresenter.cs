namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;

/// <summary>What the player can settle once and for all. So far that is the account.</summary>
[ResourceKey("Window_Option")]
public sealed class WindowOptionPresenter : WindowPresenter
{
    [Part]
    private readonly AccountOptionPresenter? accountOptionPresenter;

    protected override void OnSetup() => accountOptionPresenter?.HideOnHide(this).Show();
}
