#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Shop_Purchase_Onyx")]
public sealed class WindowPurchaseShopOnyxPresenter : WindowPresenter<IShopProductModel, IObserver<bool>>
{
    [Part]
    private readonly ItemCategoryActivator itemCategoryActivator = null!;

    [Part]
    private readonly TextSetter? commentText;

    [Part]
    private readonly Image? rdCardImage;

    [Part]
    private readonly Label? cardCountText;

    [Part]
    private readonly Label? expText;

    [Part]
    private readonly ButtonPurchasePresenter? purchaseButton;

    protected override void OnSetup(IShopProductModel shopProductModel, IObserver<bool> isSo) => throw new NotImplementedException();
}
