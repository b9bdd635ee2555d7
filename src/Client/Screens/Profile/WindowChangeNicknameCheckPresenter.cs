#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Nickname_Update_Check")]
public sealed class WindowChangeNicknameCheckPresenter : WindowPresenter<TextSetter.Setter, IObserver<ESystemPopupResult>>
{
    [Part]
    private readonly TextSetter? descriptionText;

    [Part]
    private readonly Button? changeButton;

    [Part]
    private readonly ButtonPurchasePresenter? changePurchasePresenter;

    [Part]
    private readonly Button? cancelButton;

    protected override void OnSetup(TextSetter.Setter setter, IObserver<ESystemPopupResult> systemPopupResult) =>
        throw new NotImplementedException();
}
