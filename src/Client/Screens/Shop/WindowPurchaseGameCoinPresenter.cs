#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Shop_Purchase_Currency")]
public sealed class WindowPurchaseGameCoinPresenter : WindowPresenter<IShopProductModel, IObserver<bool>>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SlotShopGameCoinPresenter slotShopGameCoinPresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    protected override void OnSetup(IShopProductModel shopProductModel, IObserver<bool> isSo) => throw new NotImplementedException();
}
