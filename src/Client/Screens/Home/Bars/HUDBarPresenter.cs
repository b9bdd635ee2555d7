namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;

/// <summary>The player's level and purse, at the upper edge of all pages.</summary>
[ResourceKey("HUD_OutGame")]
public sealed class HUDBarPresenter : Presenter
{
    [Part]
    private readonly HUDExpBarPresenter? hudExpBarPresenter;

    [Part]
    private readonly HUDGemBarPresenter? hudGemBarPresenter;

    [Part]
    private readonly HUDGoldBarPresenter? hudGoldBarPresenter;

    protected override void OnSetup()
    {
        hudExpBarPresenter?.HideOnHide(this).Show();
        hudGemBarPresenter?.HideOnHide(this).Show();
        hudGoldBarPresenter?.HideOnHide(this).Show();
    }
}
