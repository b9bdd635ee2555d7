namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;

/// <summary>How the game looks, sounds and speaks.</summary>
public sealed class GameOptionPresenter : Presenter
{
    [Part]
    private readonly GraphicOptionPresenter graphicOptionPresenter = null!;

    [Part]
    private readonly SoundOptionPresenter soundOptionPresenter = null!;

    [Part]
    private readonly LanguageOptionPresenter languageOptionPresenter = null!;

    protected override void OnSetup()
    {
        graphicOptionPresenter.HideOnHide(this).Show();
        soundOptionPresenter.HideOnHide(this).Show();
        languageOptionPresenter.HideOnHide(this).Show();
    }
}
