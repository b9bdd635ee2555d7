#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotQuestPresenter : Presenter<IObserver<EQuestPurchaseResult>>
{
    [Part]
    private readonly float slot;

    [Part]
    private readonly StateActivator slotActivator = null!;

    [Part]
    private readonly TextSetter questTitleText = null!;

    [Part]
    private readonly TextSetter questContentText = null!;

    [Part]
    private readonly BarImageScaler progressBar = null!;

    [Part]
    private readonly SceneObject progressFullRoot = null!;

    [Part]
    private readonly Label progressCountText = null!;

    [Part]
    private readonly SlotQuestRewardPresenter slotQuestRewardPresenter = null!;

    [Part]
    private readonly Button changeQuestButton = null!;

    [Part]
    private readonly TextSetter lockText = null!;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    [Part]
    private readonly ButtonPurchasePresenter requestNewQuestButton = null!;

    [Part]
    private readonly TextSetterForTime? addNewQuestCoolTimeText;

    [Part]
    private readonly SceneObject? addNewQuestCoolTimeRoot;

    [Part]
    private readonly SceneObject? newQuestButtonTextObject;

    [Part]
    private readonly Area pointEmitter = null!;

    [Part]
    private readonly Button? watchAdButton;

    [Part]
    private readonly GrayScaleController? watchAdButtonViewer;

    [Part]
    private readonly SceneObject? adCoolTimeRoot;

    [Part]
    private readonly TextSetterForTime? adCoolTimeText;

    [Part]
    private readonly Button? skipAdButton;

    [Part]
    private readonly GrayScaleController? skipAdButtonViewer;

    protected override void OnSetup(IObserver<EQuestPurchaseResult> questPurchaseResult) => throw new NotImplementedException();
}
