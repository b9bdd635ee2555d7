#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Quest_Change_Confirm")]
public sealed class WindowChangeQuestPresenter : WindowPresenter<int, IObserver<EQuestPurchaseResult>>
{
    [Part]
    private readonly TextSetter? contentsText;

    [Part]
    private readonly Button? cancelButton;

    [Part]
    private readonly Button? freeChangeButton;

    [Part]
    private readonly ButtonPurchasePresenter? payChangeButton;

    [Part]
    private readonly Button? watchAdButton;

    [Part]
    private readonly Button? skipAdChangeButton;

    protected override void OnSetup(int value, IObserver<EQuestPurchaseResult> questPurchaseResult) => throw new NotImplementedException();
}
