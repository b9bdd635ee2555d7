#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Shop_Purchase_RCard")]
public sealed class WindowPurchaseRandomCardPresenter : WindowPresenter<IShopProductModel, IObserver<bool>, Observable<List<ItemInfo>>>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter gradeText = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    [Part]
    private readonly StateActivator gradeActivator = null!;

    protected override void OnSetup(IShopProductModel shopProductModel, IObserver<bool> isSo, Observable<List<ItemInfo>> itemInfo) =>
        throw new NotImplementedException();
}
