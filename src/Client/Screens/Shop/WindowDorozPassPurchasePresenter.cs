#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Doroz_Pass_Purchase")]
public sealed class WindowDorozPassPurchasePresenter : Presenter<ITierLockSequenceModel>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SceneObject? rewardRootNode;

    [Part]
    private readonly TextSetter? descText;

    [Part]
    private readonly Button? closeButton;

    [Part]
    private readonly Button? purchaseButton;

    [Part]
    private readonly Button? purchasePlusButton;

    [Part]
    private readonly Button? purchasePlusUpgradeButton;

    [Part]
    private readonly TextSetterForTime? seasonEndTimeText;

    [Part]
    private readonly Button? infoButton;

    [Part]
    private readonly SlotShopPricePresenter? slotShopPricePresenter;

    [Part]
    private readonly SlotShopPricePresenter? slotShopPlusPricePresenter;

    [Part]
    private readonly SlotShopPricePresenter? slotShopPlusUpgradePricePresenter;

    [Part]
    private readonly Button? boxProbabilityButton;

    protected override void OnSetup(ITierLockSequenceModel tierLockSequenceModel) => throw new NotImplementedException();
}
