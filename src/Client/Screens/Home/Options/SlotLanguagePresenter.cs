namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A language to choose. The game begins anew in it.</summary>
public sealed class SlotLanguagePresenter : Presenter<ELanguageCode>
{
    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly ILanguageOptionController languageOptionController = null!;

    [Inject]
    private readonly IShutDownHandler shutDownHandler = null!;

    /// <summary>"selected" or "unselected".</summary>
    [Part]
    private readonly StateActivator selectActivator = null!;

    [Part]
    private readonly Label languageNameText = null!;

    protected override void OnSetup(ELanguageCode code)
    {
        languageNameText.Text = code switch
        {
            ELanguageCode.zh_TW => "中文(繁體)",
            ELanguageCode.zh_CN => "中文(简体)",
            _ => LanguageUtility.ToNativeName(code),
        };
        selectActivator.SetState(languageOptionController.IsCurrentLanguage(code) ? "selected" : "unselected");
        this.BindToOnClick(() => OnClick(code)).DisposeOnHide(this);
    }

    private async Task OnClick(ELanguageCode code)
    {
        if (
            !languageOptionController.IsCurrentLanguage(code)
            && await systemPopup.ShowAsSid("option_change_language_confirm", ESystemPopupType.YesNo) == ESystemPopupResult.Yes
            && languageOptionController.ChangeLanguageCode(code)
        )
            await shutDownHandler.DoShutDownWithNoMessage();
    }
}
