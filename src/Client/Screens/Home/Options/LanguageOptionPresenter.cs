namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The language of the game, and the way to another one.</summary>
public sealed class LanguageOptionPresenter : Presenter
{
    [Inject]
    private readonly ILanguageOptionController languageOptionController = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button changeButton = null!;

    [Part]
    private readonly Label usingLanguageText = null!;

    protected override void OnSetup()
    {
        changeButton.BindWithShowPresenter<WindowChangeLanguagePresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        usingLanguageText.Text = LanguageUtility.ToNativeName(languageOptionController.GetLanguageCode());
    }
}
