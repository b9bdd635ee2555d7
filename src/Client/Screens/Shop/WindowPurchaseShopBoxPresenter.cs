#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Shop_Box_Purchase")]
public sealed class WindowPurchaseShopBoxPresenter : WindowPresenter<IShopModel, IShopProductModel>
{
    [Part]
    private readonly SlotBoxTitlePresenter slotBoxTitlePresenter = null!;

    [Part]
    private readonly SlotSimpleBoxRewardInfoPresenter slotSimpleBoxRewardInfoPresenter = null!;

    [Part]
    private readonly SlotAdditionalBoxRewardCardInfoPresenter slotAdditionalBoxRewardCardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardRuneInfoPresenter? slotBoxRewardRuneInfoPresenter;

    [Part]
    private readonly ButtonPurchasePresenter buttonPurchasePresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter? buttonPurchaseX10Presenter;

    [Part]
    private readonly PresenterActivator slotActivator = null!;

    [Part]
    private readonly SceneObject? luckyBoxLegendFailNode;

    [Part]
    private readonly Label? luckyBoxLegendFailureCountText;

    [Part]
    private readonly Animator? luckyBoxLegendFailureCountAnimator;

    [Part]
    private readonly Animator? luckyBoxLegendAppearanceAnimator;

    protected override void OnSetup(IShopModel shopModel, IShopProductModel product) => throw new NotImplementedException();
}
