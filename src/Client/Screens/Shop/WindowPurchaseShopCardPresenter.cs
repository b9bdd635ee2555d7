#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Shop_Purchase_Card")]
public sealed class WindowPurchaseShopCardPresenter : WindowPresenter<IShopProductModel, IObserver<bool>, Observable<List<ItemInfo>>>
{
    [Part]
    private readonly Animator cardAnimator = null!;

    [Part]
    private readonly Animator lastCardAnimator = null!;

    [Part]
    private readonly SceneObject animCardObject = null!;

    [Part]
    private readonly SceneObject lastAnimCardObject = null!;

    [Part]
    private readonly TextSetter titleCardNameText = null!;

    [Part]
    private readonly CardProgressPresenter cardProgressPresenter = null!;

    [Part]
    private readonly TextSetter cardNameText = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly Label lastCardCountText = null!;

    [Part]
    private readonly ButtonPurchasePresenter buttonPurchasePresenter = null!;

    [Part]
    private readonly SceneObject[] slotCardObjects = [];

    [Part]
    private readonly GrayScaleController lastCardViewer = null!;

    [Part]
    private readonly SceneObject completeNode = null!;

    [Part]
    private readonly float cardAnimSpeed;

    [Part]
    private readonly SceneObject? newMarkTop;

    [Part]
    private readonly SceneObject? newMarkBottom;

    protected override void OnSetup(IShopProductModel shopProductModel, IObserver<bool> isSo, Observable<List<ItemInfo>> itemInfo) =>
        throw new NotImplementedException();
}
