#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Captcha")]
public sealed class WindowCaptchaPresenter : Presenter<IObserver<bool>>
{
    [Part]
    private readonly CaptchaImageSetter captchaImageSetter = null!;

    [Part]
    private readonly Button? refreshButton;

    [Part]
    private readonly Label? inputText;

    [Part]
    private readonly Button? clearButton;

    [Part]
    private readonly Button? oKButton;

    [Part]
    private readonly TextWithButton[] textWithButtons = [];

    protected override void OnSetup(IObserver<bool> isSo) => throw new NotImplementedException();

    private sealed class TextWithButton
    {
        [Part]
        private readonly Label? text;

        [Part]
        private readonly Button? button;
    }
}
